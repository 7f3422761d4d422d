/*
 * Offers the intermediate article on the action for the issue of an administrative act, with its
 * picture id read from IMAGES on load.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The block quote gives the wording of § 113 Abs. 5 S. 1 VwGO, and the sentence after it names the
 * source, so the two belong together and the quote should not be paraphrased. The paragraph below
 * covers the other outcome: if the authority still has discretion, the court orders it to decide
 * the application again, not to grant it.
 */
export const verpflichtungsklage: ArticleText = {
  key: 'verpflichtungsklage',
  title: 'Verpflichtungsklage',
  legalArea: 'Verwaltungsprozessrecht',
  topics: ['Klagearten'],
  knowledgeLevel: 'intermediate',
  tags: ['Verwaltungsakt', 'Rechtsschutz'],
  text: `
Mit der Verpflichtungsklage begehrt der Kläger, dass die Behörde zum Erlass eines abgelehnten oder unterlassenen
Verwaltungsakts verurteilt wird (§ 42 Abs. 1 Alt. 2 VwGO). Typisch ist der Streit um eine Genehmigung.

![${IMAGES.verpflichtungsklage.id}]

# Zwei Arten

- **Versagungsgegenklage:** Die Behörde hat den Antrag abgelehnt. Grundsätzlich geht ein Vorverfahren voraus (§ 68 Abs. 2
  VwGO), und die Klage muss binnen eines Monats erhoben werden (§ 74 Abs. 2 VwGO).
- **Untätigkeitsklage:** Die Behörde hat ohne zureichenden Grund in angemessener Frist nicht entschieden (§ 75 S. 1 VwGO).

# Begründetheit

> Soweit die Ablehnung oder Unterlassung des Verwaltungsakts rechtswidrig und der Kläger dadurch in seinen Rechten verletzt
> ist, spricht das Gericht die Verpflichtung der Verwaltungsbehörde aus, die beantragte Amtshandlung vorzunehmen, wenn die
> Sache spruchreif ist.

So steht es in § 113 Abs. 5 S. 1 VwGO. Hat die Behörde noch einen Spielraum, fehlt die Spruchreife. Das Gericht verpflichtet
sie dann nach § 113 Abs. 5 S. 2 VwGO nur, den Kläger unter Beachtung der Rechtsauffassung des Gerichts zu bescheiden.
`,
};
