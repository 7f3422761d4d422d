/*
 * Supplies the article on the sources of Union law, built on the two levels named in its first
 * sentence: primary law, shown by an image, and secondary law, shown by a table.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The table runs from acts that bind generally to those that do not bind, with the cited
 * paragraphs rising from 2 to 5. The final note uses bold for the term that applies and then
 * denies its counterpart, so the two words must not be swapped.
 */
export const primaerrecht: ArticleText = {
  key: 'primaerrecht',
  title: 'Quellen des Unionsrechts',
  legalArea: 'Europarecht',
  topics: ['Rechtsquellen'],
  knowledgeLevel: 'basic',
  tags: ['Primärrecht', 'Anwendungsvorrang'],
  text: `
Das Recht der Europäischen Union hat zwei Ebenen: Das Primärrecht steht an der Spitze, das Sekundärrecht erlassen die
Organe der Union auf seiner Grundlage.

# Primärrecht

![${IMAGES.primaerrecht.id}]

Die Charta der Grundrechte und die Verträge sind rechtlich gleichrangig (Art. 6 Abs. 1 EUV).

# Sekundärrecht

| Handlung | Wirkung | Vorschrift |
| Verordnung | gilt unmittelbar in jedem Mitgliedstaat | Art. 288 Abs. 2 AEUV |
| Richtlinie | verbindlich im Ziel, Form und Mittel wählt der Mitgliedstaat | Art. 288 Abs. 3 AEUV |
| Beschluss | verbindlich, bei bestimmten Adressaten nur für sie | Art. 288 Abs. 4 AEUV |
| Empfehlung, Stellungnahme | nicht verbindlich | Art. 288 Abs. 5 AEUV |

::: remember
Unionsrecht hat **Anwendungsvorrang**, keinen Geltungsvorrang: Eine widersprechende nationale Vorschrift bleibt in Kraft,
wird aber im Einzelfall nicht angewendet.
:::
`,
};
