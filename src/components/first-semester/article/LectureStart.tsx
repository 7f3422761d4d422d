/*
 * Renders the chapter on the first two weeks of lectures: how teaching works, which subjects there
 * are, which books to get, and where to begin learning on the platform. The fixed prose sits in
 * the component, while two repeating parts, the subject list and the learning path links, come
 * from constant arrays at the bottom of the module. The arrays are filled once on loading and only
 * read while rendering. Ids of the learning paths come from the shared package, so a link here and
 * one elsewhere in the guide mean the same path.
 */
import { FIRST_SEMESTER_PATH_IDS } from '@veltrana/shared/library/introContents';
import { BookOpen } from 'lucide-react';

import { GuideCallout } from './GuideCallout';
import { GuideLinkPill } from './GuideLinkPill';
import { PhaseSection, Subheading } from './GuideSection';
import { PhaseStationBlock } from './PhaseStationBlock';

/**
 * The two Subheading ids are fixed strings and serve as targets for fragments in the address. They
 * aren't derived from the visible headings, so a heading can be reworded without breaking a link,
 * whereas changing an id breaks each address that ends in it. Subheading accepts only a plain
 * string as its child, which rules out markup within these headings. GuideCallout takes any
 * content: the first callout holds one paragraph, the second a list of three deadlines and a
 * paragraph, and the box itself sets the gap between them.
 */
export function LectureStart() {
  // Phase 2 maps to segment 2 of the strip: segment 1 is past, 2 is current, 3 to 6 are still to
  // come. Further down, each subject is a div around one dt and one dd, a grouping HTML allows
  // inside a dl. Name and explanation stand side by side only once the container called
  // guide-article is at least 38rem wide; below that the explanation moves under the name.
  return (
    <PhaseSection phase={2} period="Oktober · Woche 1 bis 2">
      <p>
        Mitte Oktober geht es los, an manchen Unis ein paar Tage früher oder später. Plötzlich steht vorn
        jemand und spricht über Willenserklärungen, als hättet ihr euch gestern schon darüber unterhalten. In
        diesen zwei Wochen musst du nicht alles verstehen. Es reicht, wenn du herausfindest, wie der Betrieb
        läuft.
      </p>

      <Subheading id="wie-die-uni-funktioniert">Wie die Uni funktioniert</Subheading>
      <p>
        In der Vorlesung trägt eine Professorin oder ein Professor den Stoff vor, oft vor mehreren Hundert
        Leuten. Meist prüft niemand, ob du da bist, und Hausaufgaben sammelt auch niemand ein. Das ist
        angenehm und zugleich die größte Umstellung: Die Vorlesung zeigt dir, was wichtig ist. Lernen ist dein
        Teil. Plane für jede Stunde im Hörsaal ungefähr eine Stunde ein, in der du das Gehörte allein noch
        einmal durchgehst.
      </p>
      <p>
        Schreib nicht jeden Satz mit. Notiere die Gliederung, die genannten Paragrafen und die Beispiele, denn
        an Beispielen hält sich das Gedächtnis fest. Lass am Rand Platz für Fragen. Und schlag jede Vorschrift
        auf, die genannt wird, auch wenn sie auf der Folie steht. Das Gesetz liegt später in der Klausur neben
        dir, und dann ist es gut, wenn ihr euch kennt.
      </p>
      <GuideCallout kind="remember" title="Alle anderen wirken schlauer">
        <p>
          In jedem Hörsaal sitzt jemand, der in der ersten Woche schon „Abstraktionsprinzip“ sagt. Das ist
          Vokabular, kein Vorsprung. Die meisten um dich herum verstehen gerade genauso viel wie du und trauen
          sich genauso wenig zu fragen.
        </p>
      </GuideCallout>
      <p>
        Neben den Vorlesungen gibt es Arbeitsgemeinschaften, kurz AGs, an manchen Unis heißen sie Tutorien
        oder Kleingruppen. Dort sitzt ihr zu zwanzig oder dreißig und löst Fälle. Hier darfst du alles fragen,
        hier lernst du das Schreiben, und hier kennt irgendwann jemand deinen Namen. Wenn du in einer vollen
        Woche etwas streichen musst, streich nicht die AG.
      </p>
      <GuideCallout kind="remember" title="Drei Fristen im ersten Semester">
        <ul className="flex list-disc flex-col gap-2 pl-5">
          <li>
            <strong>Anmeldung zu den AGs:</strong> meist rund um die erste Vorlesungswoche. Beliebte Termine
            sind schnell voll.
          </li>
          <li>
            <strong>Anmeldung zu den Klausuren:</strong> oft im Dezember oder Januar. Ohne sie darfst du an
            vielen Unis nicht mitschreiben.
          </li>
          <li>
            <strong>Rückmeldung zum Sommersemester:</strong> Du überweist den Semesterbeitrag, meist im Januar
            oder Februar. Damit sagst du der Uni, dass du weiterstudierst.
          </li>
        </ul>
        <p>
          Die genauen Tage stehen auf der Website deiner Uni. Trag sie am besten heute noch in deinen Kalender
          ein.
        </p>
      </GuideCallout>

      <Subheading id="faecher-im-ersten-semester">Deine Fächer im ersten Semester</Subheading>
      <p>
        Der Stundenplan sieht an vielen Unis ähnlich aus: ein Fach aus jedem Rechtsgebiet und dazu etwas, das
        den Blick weitet. „AT“ steht für Allgemeiner Teil. Das sind die Regeln, die am Anfang eines Gesetzes
        stehen, weil sie für alles Weitere gelten.
      </p>
      <dl className="flex flex-col gap-2">
        {SUBJECTS.map(({ name, explanation }) => (
          <div
            key={name}
            className="bg-card shadow-card grid gap-x-4 gap-y-1 rounded-lg px-4 py-3 text-base/relaxed @min-[38rem]/guide-article:grid-cols-[14.375rem_minmax(0,1fr)]"
          >
            <dt className="flex items-baseline gap-2.5 font-bold">
              <span aria-hidden className="bg-brand size-2 shrink-0 -translate-y-px rounded-full" />
              {name}
            </dt>
            <dd className="text-foreground-secondary">{explanation}</dd>
          </div>
        ))}
      </dl>
      <p>
        An deiner Uni kann das anders heißen oder anders verteilt sein. Manche beginnen im Öffentlichen Recht
        mit den Grundrechten, andere ziehen einen Teil des Schuldrechts vor, also der Regeln darüber, was man
        einander aus einem Vertrag oder einem Schaden schuldet. Das Grundlagenfach kommt mancherorts erst
        später. Maßgeblich ist der Studienplan deiner Fakultät.
      </p>
      <p>
        Was du sofort brauchst, sind Gesetze aus Papier. Für den Anfang genügen gebundene Textausgaben: eine
        mit dem Bürgerlichen Gesetzbuch, eine mit dem Strafgesetzbuch, eine mit dem Grundgesetz. Die dicken
        Sammlungen, in die man regelmäßig neue Blätter einsortiert, haben Zeit. Nimm eine aktuelle Auflage,
        und frag nach, bevor du etwas hineinschreibst oder Klebezettel anbringst: Was davon in der Klausur
        erlaubt ist, regelt jede Uni selbst.
      </p>
      <p>
        Bei Lehrbüchern gilt: erst ausleihen, dann kaufen. Die gängigen Titel stehen in der Bibliothek, und
        viele kannst du über deinen Uni-Zugang auch online lesen. Nimm dir in zwei Büchern dasselbe Kapitel
        vor und bleib bei dem, das du ohne Zurückblättern verstehst. Pro Fach genügt eines, dazu die
        Unterlagen aus Vorlesung und AG. Lass dir die Bibliothek auch einmal zeigen. Eine Führung dauert
        selten länger als eine Stunde und erspart dir vor der ersten Hausarbeit viel Sucherei.
      </p>
      <PhaseStationBlock
        icon={BookOpen}
        text="Zu den Fächern aus deinem Stundenplan gibt es Lernpfade, die bei null anfangen. Nimm dir nach der ersten Vorlesung die erste Lektion vor: Sie erklärt dir die Grundbegriffe noch einmal in Ruhe, und du merkst, was schon sitzt."
      >
        {PATHS.map(({ name, learningPathId }) => (
          <GuideLinkPill key={name} to="/learning-paths/$learningPathId" params={{ learningPathId }}>
            {`Lernpfad ${name}, Lektion 1`}
          </GuideLinkPill>
        ))}
      </PhaseStationBlock>
    </PhaseSection>
  );
}

