/*
 * Renders the chapter on the long stretch from November to January: which study habits fail, which
 * work, and where to study. It builds up to a worked example of the four-step method for solving
 * cases, whose steps come from a constant array below the component, and then turns the method
 * into a weekly rhythm with a figure. The closing box holds three links, to the introduction to
 * the method, to the flashcards and to the overview of learning paths.
 */
import { PencilLine } from 'lucide-react';

import { WeekRhythmFigure } from '../figures/WeekRhythmFigure';
import { GuideCallout } from './GuideCallout';
import { GuideLinkPill } from './GuideLinkPill';
import { PhaseSection, Subheading } from './GuideSection';
import { PhaseStationBlock } from './PhaseStationBlock';

/**
 * The example callout mixes fixed text with mapped text. Question and closing sentence are written
 * in the markup, the steps between them come from SOLUTION. The closing sentence says "Vier
 * Schritte", so the array has to keep four entries or the sentence must change with it. The three
 * Subheading ids are fixed targets for fragments and hold only as long as they stay unique on the
 * page.
 */
export function MonthsBeforeExams() {
  // Phase 3 is the one phase that covers two segments of the strip, 3 and 4. Segments 1 and 2 lie
  // before the first of them and count as past, 3 and 4 are both highlighted, and 5 and 6 remain
  // in the border colour.
  return (
    <PhaseSection phase={3} period="November bis Januar">
      <p>
        Ab November wird es ruhiger um dich und voller auf dem Schreibtisch. Die Begrüßungen sind vorbei, jede
        Woche kommt neuer Stoff, und die Klausuren scheinen weit weg. In dieser Phase entscheidet sich viel,
        aber nicht durch lange Nächte, sondern durch ein paar gute Gewohnheiten.
      </p>

      <Subheading id="was-nicht-funktioniert">Was nicht funktioniert</Subheading>
      <p>
        Fast alle probieren zuerst dasselbe: Sie lesen das Lehrbuch von vorn, markieren die Hälfte gelb und
        schreiben Zusammenfassungen, die fast so lang sind wie das Kapitel. Das ist verständlich, denn in der
        Schule hat es oft gereicht. Nur fragt in der Klausur niemand nach dem Kapitel. Dort liegt ein Fall,
        und wer noch nie eine Lösung geschrieben hat, sitzt trotz allen Wissens vor einem leeren Blatt. Auch
        Schemata, also Listen mit Prüfungspunkten, helfen erst, wenn du weißt, warum jeder Punkt dort steht.
      </p>

      <Subheading id="methode-vor-masse">Was funktioniert: Methode vor Masse</Subheading>
      <p>
        Die Methode, nach der du Fälle löst, heißt Gutachtenstil. Ein Gutachten beginnt nicht mit dem
        Ergebnis, sondern mit einer Frage, und beantwortet sie in vier Schritten. Der Obersatz sagt, was du
        prüfst. Die Definition erklärt den Begriff, auf den es ankommt. Die Subsumtion vergleicht diesen
        Begriff mit dem, was im Fall passiert ist. Das Ergebnis beantwortet die Frage. Anfangs wirkt das
        umständlich. Nach zwanzig Fällen merkst du, dass es dich davor schützt, etwas zu übersehen.
      </p>
      <GuideCallout kind="example" title="Beispiel: Das alte Fahrrad">
        <p>
          Anna bietet Ben ihr altes Fahrrad für 100 Euro an. Ben sagt sofort: „Das nehme ich.“ Kann Anna von
          Ben 100 Euro verlangen?
        </p>
        {SOLUTION.map(({ step, text }) => (
          <p key={step}>
            <strong className="text-link">{step}:</strong> {text}
          </p>
        ))}
        <p>Vier Schritte, eine Antwort. Längere Fälle bestehen aus vielen solchen Runden hintereinander.</p>
      </GuideCallout>
      <p>
        Daraus ergibt sich ein einfacher Rhythmus. Du hörst die Vorlesung, gehst den Stoff innerhalb weniger
        Tage noch einmal durch und löst dann einen Fall dazu, schriftlich und in ganzen Sätzen. Ein Fall pro
        Fach und Woche ist genug. Noch besser geht es zu dritt oder viert: Erst schreibt jede Person allein,
        dann vergleicht ihr. Eine gute Lerngruppe erkennst du daran, dass ihr über Lösungen streitet und nicht
        darüber, wer mehr gelesen hat.
      </p>
      <WeekRhythmFigure />

      <Subheading id="arbeitsort">Wo du das alles tust</Subheading>
      <p>
        Für viele ist die Bibliothek der beste Ort: ruhig, warm, alle Bücher in Reichweite und ein Feierabend,
        der beginnt, wenn du hinausgehst. Andere brauchen das Café oder den Küchentisch. Probier es zwei
        Wochen lang aus und achte darauf, wo du nach einer Stunde noch bei der Sache bist. Leg dein Handy
        dabei außer Sichtweite, und mach Pausen, bevor du sie brauchst. Drei wache Stunden bringen mehr als
        ein ganzer Tag zwischen Bildschirm und Kaffeeautomat.
      </p>
      <GuideCallout kind="tip" title="Klausurtipp">
        <p>
          Viele AGs und Lehrstühle bieten im Dezember oder Januar eine Probeklausur an. Schreib sie mit, auch
          wenn du dich nicht bereit fühlst. Sie zählt meist nicht, und du lernst an einem Vormittag, wie
          schnell zwei Stunden vergehen.
        </p>
      </GuideCallout>
      <PhaseStationBlock
        icon={PencilLine}
        text="Die Methodenschule zeigt dir den Gutachtenstil an kurzen Beispielen. Definitionen, die dir immer wieder begegnen, legst du als Karteikarten an; Veltrana fragt sie ab, kurz bevor du sie vergisst. Und wenn dir in einem Fach der rote Faden fehlt, nimm den passenden Lernpfad."
      >
        <GuideLinkPill to="/library/methodenschule">Methodenschule: Was ist der Gutachtenstil?</GuideLinkPill>
        <GuideLinkPill to="/flashcards">Karteikarten erstellen</GuideLinkPill>
        <GuideLinkPill to="/learning-paths">Alle Lernpfade</GuideLinkPill>
      </PhaseStationBlock>
    </PhaseSection>
  );
}

/**
 * The order is the order of the method and of the rendering: question, definition, comparison with
 * the facts, answer. Each step name is also the React key, and the markup adds the colon after it,
 * so "Obersatz" is shown as "Obersatz:" and no entry should bring its own. The entries depend on
 * the question written in the callout: the names, the bicycle and the 100 Euro occur in both
 * places, and a changed price has to be changed in the question and in three of these texts.
 */
const SOLUTION = [
  {
    step: 'Obersatz',
    text: 'Anna könnte gegen Ben einen Anspruch auf Zahlung von 100 Euro aus § 433 Abs. 2 BGB haben. Dafür müssten beide einen Kaufvertrag geschlossen haben.',
  },
  {
    step: 'Definition',
    text: 'Ein Kaufvertrag kommt durch zwei übereinstimmende Willenserklärungen zustande, Angebot und Annahme.',
  },
  {
    step: 'Subsumtion',
    text: 'Anna hat Ben das Fahrrad für 100 Euro angeboten. Ben hat sofort und ohne Änderung zugesagt und das Angebot damit angenommen.',
  },
  {
    step: 'Ergebnis',
    text: 'Die beiden haben einen Kaufvertrag geschlossen. Anna kann von Ben 100 Euro verlangen.',
  },
];
