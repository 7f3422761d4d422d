/*
 * Contrasts three ways to write about a legal element and shows how the facts reveal which one
 * fits. The borrowed bicycle then applies this: only the intent to appropriate earns the full four
 * steps.
 */
import type { MethodText } from '../texts';

/**
 * In the table, the first row becomes the header by its position. Don't add Markdown's dashed line
 * beneath it: `row` would read it as one more row, whose cells each hold a horizontal rule. The
 * blank line before the table keeps it out of a preceding paragraph.
 */
export const stilwechsel: MethodText = {
  key: 'stilwechsel',
  title: 'Gutachtenstil oder Urteilsstil: Wann passt was?',
  area: 'Gutachtenstil',
  facts: `
Wer jede Selbstverständlichkeit in vier Schritten prüft, wird nicht fertig. Wer alles feststellt, zeigt nicht, dass er das Problem
gesehen hat. Die Kunst liegt im Wechsel.
`,
  text: `
# Drei Stile

| Stil | Wofür | Beispiel |
| Gutachtenstil | was fraglich ist | „Fraglich ist, ob … Dazu müsste …“ |
| Urteilsstil | was klar ist, aber begründet werden soll | „Das Fahrrad ist eine Sache, denn es ist ein körperlicher Gegenstand.“ |
| Feststellung | was niemand bezweifelt | „Das Fahrrad ist eine Sache.“ |

# Schwerpunkte erkennen

Der Sachverhalt verrät dir, wo es auf den Gutachtenstil ankommt. Achte auf

- Einzelheiten, die für die Geschichte unnötig wären,
- Ansichten, die die Beteiligten selbst äußern, und
- Merkmale, zu denen du mehr als einen Satz sagen könntest.

**Deine Einschätzung:** T nimmt ein fremdes Fahrrad vom Hof und stellt es nach einer Stunde zurück. Welches Merkmal des § 242 Abs. 1
StGB verdient den Gutachtenstil?

Die Zueignungsabsicht. Sache, Fremdheit und Wegnahme kannst du feststellen oder kurz begründen. Ob T den Eigentümer dauerhaft
verdrängen wollte, ist dagegen die Frage des Falls.

::: remember
Wörter wie „da“, „weil“ und „denn“ gehören zum Urteilsstil. Häufen sie sich an einer schwierigen Stelle, hast du das Ergebnis
vorweggenommen.
:::
`,
};
