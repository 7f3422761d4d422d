/*
 * Holds a basic overview article on the general law of obligations as one constant: a few
 * classifying fields and a body in Markdown-like mark-up. The body runs from the duty, through the
 * ways it can be breached, to the creditor's remedies and a three-question checklist. It embeds no
 * picture, so the one import is a type and leaves nothing to load at runtime.
 */
import type { ArticleText } from '../texts';

/**
 * The body is a template literal, so a backtick or a dollar sign with an opening brace in the
 * prose would need escaping. The table's rows pair a disorder with an example and the provision to
 * start from, and the sections after it build on that. For a late delivery, § 280 Abs. 1 BGB is
 * the base and §§ 280 Abs. 2, 286 BGB add default. The remember block sums up both remedies, so it
 * has to agree with the sections above it.
 */
export const schuldrechtAt: ArticleText = {
  key: 'schuldrecht-at',
  title: 'Schuldrecht AT im Überblick',
  legalArea: 'Schuldrecht AT',
  topics: ['Übersicht'],
  knowledgeLevel: 'basic',
  tags: ['Leistungsstörung', 'Schuldverhältnis'],
  text: `
Das allgemeine Schuldrecht (§§ 241 bis 432 BGB) gilt für alle Schuldverhältnisse, gleich ob sie auf einem Kauf, einer Miete oder
einem Unfall beruhen. In der Klausur begegnet es dir vor allem, wenn etwas schiefgeht.

# Das Schuldverhältnis

Es verpflichtet den Schuldner zur Leistung (§ 241 Abs. 1 BGB) und beide Seiten zur Rücksicht auf die Rechte, Rechtsgüter und
Interessen des anderen (§ 241 Abs. 2 BGB). Rücksicht ist schon geschuldet, wenn ein Vertrag erst angebahnt wird (§ 311 Abs. 2 BGB).

# Was schiefgehen kann

| Störung | Beispiel | Erste Vorschrift |
| Unmöglichkeit | Das verkaufte Gemälde verbrennt. | § 275 BGB |
| Verzögerung | Der Verkäufer liefert nicht rechtzeitig. | §§ 280 Abs. 2, 286 BGB |
| Schlechtleistung | Das Dach ist undicht. | §§ 437, 634 BGB |
| Verletzung von Rücksichtspflichten | Der Maler beschädigt das Klavier. | §§ 280 Abs. 1, 241 Abs. 2 BGB |

# Was der Gläubiger verlangen kann

## Schadensersatz

Grundnorm ist § 280 Abs. 1 BGB: Schuldverhältnis, Pflichtverletzung, Vertretenmüssen, Schaden. Verlangt der Gläubiger Ersatz *statt*
der Leistung, kommen die Voraussetzungen der §§ 281, 282 oder 283 BGB hinzu. Verlangt er Ersatz wegen *Verzögerung*, muss der
Schuldner im Verzug sein (§§ 280 Abs. 2, 286 BGB).

## Rücktritt

Bei gegenseitigen Verträgen kann sich der Gläubiger vom Vertrag lösen (§§ 323, 324, 326 Abs. 5 BGB). Auf ein Vertretenmüssen kommt
es dabei nicht an.

::: remember
Schadensersatz fragt nach **Verschulden**, Rücktritt nicht. Beides lässt sich verbinden (§ 325 BGB).
:::

# So gehst du vor

1. Welche Pflicht bestand, und aus welchem Schuldverhältnis?
2. Wie wurde sie verletzt?
3. Will der Gläubiger noch die Leistung, ihren Wert oder nur sein Geld zurück?

Die dritte Frage führt dich zur richtigen Anspruchsgrundlage.
`,
};
