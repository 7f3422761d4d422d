/*
 * Shows how to take in the facts of an exam with a sketch of the people, a timeline and a final
 * check. The painting sold twice shows the gain: two agreements but one handover make B the owner.
 */
import type { MethodText } from '../texts';

/**
 * Has neither `date` nor `image`, so `recordOf` sets the date to null and uses its fixed creation
 * day, and the image becomes null. Those checks ask whether the key exists, so don't add one
 * without a value.
 */
export const sachverhalt: MethodText = {
  key: 'sachverhalt',
  title: 'Den Sachverhalt lesen: Personenskizze und Zeitstrahl',
  area: 'Klausurtechnik',
  facts: `
Fast jeder Satz eines Sachverhalts steht dort aus einem Grund. Lies zuerst die Aufgabe, dann den Text: So weißt du, wonach du suchst.
`,
  text: `
# Personenskizze

Ab drei Beteiligten lohnt sich ein Bild. Zeichne jede Person als Buchstaben und jede Rechtsbeziehung als Linie mit der Vorschrift
daneben. Verlangt jemand etwas, wird aus der Linie ein Pfeil.

# Zeitstrahl

Stehen Daten im Text, trage sie der Reihe nach ein. Fristen, Verjährung und die Frage, wer wann Eigentümer war, beantworten sich dann
oft von selbst.

**Deine Einschätzung:** V veräußert dasselbe Gemälde am Montag an A und am Mittwoch an B, der es mitnimmt. Was trägst du ein?

Zwei Einigungen, aber nur eine Übergabe. Damit siehst du sofort: B hat das Eigentum nach § 929 S. 1 BGB erworben, A hat nur einen
Anspruch aus dem Kaufvertrag.

# Der Abgleich am Ende

Gehe vor der Reinschrift den Sachverhalt noch einmal durch und hake ab, was du verwendet hast. Was übrig bleibt, ist entweder
Ausschmückung oder ein Problem, das du übersehen hast.

::: bestPractice
Erfinde nichts hinzu. Ist ein Umstand nicht mitgeteilt, kommt es auf ihn nicht an, oder es gilt der Normalfall.
:::
`,
};
