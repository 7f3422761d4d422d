/*
 * Renders the FAQ part of the article as a stack of native disclosure cards, one for each entry in
 * QUESTIONS. The section heading comes from SectionHead, and the cards follow the order of the
 * array. No React state is involved: the browser's details element opens and closes a card, and
 * CSS reacts to its open attribute. To change the content, edit the array at the bottom; the
 * markup needs no change for an added or removed question.
 */
import { ChevronDown } from 'lucide-react';

import { GuideSection, SectionHead } from './GuideSection';

/**
 * QUESTIONS is declared further down as a const. That works because it is read when the component
 * renders, after the whole module has been evaluated. Reading it at module level above its
 * declaration would throw.
 */
export function Questions() {
  // The index decides the starting state: index 0 is rendered open, the others closed. The prop
  // keeps the same value across renders, so React leaves a card alone once the reader has toggled
  // it. The cards share no name attribute, so several can be open together. The summary hides the
  // native marker in two ways, by list-none and by the WebKit pseudo-element, because the chevron
  // takes its place. The chevron turns through the group class on details, so both classes have to
  // stay in step.
  return (
    <GuideSection>
      <SectionHead id="faq" title="Kurze Antworten auf" accent="häufige Ersti-Fragen" />
      <div className="flex flex-col gap-3">
        {QUESTIONS.map(({ question, answer }, index) => (
          <details key={question} open={index === 0} className="group bg-card shadow-card rounded-lg">
            <summary className="outline-ring flex cursor-pointer list-none items-center gap-4 rounded-lg px-5 py-4 text-base/snug font-bold focus-visible:outline-2 [&::-webkit-details-marker]:hidden">
              <span className="min-w-0 flex-1">{question}</span>
              <ChevronDown
                aria-hidden
                className="text-icon size-5 shrink-0 transition-transform duration-200 group-open:rotate-180 motion-reduce:transition-none"
              />
            </summary>
            <p className="px-5 pb-5 text-base/relaxed">{answer}</p>
          </details>
        ))}
      </div>
    </GuideSection>
  );
}

/**
 * The question text doubles as the React key, so two entries must not have the same wording. Order
 * matters as well: whatever stands first is the card that starts open. Each answer is a plain
 * string put into a single paragraph, so tags would appear as literal text and line breaks would
 * collapse into spaces.
 */
const QUESTIONS = [
  {
    question: 'Muss ich für Jura alles auswendig lernen?',
    answer:
      'Weniger, als du vielleicht denkst. Das Gesetz liegt in den Klausuren neben dir. Auswendig brauchst du einige Definitionen und den Aufbau häufiger Prüfungen, und beides prägt sich beim Lösen von Fällen fast nebenbei ein. Wichtiger ist, dass du verstehst, warum eine Regel so ist. Dann kommst du auch mit einem Fall zurecht, den du noch nie gesehen hast.',
  },
  {
    question: 'Was passiert, wenn ich durch eine Klausur falle?',
    answer:
      'Erst einmal ärgerst du dich, und das darfst du. Dann schreibst du sie in der Regel noch einmal; wie oft und bis wann das geht, steht in deiner Prüfungsordnung. Sieh dir die Korrektur an, besprich sie mit jemandem aus der AG und fang beim nächsten Mal früher mit Übungsfällen an. Wenn es dein letzter Versuch ist, hol dir vorher Rat bei der Studienberatung.',
  },
  {
    question: 'Brauche ich Latein?',
    answer:
      'Nein, ein Latinum verlangt das Jurastudium nicht. Ein paar lateinische Wendungen begegnen dir trotzdem, zum Beispiel „pacta sunt servanda“: Verträge sind einzuhalten. Die lernst du wie Vokabeln. Nur für eine spätere Doktorarbeit setzen einzelne Fakultäten noch Lateinkenntnisse voraus.',
  },
  {
    question: 'Muss ich teure Lehrbücher kaufen?',
    answer:
      'Nein. Kaufen solltest du die Gesetzestexte, denn die brauchst du jeden Tag und in der Klausur. Lehrbücher leihst du aus oder liest sie über die Bibliothek online. Wenn du nach ein paar Wochen merkst, dass du zu einem Buch immer wieder greifst, lohnt es sich. Bei der Fachschaft gibt es oft gebrauchte Exemplare; achte nur darauf, dass die Auflage nicht zu alt ist.',
  },
  {
    question: 'Wie viele Stunden pro Woche soll ich einplanen?',
    answer:
      'Rechne mit 35 bis 40 Stunden, Vorlesungen und AGs eingeschlossen. Manche Wochen sind ruhiger, die vor den Klausuren voller. Liegst du ständig deutlich darüber, hilft meist nicht noch mehr Zeit, sondern weniger Lesen und mehr Üben am Fall. Ein freier Tag in der Woche gehört dazu.',
  },
  {
    question: 'Alle anderen scheinen mehr zu verstehen. Bin ich hier falsch?',
    answer:
      'Sehr wahrscheinlich nicht. Im Hörsaal hörst du nur die, die sich melden, und nicht die vielen, die gerade dasselbe denken wie du. Juristische Texte sind am Anfang für alle fremd. Frag in der AG eine Sache, die du nicht verstanden hast: Meistens atmen drei andere auf. Und wenn dich das Gefühl länger begleitet und belastet, sprich mit der psychologischen Beratung deiner Uni.',
  },
  {
    question: 'Kann ich neben dem Studium arbeiten?',
    answer:
      'Ja, viele tun das. Acht bis zehn Stunden in der Woche lassen sich meist gut unterbringen; plane vor den Klausuren etwas Luft ein. Arbeitest du in der Vorlesungszeit mehr als 20 Stunden pro Woche, zahlst du in der Regel mehr für die Sozialversicherung. Und wenn du BAföG bekommst, erkundige dich vorher, wie viel du dazuverdienen darfst.',
  },
  {
    question: 'Was ist der Freiversuch im Staatsexamen?',
    answer:
      'Wer sich früh zum Examen meldet, oft spätestens nach dem achten Semester, hat in den meisten Bundesländern einen Versuch, der nicht zählt, wenn er misslingt. Offiziell heißt er Freiversuch, im Alltag Freischuss. Häufig darfst du danach auch eine bestandene Prüfung wiederholen, um deine Note zu verbessern. Das ist eine Möglichkeit und keine Pflicht, und im ersten Semester musst du dafür nichts planen.',
  },
];
