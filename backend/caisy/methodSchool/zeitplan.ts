/*
 * Divides a five-hour exam into phases and says what to shorten when time runs out. The rows add
 * up to the title: 20 + 80 + 180 + 20 = 300 minutes.
 */
import type { MethodText } from '../texts';

/**
 * Writing starts after 20 + 80 = 100 minutes, within the two-hour limit named below the table; a
 * changed row must keep both sums true. The reading time counts whatever whitespace separates in
 * `text`, table bars included, and rounds up: 301 pieces give 3 minutes.
 */
export const zeitplan: MethodText = {
  key: 'zeitplan',
  title: 'Fünf Stunden Klausur: ein Zeitplan, der hält',
  area: 'Klausurtechnik',
  facts: `
Die meisten Klausuren scheitern nicht am Wissen, sondern an der letzten Stunde. Ein Plan hilft, wenn er einfach genug ist, um ihn
auch unter Druck einzuhalten.
`,
  text: `
# Aufteilung

| Zeit | Schritt |
| 20 Minuten | Sachverhalt und Aufgabe zweimal lesen |
| 80 Minuten | Lösungsskizze |
| 180 Minuten | Reinschrift |
| 20 Minuten | Puffer und Durchsicht |

Wer schnell schreibt, gibt der Skizze mehr Zeit. Nach zwei Stunden solltest du aber in jedem Fall mit der Reinschrift beginnen.

# Die Skizze

Schreibe sie so, dass du sie nur noch ausformulieren musst: Anspruchsgrundlagen, Merkmale, zu jedem Merkmal ein Haken oder ein
Stichwort. Markiere die zwei oder drei Schwerpunkte und verteile die Schreibzeit nach ihnen.

**Deine Einschätzung:** Nach vier Stunden hast du erst die Hälfte geschrieben. Was lässt du weg?

Nicht den letzten Anspruch, sondern die Breite des nächsten. Ein Anspruch, der nur in Stichworten dasteht, bringt mehr Punkte als
einer, der fehlt.

# Üben

Schreibe einmal in der Woche unter echten Bedingungen: ohne Unterbrechung, ohne Kommentar und mit der Uhr auf dem Tisch.

::: remember
Miss bei jeder Probeklausur, wann du mit der Reinschrift beginnst. Diese eine Zahl sagt dir mehr als die Note.
:::
`,
};
