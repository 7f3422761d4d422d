/*
 * Supplies the longest of the articles, on withdrawal from a contract, as metadata and a single
 * text. It defines the right and compares it with related ones, then follows the order of an exam
 * answer: the right to withdraw, its exclusions, the declaration and the consequences. Three
 * images are tied to particular steps: the scheme to the requirements, the consequences to the
 * return of performances, and the standards of care to damages. A closing section turns this into
 * a model opening sentence and links to further material.
 */
import { IMAGES } from '../images';
import type { ArticleText } from '../texts';

/**
 * The statute quotation ends a line with a doubled backslash, which yields one backslash in the
 * string, the Markdown sign for a hard break before the source. A single one would join the two
 * lines instead. {{app}} is not interpolated here and remains for the consumer to replace, unlike
 * the image ids. Counts in the prose must match the structure: the three exclusions announced
 * under Kein Ausschluss are its three fourth-level headings. Beider Vorschriften in the law
 * reference points back to the list of exceptions above it, so that block cannot be moved alone.
 */
export const ruecktritt: ArticleText = {
  key: 'ruecktritt',
  title: 'Rücktritt vom Vertrag',
  legalArea: 'Schuldrecht AT',
  topics: ['Rücktritt'],
  knowledgeLevel: 'intermediate',
  tags: ['Leistungsstörung', 'Gestaltungsrecht', 'Rückabwicklung'],
  text: `
Mit dem Rücktritt löst sich eine Partei einseitig von einem wirksamen Vertrag. Der Vertrag fällt dadurch nicht
rückwirkend weg: Er wandelt sich in ein **Rückgewährschuldverhältnis** um. Was noch nicht erfüllt ist, muss nicht
mehr geleistet werden; was schon geleistet wurde, ist nach § 346 Abs. 1 BGB zurückzugewähren.

::: definition
**Rücktritt** ist die einseitige, empfangsbedürftige Willenserklärung, die ein wirksames Schuldverhältnis in ein
Rückgewährschuldverhältnis umwandelt.
:::

# Einordnung

Der Rücktritt ist ein Gestaltungsrecht. Gestaltungsrechte verjähren nicht, denn der Verjährung unterliegen nach
§ 194 Abs. 1 BGB nur Ansprüche. Ohne zeitliche Grenze besteht das Rücktrittsrecht trotzdem nicht: Nach § 218 Abs. 1
S. 1 BGB ist der Rücktritt wegen nicht oder nicht vertragsgemäß erbrachter Leistung unwirksam, wenn der Anspruch auf
die Leistung oder der Nacherfüllungsanspruch verjährt ist und der Schuldner sich hierauf beruft.

Von verwandten Rechten unterscheidet sich der Rücktritt vor allem in der Wirkung:

| Recht | Grund | Wirkung |
| Rücktritt | Vereinbarung oder Gesetz, etwa § 323 Abs. 1 BGB | Rückgewährschuldverhältnis, §§ 346 ff. BGB |
| Anfechtung | Willensmangel, §§ 119, 120, 123 BGB | Nichtigkeit von Anfang an, § 142 Abs. 1 BGB |
| Kündigung | etwa wichtiger Grund, § 314 Abs. 1 BGB | Ende für die Zukunft |
| Widerruf | Verbraucherschutz, etwa § 312g Abs. 1 BGB | Rückgewähr, §§ 355, 357 ff. BGB |

# Voraussetzungen

Wer zurücktreten will, braucht ein Rücktrittsrecht und muss den Rücktritt gegenüber dem anderen Teil erklären (§ 349 BGB).

![${IMAGES.ruecktrittsschema.id}]

## Rücktrittsrecht

Das Recht kann sich aus dem Vertrag oder aus dem Gesetz ergeben. Der wichtigste gesetzliche Fall steht in § 323
Abs. 1 BGB:

> Erbringt bei einem gegenseitigen Vertrag der Schuldner eine fällige Leistung nicht oder nicht vertragsgemäß, so
> kann der Gläubiger, wenn er dem Schuldner erfolglos eine angemessene Frist zur Leistung oder Nacherfüllung bestimmt
> hat, vom Vertrag zurücktreten.\\
> *§ 323 Abs. 1 BGB*

Daneben berechtigen zum Rücktritt:

- die Verletzung einer Rücksichtspflicht aus § 241 Abs. 2 BGB, wenn dem Gläubiger das Festhalten am Vertrag nicht mehr
  zuzumuten ist (§ 324 BGB),
- die Unmöglichkeit der Leistung (§ 326 Abs. 5 BGB) und
- die Störung der Geschäftsgrundlage, wenn eine Anpassung des Vertrags nicht möglich oder einem Teil nicht zumutbar ist
  (§ 313 Abs. 3 S. 1 BGB).

### Fällige und durchsetzbare Leistung

Die Leistung muss fällig sein (§ 271 BGB), und ihr darf keine Einrede entgegenstehen. Vor der Fälligkeit kann der
Gläubiger nur zurücktreten, wenn *offensichtlich* ist, dass die Voraussetzungen des Rücktritts eintreten werden (§ 323
Abs. 4 BGB).

### Erfolglose Fristsetzung

Der Gläubiger muss dem Schuldner grundsätzlich eine letzte Gelegenheit zur Leistung geben. Ist die Frist zu kurz, setzt
sie eine angemessene in Lauf. Entbehrlich ist die Fristsetzung nach § 323 Abs. 2 BGB, wenn

1. der Schuldner die Leistung ernsthaft und endgültig verweigert,
2. der Schuldner zu einem vertraglich bestimmten Termin nicht leistet, der für den Gläubiger erkennbar wesentlich ist
   (relatives Fixgeschäft), oder
3. bei einer nicht vertragsgemäß erbrachten Leistung besondere Umstände den sofortigen Rücktritt rechtfertigen.

::: lawReference
Beim **Kauf** kommt § 440 BGB hinzu. Beim **Verbrauchsgüterkauf** tritt § 475d Abs. 1 BGB an die Stelle beider Vorschriften:
Es genügt etwa, dass der Verbraucher den Unternehmer über den Mangel unterrichtet und dieser nicht innerhalb einer
angemessenen Frist nacherfüllt.
:::

### Kein Ausschluss

Auch nach erfolgloser Frist ist der Rücktritt vor allem in drei Fällen ausgeschlossen.

#### Unerhebliche Pflichtverletzung

Wegen einer Bagatelle soll ein durchgeführter Vertrag nicht rückabgewickelt werden (§ 323 Abs. 5 S. 2 BGB). Ein
behebbarer Mangel ist nach der Rechtsprechung in der Regel nicht mehr unerheblich, wenn seine Beseitigung mehr als fünf
Prozent des Kaufpreises kostet.

#### Verantwortung des Gläubigers

Wer für den Rücktrittsgrund selbst allein oder weit überwiegend verantwortlich ist, kann sich nicht auf ihn berufen.
Gleiches gilt, wenn der vom Schuldner nicht zu vertretende Umstand eintritt, während der Gläubiger im Annahmeverzug ist
(§ 323 Abs. 6 BGB).

#### Teilleistung

Hat der Schuldner eine Teilleistung bewirkt, kann der Gläubiger vom ganzen Vertrag nur zurücktreten, wenn er an ihr kein
Interesse hat (§ 323 Abs. 5 S. 1 BGB).

::: remember
Der Rücktritt setzt **kein Vertretenmüssen** voraus. Schadensersatz kann der Gläubiger zusätzlich verlangen: § 325 BGB.
:::

## Rücktrittserklärung

Die Erklärung ist formfrei und muss das Wort „Rücktritt“ nicht enthalten. Es reicht, dass der Wille erkennbar wird, sich
vom Vertrag zu lösen, etwa durch das Verlangen, den Kaufpreis gegen Rückgabe der Sache zu erstatten. Als
Gestaltungserklärung ist sie grundsätzlich bedingungsfeindlich.

# Rechtsfolgen

Beide Seiten müssen die empfangenen Leistungen zurückgewähren und gezogene Nutzungen herausgeben, und zwar Zug um Zug
(§§ 346 Abs. 1, 348 BGB). Um diesen Kern gruppieren sich weitere Ansprüche:

![${IMAGES.ruecktrittsfolgen.id}]

## Wertersatz

Kann der Rückgewährschuldner nicht oder nicht unversehrt zurückgeben, schuldet er nach § 346 Abs. 2 S. 1 BGB
Wertersatz. Die Verschlechterung durch die *bestimmungsgemäße Ingebrauchnahme* bleibt dabei außer Betracht. Nach § 346
Abs. 3 S. 1 BGB entfällt die Pflicht zum Wertersatz,

1. wenn sich der Mangel erst während der Verarbeitung oder Umgestaltung gezeigt hat,
2. soweit der Gläubiger die Verschlechterung oder den Untergang zu vertreten hat oder der Schaden bei ihm gleichfalls
   eingetreten wäre, oder
3. wenn beim gesetzlichen Rücktrittsrecht die Sache beim Berechtigten untergeht oder sich verschlechtert, obwohl er die
   Sorgfalt beachtet hat, die er in eigenen Angelegenheiten anzuwenden pflegt (§ 277 BGB).

::: example
K kauft bei V einen Gebrauchtwagen. Ein Unbekannter zerkratzt den Wagen vor dem Haus des K, wo K ihn immer abstellt. Wochen
später zeigt sich ein erheblicher Mangel, und K tritt wirksam zurück. Für den Kratzer schuldet er keinen Wertersatz:
§ 346 Abs. 3 S. 1 Nr. 3 BGB.
:::

## Schadensersatz

Verletzt der Rückgewährschuldner seine Pflicht aus § 346 Abs. 1 BGB, haftet er nach § 346 Abs. 4 BGB i. V. m. §§ 280 bis 283
BGB. Welche Sorgfalt er schuldet, hängt vom Zeitpunkt der Pflichtverletzung ab:

![${IMAGES.sorgfaltspflichten.id}]

# Für die Klausur

Ist der Käufer wegen eines Mangels zurückgetreten, beginnst du meist mit seinem Anspruch auf Rückzahlung des Kaufpreises.
Ein passender Obersatz lautet:

> K könnte gegen V einen Anspruch auf Rückzahlung des Kaufpreises aus §§ 346 Abs. 1, 437 Nr. 2 Alt. 1, 323 Abs. 1 BGB haben.

Zitiere durchgehend auf dieselbe Weise: entweder „§ 346 Abs. 1 BGB“ oder „§ 346 I BGB“.

Die Vorschriften im Wortlaut findest du bei [Gesetze im Internet](https://www.gesetze-im-internet.de/bgb/), passende
Karteikarten in [deinen Sets]({{app}}/flashcards).
`,
};
