/*
 * Shows things that lie over a page: an update notice, the search within a page and confetti. The
 * notice is static, with handlers that do nothing. The search goes through a store: a button opens
 * it under a fixed path, and the article mounts the controller while the store names that path.
 * Confetti runs through two separate uses of one hook, one for the page and one for a canvas.
 */
import { Button } from '@veltrana/design-system/button';
import { Download } from 'lucide-react';

import { FindInPageController } from '@/components/app-shell/find-in-page/FindInPageController';
import { UpdateNotice } from '@/components/status/UpdateNotice';
import { useConfetti } from '@/hooks/useConfetti';
import { openFindInPage, useFindInPageStore } from '@/stores/findInPage.store';

import type { GalleryPage } from '../page';

const page: GalleryPage = {
  title: 'Über der Seite',
  sections: [
    {
      title: 'Neuigkeiten der App',
      note: 'Unten rechts, auf Telefonen über die ganze Breite.',
      Example: () => (
        <UpdateNotice
          title="Update bereit"
          icon={<Download aria-hidden />}
          actionLabel="Jetzt neu starten"
          onAction={() => {}}
          dismissLabel="Später neu starten"
          onDismiss={() => {}}
        />
      ),
    },
    {
      title: 'Auf der Seite suchen',
      note: 'Markiert, was zu lesen ist, ohne die Seite anzufassen.',
      Example: LongArticle,
    },
    {
      title: 'Konfetti',
      note: 'Über der ganzen Seite, oder in einer eigenen Fläche. Nicht bei reduzierter Bewegung.',
      Example: Confetti,
    },
  ],
};

export default page;

function Confetti() {
  // Inside this component the name page means the confetti triggers and hides the gallery page
  // declared above.
  const page = useConfetti();
  // canvasRef is split off for the canvas element below, which has to stay mounted for this
  // instance to have something to draw on. The triggers remain in area.
  const { canvasRef, ...area } = useConfetti({ useCustomCanvas: true });

  return (
    <div className="flex flex-wrap items-start gap-2">
      <Button onClick={page.triggerSuccessConfetti}>Geschafft</Button>
      <Button variant="secondary" onClick={page.triggerConfetti}>
        Einmal
      </Button>
      <Button variant="secondary" onClick={page.triggerConfettiRain}>
        Regen
      </Button>
      <Button variant="secondary" onClick={page.triggerConfettiFireworks}>
        Feuerwerk
      </Button>
      <Button variant="secondary" onClick={area.triggerSuccessConfetti}>
        In der Fläche
      </Button>
      <canvas ref={canvasRef} className="h-48 w-full rounded-lg border" />
    </div>
  );
}

/**
 * Without the parameter there are 12 chapters; "?chapters=200" gives 200, for trying the search on
 * a long text. A value that isn't a number becomes NaN, which Array.from treats as length 0, so
 * the article is empty. It is read once, when the module loads.
 */
const CHAPTERS = Number(new URLSearchParams(window.location.search).get('chapters') ?? 12);
const PATH = 'gallery';

function LongArticle() {
  // Opening and checking must use the same PATH. A search opened under another path leaves this
  // controller unmounted.
  const isOpen = useFindInPageStore(({ openedOnPath }) => openedOnPath === PATH);
  return (
    <>
      {isOpen && <FindInPageController path={PATH} />}
      <Button className="self-start" onClick={() => openFindInPage(PATH)}>
        Suchen …
      </Button>
      <article className="max-w-page-sm typeset typeset-reading">
        {Array.from({ length: CHAPTERS }, (_, chapter) => (
          <Chapter key={chapter} number={chapter + 1} />
        ))}
      </article>
    </>
  );
}

function Chapter({ number }: { number: number }) {
  // The soft hyphen in the heading and the inline em, strong and a elements are useful for the
  // search: a phrase that reads as one can run across several text nodes.
  return (
    <section>
      <h3>{number}. Der Grundsatz der Verhältnis&shy;mäßigkeit</h3>
      <p>
        Jeder Eingriff in ein Grundrecht bedarf einer Rechtfertigung. Er ist <em>verhältnismäßig</em>, wenn er
        einem legitimen Zweck dient und dazu geeignet, erforderlich und angemessen ist; das ergibt sich aus
        dem Rechtsstaatsprinzip, <a href="#top">Art. 20 Abs. 3 GG</a>, und aus den Grundrechten selbst.
      </p>
      <ul>
        <li>
          <strong>Geeignet</strong> ist das Mittel, wenn es den Zweck wenigstens fördert.
        </li>
        <li>
          <strong>Erforderlich</strong> ist es, wenn kein milderes Mittel gleich wirksam ist.
        </li>
        <li>
          <strong>Angemessen</strong> ist es, wenn der Nachteil nicht außer Verhältnis zum Vorteil steht.
        </li>
      </ul>
      <p>
        In der Klausur trägt die Angemessenheit meist den Schwerpunkt. Wer hier nur das Ergebnis behauptet,
        verschenkt Punkte: Gefragt ist die <strong>Abwägung</strong>, also das Gewicht des Eingriffs auf der
        einen und das des verfolgten Zwecks auf der anderen Seite, jeweils abstrakt und im konkreten Fall.
      </p>
    </section>
  );
}
