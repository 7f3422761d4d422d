/*
 * Supplies the article on robbery. It builds the offence from theft and coercion, defines the
 * elements, and then marks it off from two neighbouring offences, closing with the dispute over
 * how to tell taking from giving.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The table's second row and the closing block belong together: the row says the victim hands the
 * thing over, and the block explains why that is contested. The emphasis on the single word um
 * carries the link in purpose between force and taking. Each table row stays on one source line,
 * however long, because a line break in the template literal would become part of the string and
 * split the row.
 */
export const raub: ArticleText = {
  key: 'raub',
  title: 'Raub',
  legalArea: 'Strafrecht BT',
  topics: ['Eigentumsdelikte'],
  knowledgeLevel: 'intermediate',
  tags: ['Wegnahme', 'Nötigung'],
  text: `
Der Raub verbindet einen Diebstahl mit einer Nötigung: Der Täter setzt Gewalt gegen eine Person oder Drohungen mit
gegenwärtiger Gefahr für Leib oder Leben ein, um eine fremde bewegliche Sache wegzunehmen, und will sie sich oder einem
Dritten rechtswidrig zueignen (§ 249 Abs. 1 StGB).

![${IMAGES.raub.id}]

# Wichtige Merkmale

::: definition
**Wegnahme** ist der Bruch fremden und die Begründung neuen, nicht notwendig tätereigenen Gewahrsams.
:::

::: definition
**Gewalt gegen eine Person** ist körperlich wirkender Zwang, der geleisteten oder erwarteten Widerstand überwinden soll.
:::

Zwischen Nötigungsmittel und Wegnahme muss ein **Finalzusammenhang** bestehen. Der Täter muss das Nötigungsmittel einsetzen,
*um* die Wegnahme zu ermöglichen. Grundsätzlich reicht es nicht, dass er nur die Wirkung einer Gewalt ausnutzt, die er aus
anderen Gründen angewendet hat.

# Abgrenzung

| Tat | Unterschied zum Raub |
| Räuberischer Diebstahl, § 252 StGB | Der Täter wird beim Diebstahl auf frischer Tat betroffen und nötigt erst dann, um die Beute zu behalten. |
| Räuberische Erpressung, §§ 253, 255 StGB | Das Opfer gibt die Sache heraus, statt dass sie ihm genommen wird. |

::: specialProblem
Wann „nimmt“ der Täter, wann „gibt“ das Opfer? Die Rechtsprechung stellt auf das **äußere Erscheinungsbild** ab. Ein großer
Teil der Literatur fragt nach der **inneren Willensrichtung**: Hält das Opfer seine Mitwirkung für nötig, liegt eine
Erpressung vor.
:::
`,
};
