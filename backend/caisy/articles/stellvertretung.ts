/*
 * Provides the basic article on agency as a constant whose body is put together when the module
 * loads. The literal reads an image id from IMAGES at that moment, so this import is needed at
 * runtime, while the type import is erased. The text follows the order of an exam answer: whether
 * agency is allowed, its three requirements, then what happens if the power is missing.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The picture sits directly under the heading for the requirements and ahead of the three
 * subsections. Wrapped list items are indented by two spaces so that their second line stays part
 * of the item. The last section narrows liability step by step, so its sentences depend on their
 * order: after a refusal the agent owes performance or damages, an agent who did not know of the
 * defect owes reliance damages, and nothing is owed if the other party knew or should have known.
 */
export const stellvertretung: ArticleText = {
  key: 'stellvertretung',
  title: 'Stellvertretung',
  legalArea: 'BGB AT',
  topics: ['Stellvertretung'],
  knowledgeLevel: 'basic',
  tags: ['Vertretungsmacht', 'Willenserklärung'],
  text: `
Wer nicht selbst handeln kann oder will, lässt sich vertreten. Gibt der Vertreter innerhalb seiner Vertretungsmacht im
Namen des Vertretenen eine Willenserklärung ab, wirkt sie nach § 164 Abs. 1 S. 1 BGB unmittelbar für und gegen den
Vertretenen.

# Zulässigkeit

Fast jedes Rechtsgeschäft lässt sich durch einen Vertreter vornehmen. Ausgeschlossen ist das bei höchstpersönlichen
Geschäften, etwa bei der Eheschließung (§ 1311 S. 1 BGB) und beim Testament (§ 2064 BGB).

# Voraussetzungen

![${IMAGES.stellvertretung.id}]

## Eigene Willenserklärung

Der Vertreter entscheidet selbst, der Bote überbringt eine fertige Erklärung. Maßgeblich ist, wie jemand gegenüber dem
Empfänger auftritt.

## Im Namen des Vertretenen

Der Geschäftspartner soll wissen, mit wem er es zu tun bekommt (Offenkundigkeitsprinzip). Ausdrücklich muss der Vertreter
den Namen nicht nennen: Es genügt nach § 164 Abs. 1 S. 2 BGB, wenn die Umstände ihn ergeben, etwa bei der Verkäuferin an
der Ladenkasse.

## Mit Vertretungsmacht

- **Rechtsgeschäft:** Die Vollmacht wird gegenüber dem Vertreter oder gegenüber dem Geschäftspartner erteilt (§ 167
  Abs. 1 BGB).
- **Gesetz:** Eltern vertreten ihr Kind (§ 1629 Abs. 1 BGB).
- **Stellung als Organ:** Die Geschäftsführer vertreten die GmbH (§ 35 Abs. 1 GmbHG).

::: specialProblem
Die Vollmacht braucht nach § 167 Abs. 2 BGB nicht die Form des Geschäfts, für das sie bestimmt ist. Für eine
*unwiderrufliche* Vollmacht zum Kauf eines Grundstücks macht die herrschende Meinung eine Ausnahme: Sie bindet den
Vollmachtgeber bereits so wie der Vertrag selbst und muss deshalb nach § 311b Abs. 1 S. 1 BGB notariell beurkundet werden.
:::

# Handeln ohne Vertretungsmacht

Ein Vertrag, den jemand ohne Vertretungsmacht schließt, ist schwebend unwirksam, bis der Vertretene ihn genehmigt (§ 177
Abs. 1 BGB). Verweigert er die Genehmigung, schuldet der Vertreter dem anderen Teil nach dessen Wahl Erfüllung oder
Schadensersatz (§ 179 Abs. 1 BGB). Kannte er den Mangel der Vertretungsmacht nicht, ersetzt er nur den Vertrauensschaden
(§ 179 Abs. 2 BGB). Kannte der andere Teil den Mangel oder musste er ihn kennen, haftet der Vertreter nicht (§ 179 Abs. 3
S. 1 BGB).
`,
};
