/*
 * Puts long texts under load: one section times the sanitizer, the other opens an editor on a
 * document of fifty pages. Both take their HTML from writePages, so a change to its sample text
 * shifts the timing and the editor's load alike. The measured time is kept in component state and
 * appears only after a click.
 */
import { Button } from '@veltrana/design-system/button';
import { sanitizeRichtextHtml } from '@veltrana/rich-text/sanitizeRichtextHtml';
import { useState } from 'react';

import { RichtextEditor } from '@/components/content/rich-text/RichtextEditor';

import type { GalleryPage } from '../page';

const page: GalleryPage = {
  title: 'Langer Text',
  sections: [
    {
      title: 'Bereinigen',
      note: 'So lange dauert es, 100 kB von anderen zu prüfen und neu zu schreiben.',
      Example: Sanitizing,
    },
    {
      title: 'Fünfzig Seiten',
      note: 'Jeder Anschlag kostet nur den Absatz, in dem er steht.',
      // The document is generated anew whenever this Example renders, but it has no state of its
      // own, and the empty onUpdate means that typing does not cause such a render from here.
      Example: () => (
        <RichtextEditor
          tools="document"
          ariaLabel="Langes Dokument"
          content={writePages(50)}
          onUpdate={() => {}}
          stickyToolbar
        />
      ),
    },
  ],
};

export default page;

/** Some 2,000 characters to a page, as in a term paper. */
function writePages(count: number) {
  // Only the heading differs between pages: index 0 gives "1. Anspruch entstanden", index 49 gives
  // "50. Anspruch entstanden". Each page has that heading, two paragraphs, a list and three more
  // paragraphs.
  const pages = Array.from({ length: count }, (_, index) => {
    const paragraph = `<p>Fraglich ist, ob <em>K</em> gegen V einen Anspruch aus §&nbsp;433 Abs.&nbsp;1 S.&nbsp;1 BGB hat. Dazu müssten sich beide über den Kauf des Fahrrads <strong>geeinigt</strong> haben. Eine Einigung setzt zwei übereinstimmende Willenserklärungen voraus, <span style="color: #F03E3E">Angebot und Annahme</span>, §§&nbsp;145 ff. BGB. Das Inserat richtete sich an eine unbestimmte Zahl von Personen und war deshalb noch kein Angebot, sondern lud nur dazu ein.</p>`;
    const list = '<ol><li><p>Angebot des K</p></li><li><p>Annahme durch V</p></li></ol>';
    return `<h2>${index + 1}. Anspruch entstanden</h2>${paragraph}${paragraph}${list}${paragraph}${paragraph}${paragraph}`;
  });
  // Joined without a separator, so no stray text nodes stand between the blocks. A count of 0
  // yields an empty string.
  return pages.join('');
}

/**
 * The duration starts out undefined and is compared with undefined, not tested for truthiness, so
 * a measured 0 would still be shown as "0.0 ms".
 */
function Sanitizing() {
  const [duration, setDuration] = useState<number>();

  // The HTML is built before the clock starts, so only the sanitizer is timed. The difference is
  // computed before setDuration is called, which keeps React's rendering out of it as well. The
  // sanitized result is dropped, as only the time matters, and the call is synchronous, so the
  // page does not respond until it returns.
  function sanitize() {
    const html = writePages(42);
    const start = performance.now();
    sanitizeRichtextHtml(html);
    setDuration(performance.now() - start);
  }

  return (
    <div className="flex items-center gap-3">
      <Button type="button" size="sm" onClick={sanitize}>
        Messen
      </Button>
      {duration !== undefined && <output>{duration.toFixed(1)} ms</output>}
    </div>
  );
}
