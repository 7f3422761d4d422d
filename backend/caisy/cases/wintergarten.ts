/*
 * Holds one practice case as plain data: the facts, a guided text that leads through the
 * examination, and a model solution. The three prose fields are template strings in a markdown
 * dialect, with `:::` blocks for exercises and hints. They are evaluated once, when the module
 * loads, and the only computed part is the id of the image at the top of the guided text. The
 * three texts tell one story, so its names, sums and periods have to agree: the 2.400 € and the
 * two weeks come up in all of them.
 */
import { IMAGES } from '../images';
import type { CaseText } from '../texts';

/**
 * The key is an identity: `contentId('case', 'wintergarten')` finds no known id and derives one
 * from `case:wintergarten`, so a new key means a new id. In the exercises the notation carries the
 * answer: `[x]` marks the right choice, a numbered list stands in its correct order,
 * `{{Verwendung; Nutzung}}` lists accepted words for one gap, and bullets stand under the heading
 * they belong to. The heading `–` collects what belongs nowhere, here the 18.000 €. Line breaks
 * count in these strings, and a backtick or a dollar sign before a brace must be escaped in the
 * prose.
 */
export const wintergarten: CaseText = {
  key: 'wintergarten',
  title: 'Der undichte Wintergarten',
  legalArea: 'Schuldrecht BT',
  topics: ['Werkvertrag'],
  tags: ['Mängelrechte', 'Selbstvornahme'],
  durationToCompleteInMinutes: 45,
  facts: `
Bauherrin B beauftragt Unternehmer U, an ihr Wohnhaus einen Wintergarten anzubauen. Sie vereinbaren 18.000 €. U stellt den
Wintergarten fertig, B nimmt ihn ab und bezahlt.

Beim ersten starken Regen im Herbst tropft Wasser durch das Dach, weil U eine Fuge nicht abgedichtet hat. B schickt U Fotos
und fordert ihn auf, das Dach innerhalb von zwei Wochen abzudichten. U antwortet nicht. Nach drei Wochen lässt B das Dach von
Dachdeckerin D abdichten und zahlt ihr dafür die üblichen 2.400 €.

**Kann B von U Ersatz der 2.400 € verlangen?**
`,
  text: `
![${IMAGES.wintergarten.id}]

B möchte Geld für eine Arbeit, die eigentlich U schuldete. Das Gesetz hat dafür ein eigenes Recht: die Selbstvornahme.

# Das passende Recht finden

Ist das Werk mangelhaft, kann der Besteller nach § 634 BGB

1. Nacherfüllung verlangen,
2. den Mangel selbst beseitigen und Ersatz der Aufwendungen verlangen,
3. zurücktreten oder die Vergütung mindern und
4. Schadensersatz oder Ersatz vergeblicher Aufwendungen verlangen.

::: spiel Welches Recht ist dafür gemacht, dass B den Mangel selbst beseitigen lässt und ihre Kosten ersetzt bekommt?
- [ ] Nacherfüllung, § 634 Nr. 1 BGB
- [x] Selbstvornahme, § 634 Nr. 2 BGB
- [ ] Rücktritt oder Minderung, § 634 Nr. 3 BGB
:::

::: lawReference
Lies § 637 Abs. 1 BGB und markiere die Voraussetzungen der Selbstvornahme. Beim **Kauf** gibt es kein solches Recht.
:::

# Voraussetzungen der Selbstvornahme

::: spiel In welcher Reihenfolge prüfst du den Anspruch aus §§ 634 Nr. 2, 637 Abs. 1 BGB?
1. Wirksamer Werkvertrag
2. Mangel des Werks
3. Erfolgloser Ablauf einer angemessenen Frist
4. Erforderliche Aufwendungen
> Nach dem Vertrag fragst du immer zuerst. Über die Höhe sprichst du erst, wenn der Anspruch dem Grunde nach besteht.
:::

## Mangelhaftes Werk

Über die Dichtigkeit haben B und U nichts vereinbart. Es kommt deshalb darauf an, ob sich der Wintergarten für die
gewöhnliche Verwendung eignet (§ 633 Abs. 2 S. 2 Nr. 2 BGB).

::: spiel Wann ist ein Werk ohne vereinbarte Beschaffenheit frei von Sachmängeln?
Es muss sich für die nach dem Vertrag {{vorausgesetzte}}, sonst für die gewöhnliche {{Verwendung; Nutzung}} eignen. So steht es in {{§ 633 Abs. 2 BGB; § 633 Abs. 2 S. 2 BGB; § 633 II BGB; § 633 BGB}}.

Außerdem muss es so beschaffen sein, wie es bei Werken der gleichen Art {{üblich}} ist.
:::

## Erfolglose Frist

B hat eine Frist gesetzt. Frage dich, ob zwei Wochen für eine Fuge angemessen sind.

## Erforderliche Aufwendungen

Ersetzt wird, was ein vernünftiger Besteller für nötig halten durfte.

::: spiel Wo bringst du die Angaben aus dem Sachverhalt unter?
# Mangelhaftes Werk
- Beim ersten starken Regen tropft Wasser durch das Dach.
- U hat eine Fuge nicht abgedichtet.
# Erfolglose Frist
- B gibt U zwei Wochen Zeit.
- U antwortet nicht.
# Erforderliche Aufwendungen
- B zahlt D die üblichen 2.400 €.
# –
- Für den Wintergarten sind 18.000 € vereinbart.
> Nicht jede Angabe brauchst du. Was der Wintergarten gekostet hat, ist für den Ersatz der Aufwendungen gleichgültig.
:::

::: bestPractice
Vergiss die **Abnahme** nicht: Die Mängelrechte stehen dem Besteller grundsätzlich erst danach zu.
:::
`,
  resolution: `
# Anspruch der B gegen U aus §§ 634 Nr. 2, 637 Abs. 1 BGB

B könnte gegen U einen Anspruch auf Ersatz von 2.400 € aus §§ 634 Nr. 2, 637 Abs. 1 BGB haben.

## Werkvertrag

B und U haben sich darüber geeinigt, dass U gegen Vergütung einen Wintergarten errichtet. Darin liegt ein Werkvertrag nach
§ 631 BGB, und zwar ein Bauvertrag nach § 650a Abs. 1 S. 1 BGB.

## Mangel

Das Werk müsste mangelhaft sein. Eine bestimmte Beschaffenheit des Dachs haben die Parteien nicht vereinbart. Ein Werk ist
dann frei von Sachmängeln, wenn es sich für die nach dem Vertrag vorausgesetzte, sonst für die gewöhnliche Verwendung eignet
und eine übliche Beschaffenheit aufweist (§ 633 Abs. 2 S. 2 BGB). Von einem Wintergarten kann der Besteller erwarten, dass es
nicht hineinregnet. Die Fuge war schon bei der Abnahme undicht. Das Werk ist mangelhaft.

## Abnahme

B hat das Werk abgenommen (§ 640 Abs. 1 S. 1 BGB). Den Mangel kannte sie dabei nicht, sodass sie sich ihre Rechte nicht nach
§ 640 Abs. 3 BGB vorbehalten musste.

## Erfolgloser Ablauf einer angemessenen Frist

B hat U zur Nacherfüllung aufgefordert und ihm zwei Wochen Zeit gegeben. Für das Abdichten einer Fuge genügt das. Die Frist
ist verstrichen, ohne dass U tätig geworden ist.

## Kein Recht zur Verweigerung

Anhaltspunkte dafür, dass U die Nacherfüllung nach § 635 Abs. 3 BGB oder § 275 Abs. 2, 3 BGB verweigern durfte, bestehen
nicht.

## Erforderliche Aufwendungen

B hat D die üblichen 2.400 € gezahlt. Diese Aufwendungen waren erforderlich.

## Ergebnis

B kann von U 2.400 € aus §§ 634 Nr. 2, 637 Abs. 1 BGB verlangen.

# Anspruch der B gegen U aus §§ 634 Nr. 4, 280 Abs. 1, 3, 281 Abs. 1 S. 1 BGB

Denselben Betrag könnte B als Schadensersatz statt der Leistung verlangen. U hat den Mangel trotz angemessener Frist nicht
beseitigt. Dass er das zu vertreten hat, wird vermutet (§ 280 Abs. 1 S. 2 BGB); Entlastendes ist nicht ersichtlich. Der
Schaden der B liegt in den Kosten, die sie für die Beseitigung aufgewendet hat. Auch dieser Anspruch besteht.

# Ergebnis

B kann von U 2.400 € verlangen, insgesamt aber nur einmal.
`,
};