/**
 * Each entry becomes one link pill in the closing box, in this order. The name serves twice, as
 * React key and within the link text, so it has to be unique: "BGB AT" gives "Lernpfad BGB AT,
 * Lektion 1". The learningPathId is passed as the route parameter that fills $learningPathId in
 * the link's pattern. The names are written out here and not looked up by id, so a renamed path
 * needs a change in this list as well.
 */
const PATHS = [
  { name: 'BGB AT', learningPathId: FIRST_SEMESTER_PATH_IDS.bgbAt },
  { name: 'Strafrecht AT', learningPathId: FIRST_SEMESTER_PATH_IDS.strafrechtAt },
  { name: 'Staatsorganisationsrecht', learningPathId: FIRST_SEMESTER_PATH_IDS.staatsorganisationsrecht },
  { name: 'Grundrechte', learningPathId: FIRST_SEMESTER_PATH_IDS.grundrechte },
];

/**
 * The rows of the subject list, shown in this order, with the name as React key and therefore
 * unique. The list is independent of PATHS and doesn't match it one to one: "Methodenlehre +
 * Grundlagenfach" has no path of its own there, and "Grundrechte" has a path but no row here,
 * since the text below the list mentions it as a subject with which some universities begin. A new
 * subject thus brings no link with it, nor does a new path add a row.
 */
const SUBJECTS = [
  {
    name: 'BGB AT',
    explanation:
      'Der Anfang des Bürgerlichen Gesetzbuchs. Wie kommt ein Vertrag zustande? Was gilt, wenn sich jemand verschreibt, getäuscht wird oder erst 16 ist?',
  },
  {
    name: 'Strafrecht AT',
    explanation:
      'Was muss vorliegen, damit sich jemand strafbar macht? Es geht um Vorsatz, Notwehr, Schuld und den Versuch.',
  },
  {
    name: 'Staatsorganisationsrecht',
    explanation:
      'Wie der Staat gebaut ist. Wer beschließt Gesetze, was darf der Bund, was dürfen die Länder, und wer achtet darauf?',
  },
  {
    name: 'Methodenlehre + Grundlagenfach',
    explanation:
      'Wie man herausfindet, was ein Gesetz meint. Dazu ein Fach wie Rechtsgeschichte oder Rechtsphilosophie.',
  },
];
