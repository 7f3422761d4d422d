/*
 * Supplies the overview article on liability in tort. The introduction names two reasons for
 * departing from fault, and the later sections pick them up in the same order: presumed fault
 * where proof is hard, then strict liability where someone creates a special danger.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The numbered list is an examination order, so its sequence matters. In the table the first row
 * holds the column titles and no dashed separator row follows. The closing note belongs to the
 * Luxustier row: it sets working animals apart, where liability again depends on fault, though
 * fault is presumed. Removing that row would leave the note without its contrast.
 */
export const deliktsrecht: ArticleText = {
  key: 'deliktsrecht',
  title: 'Arten der Haftung im Deliktsrecht',
  legalArea: 'Schuldrecht BT',
  topics: ['Deliktsrecht'],
  knowledgeLevel: 'basic',
  tags: ['Verschulden', 'Gefährdungshaftung'],
  text: `
Das Deliktsrecht bestimmt, wann jemand einem anderen einen Schaden ersetzen muss, gleich ob zwischen ihnen ein Vertrag
besteht. Grundsätzlich haftet nur, wen ein Verschulden trifft. Wo das Gesetz davon abweicht, hat es einen Grund: Der
Geschädigte könnte das Verschulden kaum beweisen, oder der andere hat eine besondere Gefahr geschaffen.

![${IMAGES.deliktsrecht.id}]

# Verschuldenshaftung

Ein Anspruch aus § 823 Abs. 1 BGB wird so geprüft:

1. Verletzung eines Rechts oder Rechtsguts
2. Verletzungshandlung
3. Haftungsbegründende Kausalität
4. Rechtswidrigkeit
5. Verschulden
6. Schaden und haftungsausfüllende Kausalität

# Vermutetes Verschulden

Wer einen anderen zu einer Verrichtung bestellt, haftet für den Schaden, den dieser in Ausführung der Verrichtung einem
Dritten widerrechtlich zufügt (§ 831 Abs. 1 S. 1 BGB). Er kann sich entlasten, indem er beweist, dass er ihn sorgfältig
ausgewählt und überwacht hat oder dass der Schaden auch sonst entstanden wäre (§ 831 Abs. 1 S. 2 BGB).

# Gefährdungshaftung

| Gefahr | Wer haftet | Vorschrift |
| Kraftfahrzeug | Halter | § 7 Abs. 1 StVG |
| Luxustier | Tierhalter | § 833 S. 1 BGB |
| Schienenbahn | Betriebsunternehmer | § 1 Abs. 1 HaftPflG |

::: remember
Für **Nutztiere** gilt § 833 S. 2 BGB: Dient ein Haustier dem Beruf, der Erwerbstätigkeit oder dem Unterhalt des
Halters, haftet er nur für Verschulden, das aber vermutet wird.
:::
`,
};
