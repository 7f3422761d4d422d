/*
 * Explains when a dispute between legal views belongs in an opinion and how to settle it by
 * argument. The numbered steps give the order, and the table turns the methods of interpretation
 * into questions that yield arguments.
 */
import type { MethodText } from '../texts';

/**
 * The four steps must stay on consecutive lines: a blank line between them would end the list and
 * begin a second one. `richText` uses the typed numbers only to spot the items and does not store
 * them.
 */
export const streitstand: MethodText = {
  key: 'streitstand',
  title: 'Streitstände darstellen, ohne sie auswendig zu lernen',
  area: 'Gutachtenstil',
  facts: `
Ein Meinungsstreit ist kein Selbstzweck. Er gehört nur ins Gutachten, wenn die Ansichten im konkreten Fall zu verschiedenen
Ergebnissen führen. Und auch dann zählen die Argumente, nicht die Namen.
`,
  text: `
# Aufbau

1. Sage, an welchem Merkmal sich der Streit entzündet.
2. Wende jede Ansicht auf den Fall an.
3. Kommen alle zum selben Ergebnis, stelle das fest und gehe weiter.
4. Sonst entscheide dich, und zwar mit Argumenten.

# Argumente finden

Du brauchst sie nicht zu kennen. Die Auslegung liefert sie dir:

| Methode | Frage |
| Wortlaut | Was sagt der Text, was sagt er nicht? |
| Systematik | Passt die Ansicht zu den Vorschriften ringsum? |
| Geschichte | Was wollte der Gesetzgeber ändern oder bewahren? |
| Zweck | Wen schützt die Vorschrift, und wovor? |

**Deine Einschätzung:** Musst du der herrschenden Meinung folgen?

Nein. Du musst nur folgerichtig weiterprüfen. Überlege vor der Entscheidung, welche Ansicht dir die übrigen Probleme des Falls
erhält.

::: bestPractice
„Nach herrschender Meinung“ ist kein Argument. Ersetze es durch den Grund, aus dem die Meinung herrscht.
:::
`,
};
