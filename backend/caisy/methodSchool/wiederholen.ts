/*
 * Advises learners to recall instead of reread, to keep flashcards small and to rate a card by
 * effort. The ten-second answer is the test case for that last rule.
 */
import type { MethodText } from '../texts';

/**
 * The only method text with no area: null equals no name in `METHOD_AREAS`, so `areaOf` returns an
 * empty list and the record belongs to no group.
 */
export const wiederholen: MethodText = {
  key: 'wiederholen',
  title: 'Wiederholen, bevor du vergisst',
  area: null,
  facts: `
Was du heute verstanden hast, ist in vier Wochen zum größten Teil weg, wenn du es nicht wieder hervorholst. Kurze Wiederholungen mit
wachsendem Abstand wirken besser als ein langes Wochenende vor der Klausur.
`,
  text: `
# Abrufen statt durchlesen

Ein Text, den du zum dritten Mal liest, kommt dir bekannt vor. Können ist etwas anderes. Schließe das Skript und schreibe das
Prüfungsschema aus dem Kopf auf. Erst danach vergleichst du.

# Gute Karteikarten

- Eine Karte, eine Frage.
- Die Antwort passt in zwei Sätze.
- Statt „Was ist Besitz?“ besser: „Hat der Mieter Besitz an der Wohnung, wenn er verreist?“

**Deine Einschätzung:** Du weißt die Antwort, brauchst aber zehn Sekunden. Ist die Karte „leicht“?

Nein. Bewerte, wie mühsam das Erinnern war, und nicht, ob es am Ende geklappt hat. Nur so stimmt der Abstand bis zum nächsten Mal.

::: connectedLearning
Löse nach jeder Wiederholung einen kleinen Fall zum selben Thema. Wissen, das du angewendet hast, hält am längsten.
:::
`,
};
