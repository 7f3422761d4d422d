/*
 * Renders the guide's fifth phase, the weeks between the winter exams and the summer semester.
 * Running text leads from term papers and internships to holidays and doubts about the subject,
 * and a closing box points to the library. Everything is static: no props, no state, no
 * conditions, so the order in the markup is the order on the page.
 */
import { BookOpen } from 'lucide-react';

import { GuideLinkPill } from './GuideLinkPill';
import { PhaseSection } from './GuideSection';
import { PhaseStationBlock } from './PhaseStationBlock';

/**
 * Rules that differ between universities or states are left open in the wording, as in "regelt
 * dein Bundesland", and not chosen in code. That is why no prop is needed to say where the reader
 * studies.
 */
export function LectureFreeTime() {
  // Phase 5 is the highest value that GuidePhase admits. It maps to segment 6, so the strip shows
  // segments 1 to 5 as past and none as still to come. The period is free text for the badge and
  // isn't derived from the phase; if the phases are ever moved, both have to be changed together.
  return (
    <PhaseSection phase={5} period="Februar bis März">
      <p>
        Vorlesungsfrei heißt nicht ganz frei, aber freier. Bis zum Sommersemester, das meist Mitte April mit
        den Vorlesungen beginnt, gehört deine Zeit dir. Sie ist für Hausarbeiten, Praktika und Erholung
        gedacht, und für alles drei ist Platz, wenn du sie grob aufteilst.
      </p>
      <p>
        An vielen Unis schreibst du jetzt deine erste Hausarbeit, an anderen erst nach dem zweiten Semester.
        Eine Hausarbeit ist ein Fall wie in der Klausur, nur länger, mit mehreren Wochen Zeit und mit der
        Aufgabe, Bücher und Urteile auszuwerten. Jeden Gedanken, den du übernimmst, belegst du mit einer
        Fußnote. Wie sie aussieht, wie breit der Rand ist und wie viele Seiten du hast, steht in den Hinweisen
        deines Lehrstuhls. Halte dich genau daran, leichter bekommst du keine Punkte. Dort steht auch, ob und
        wofür du KI-Werkzeuge verwenden darfst.
      </p>
      <p>
        Vor dem Examen brauchst du außerdem praktische Studienzeiten: insgesamt mindestens drei Monate
        Praktikum in der vorlesungsfreien Zeit, etwa bei Gericht, in einer Behörde oder in einer Kanzlei. Ab
        wann sie zählen und wie du sie aufteilst, regelt dein Bundesland. Nach dem ersten Semester drängt das
        nicht. Wenn du neugierig bist, setz dich einfach einen Vormittag ins Amtsgericht: Die meisten
        Verhandlungen sind öffentlich.
      </p>
      <p>
        Und nimm dir richtige Ferien, am besten zwei Wochen ohne Gesetz in der Tasche. Danach schau einmal
        zurück. Im Oktober wusstest du nicht, was ein Anspruch ist, jetzt kannst du einen prüfen. Schreib dir
        drei Dinge auf, die gut funktioniert haben, und eines, das du im Sommer anders machen willst.
      </p>
      <p>
        Vielleicht fragst du dich auch, ob Jura das Richtige ist. Diese Frage stellen sich die meisten
        irgendwann, und sie ist kein schlechtes Zeichen. Ein Semester ist kurz, und der Anfang ist abstrakter
        als vieles, was noch kommt. Sprich mit der Studienberatung oder der psychologischen Beratung deiner
        Uni; beide hören dir vertraulich zu. Bleiben ist in Ordnung, wechseln ist es auch. Was du über dich
        gelernt hast, nimmst du in jedem Fall mit.
      </p>
      <PhaseStationBlock
        icon={BookOpen}
        text="Für die Hausarbeit ist das Lexikon ein guter Startpunkt: Du verschaffst dir einen Überblick über ein Problem und weißt dann, wonach du in der Uni-Bibliothek suchst. Zitiert werden anschließend die Bücher und Urteile selbst."
      >
        <GuideLinkPill to="/library">Lexikon in der Bibliothek</GuideLinkPill>
      </PhaseStationBlock>
    </PhaseSection>
  );
}
