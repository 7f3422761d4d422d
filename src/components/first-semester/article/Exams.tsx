/*
 * Renders the guide's chapter on the first written exams: two paragraphs of advice, then a box
 * with one link into the library. The component takes no props and holds no state. PhaseSection
 * supplies heading and frame, PhaseStationBlock the box, so what is decided here is the wording,
 * the icon and the link target.
 */
import { Scale } from 'lucide-react';

import { GuideLinkPill } from './GuideLinkPill';
import { PhaseSection } from './GuideSection';
import { PhaseStationBlock } from './PhaseStationBlock';

export function Exams() {
  // Phase 4 selects index 3 of GUIDE_PHASES for the heading's text and id. In the semester strip
  // it stands for segment 5, not 4, because phase 3 takes two segments: 1 to 4 are drawn as past,
  // 5 as current and 6 as still to come.
  return (
    <PhaseSection phase={4} period="Januar bis Februar">
      <p>
        Ende Januar oder im Februar schreibst du deine ersten Klausuren, meist eine pro Fach und oft zwei
        Stunden lang. Fang etwa vier Wochen vorher an, den Stoff zu ordnen: Was kam in der AG dran, was hat
        die Vorlesung betont, was wurde in früheren Jahren gefragt? Alte Klausuren bekommst du oft bei der
        Fachschaft oder am Lehrstuhl. Schreib mindestens zwei davon unter echten Bedingungen, mit Uhr und
        Gesetz, aber ohne Lehrbuch. Und sieh noch einmal nach, ob du angemeldet bist.
      </p>
      <p>
        In der Klausur liest du zuerst die Frage, dann zweimal den Sachverhalt. Nimm dir ungefähr ein Drittel
        der Zeit für eine Gliederung, und schreib erst dann. Was klar ist, braucht einen Satz, was schwierig
        ist, einen Absatz. Ein paar Wochen später kommt die Note, und vielleicht fühlt sie sich niedrig an.
        Denk dann an die Skala vom Anfang: Ab 4 Punkten hast du bestanden, und 7 oder 8 sind ein ordentliches
        Ergebnis. Lies die Anmerkungen am Rand, auch wenn es Überwindung kostet, denn genauer sagt dir
        niemand, was du als Nächstes üben kannst. Hat es nicht gereicht, gibt es in aller Regel einen weiteren
        Versuch. Das geht vielen so, die später ein gutes Examen schreiben.
      </p>
      <PhaseStationBlock
        icon={Scale}
        text="In der Bibliothek findest du geführte Fälle zu den Themen, die jetzt drankommen. Du gehst die Lösung Schritt für Schritt durch und siehst sofort, wo du abgebogen bist. Zwei oder drei pro Fach sind eine gute Vorbereitung."
      >
        <GuideLinkPill to="/library">Geführte Fälle in der Bibliothek</GuideLinkPill>
      </PhaseStationBlock>
    </PhaseSection>
  );
}
