/*
 * Renders the chapter on the orientation week before lectures begin: meeting people, getting the
 * practical matters done and reading the examination rules. It consists of static paragraphs and
 * one callout, framed by PhaseSection, and closes without a box of links into the platform.
 */
import { GuideCallout } from './GuideCallout';
import { PhaseSection } from './GuideSection';

/**
 * Because this phase has no PhaseStationBlock, the introduction of the platform speaks of a box at
 * the end of "most" phases. Adding one here would make that sentence too cautious. The hint that
 * the student council will be needed again in January prepares for the exam chapter, which names
 * it as a source of old exams.
 */
export function OrientationWeek() {
  // Phase 1 maps to segment 1 of the strip. No segment is smaller than that, so none is drawn as
  // past: the first is highlighted and the other five stay in the border colour.
  return (
    <PhaseSection phase={1} period="Oktober · vor dem Start">
      <p>
        Kurz vor den Vorlesungen lädt deine Fakultät zur Ersti-Woche ein, mancherorts heißt sie Orientierungs-
        oder O-Woche. Es gibt Führungen, eine Begrüßung im größten Hörsaal, Kneipentouren und sehr viele
        Namen, die du dir nicht merken wirst. Geh trotzdem hin, auch wenn dir große Gruppen nicht liegen. Alle
        sind neu, alle suchen Anschluss, und so leicht lernst du danach selten jemanden kennen. Zwei oder drei
        Leute, neben die du dich in der ersten Vorlesung setzen kannst, sind ein wunderbares Ergebnis.
      </p>
      <p>
        Organisiert wird die Woche meist von der Fachschaft. Das sind Studierende aus höheren Semestern, die
        sich für alle anderen einsetzen. Sie wissen, welche Bücher du wirklich brauchst, wo es alte Klausuren
        gibt und welche Frist sie selbst fast verpasst hätten. Merk dir, wo ihr Büro ist. Im Januar wirst du
        es noch einmal brauchen.
      </p>
      <p>
        Die ruhigen Stunden gehören dem Praktischen. Richte deine Uni-Mailadresse ein und schau regelmäßig
        hinein, denn dort landen die wichtigen Nachrichten. Probiere aus, ob du in das Vorlesungsverzeichnis
        und auf die Lernplattform deiner Uni kommst. Finde den Hörsaal, die Bibliothek und die Mensa. Und
        falls du BAföG brauchst, die staatliche Unterstützung für das Studium: Stell den Antrag noch im
        Oktober. Gezahlt wird frühestens ab dem Monat, in dem er eingeht, und fehlende Unterlagen kannst du
        nachreichen.
      </p>
      <p>
        Lies außerdem einmal die Studien- und Prüfungsordnung, am besten mit einem Getränk daneben. Drei
        Antworten reichen für den Anfang: Welche Klausuren gehören zur Zwischenprüfung? Bis wann musst du sie
        bestanden haben? Wie oft darfst du sie wiederholen? Jede Uni regelt das anders, deshalb hilft dir hier
        auch der Rat von Freunden aus einer anderen Stadt nicht weiter.
      </p>
      <GuideCallout kind="remember" title="Merke">
        <p>
          In der Ersti-Woche musst du nichts lernen. Wenn du am Ende weißt, wo du am Montag hinmusst und neben
          wem du sitzt, hast du alles geschafft.
        </p>
      </GuideCallout>
    </PhaseSection>
  );
}
