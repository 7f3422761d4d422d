/*
 * Supplies the intermediate article on deception by a third party, with one picture id filled in
 * from IMAGES at load time. The body separates the two cases of § 123 Abs. 2 BGB, defines who
 * counts as a third party, sets threats apart and ends with declaration and time limit.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The image key anfechtungDritter differs from the article's key, so renaming one does not carry
 * over to the other. Both time limits at the end apply together: a deception found three years
 * after the declaration leaves until year four, but one found after nine and a half years leaves
 * six months, because ten years is the outer limit.
 */
export const taeuschung: ArticleText = {
  key: 'taeuschung',
  title: 'Täuschung durch Dritte',
  legalArea: 'BGB AT',
  topics: ['Anfechtung'],
  knowledgeLevel: 'intermediate',
  tags: ['Willensmangel', 'Gestaltungsrecht'],
  text: `
Wer durch arglistige Täuschung zu einer Willenserklärung bestimmt worden ist, kann sie nach § 123 Abs. 1 BGB anfechten.
Hat nicht der Geschäftspartner getäuscht, sondern ein anderer, schützt § 123 Abs. 2 BGB den, der davon weder wusste noch
wissen musste.

# Die beiden Fälle

![${IMAGES.anfechtungDritter.id}]

1. **Gegenüber dem Empfänger** ist die Erklärung nur anfechtbar, wenn er die Täuschung des Dritten kannte oder kennen
   musste (§ 123 Abs. 2 S. 1 BGB).
2. Hat ein anderer als der Empfänger aus der Erklärung unmittelbar ein Recht erworben, ist sie **ihm gegenüber**
   anfechtbar, wenn er die Täuschung kannte oder kennen musste (§ 123 Abs. 2 S. 2 BGB). So liegt es beim Vertrag
   zugunsten Dritter nach § 328 BGB.

::: definition
**Dritter** ist nur, wer am Geschäft nicht beteiligt ist. Wer im Lager des Erklärungsempfängers steht, wie sein Vertreter
oder Verhandlungsgehilfe, ist kein Dritter: Seine Täuschung wird dem Empfänger ohne Weiteres zugerechnet.
:::

::: remember
Für die **widerrechtliche Drohung** gilt § 123 Abs. 2 BGB nicht. Wer bedroht wurde, kann auch dann anfechten, wenn der
Empfänger von der Drohung eines Dritten nichts wusste.
:::

# Erklärung und Frist

Die Anfechtung muss gegenüber dem Anfechtungsgegner erklärt werden (§ 143 Abs. 1 BGB), und zwar binnen eines Jahres,
nachdem der Getäuschte die Täuschung entdeckt hat (§ 124 Abs. 1, 2 BGB). Sind seit der Abgabe der Willenserklärung zehn
Jahre verstrichen, ist die Anfechtung ausgeschlossen (§ 124 Abs. 3 BGB).
`,
};
