/*
 * Supplies the article on three measures of damages. One camera sale is carried through three
 * different events, so the reader sees the measure change while the parties and the prices stay
 * the same.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The amounts depend on each other. A camera worth 500 € bought for 400 € gives a positive
 * interest of 100 €, and the trip gives a negative interest of 30 €. Since 30 is below 100, the
 * cap described in the closing note does not reduce the sum; a trip costing more than 100 € would
 * make the example contradict its own figure.
 */
export const interessen: ArticleText = {
  key: 'interessen',
  title: 'Negatives, positives und Integritätsinteresse',
  legalArea: 'Schuldrecht AT',
  topics: ['Schadensersatz'],
  knowledgeLevel: 'basic',
  tags: ['Schadensrecht', 'Vertrauensschaden'],
  text: `
Schadensersatz stellt den Geschädigten so, wie er ohne das schädigende Ereignis stünde (§ 249 Abs. 1 BGB). Womit man
seine Lage dabei vergleicht, hängt von der Anspruchsgrundlage ab.

![${IMAGES.interessen.id}]

::: example
V verkauft K eine gebrauchte Kamera für 400 €, obwohl sie 500 € wert ist. K fährt für 30 € zu V, um sie abzuholen und
zu bezahlen.

- Liefert V trotz Fristsetzung nicht und hat er das zu vertreten, erhält K das **positive Interesse**: die 100 €, die
  er mit dem Kauf gewonnen hätte (§§ 280 Abs. 1, 3, 281 BGB).
- Ficht V den Vertrag wegen eines Tippfehlers im Preis wirksam an, ersetzt er das **negative Interesse**: 30 € für die
  Fahrt, die K im Vertrauen auf den Vertrag unternommen hat (§ 122 Abs. 1 BGB).
- Lässt V die Kamera aus Unachtsamkeit auf das Telefon des K fallen, geht es um das **Integritätsinteresse**: Er
  ersetzt den Schaden am Telefon (§§ 280 Abs. 1, 241 Abs. 2 BGB und § 823 Abs. 1 BGB).
:::

::: remember
Das negative Interesse wird in § 122 Abs. 1 BGB und § 179 Abs. 2 BGB durch das positive begrenzt: Niemand soll besser
stehen, als er bei gültigem Vertrag stünde.
:::
`,
};
