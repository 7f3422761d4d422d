/*
 * Supplies the introductory article on building a civil law claim, as metadata plus one marked-up
 * German text. The text moves from the four-part question to the order of claims and then to the
 * three stages of a single claim, and ends by sending the reader to the introductory case. The
 * case id comes from the shared library constant, so the link follows that constant when it
 * changes.
 */
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';

import type { ArticleText } from '../texts';

/**
 * Two kinds of placeholder meet in the closing link. INTRO_CASE_ID is filled in by the template
 * literal when the module loads, while {{app}} has no dollar sign and stays in the string as
 * written, so whoever consumes the text has to replace it. With an id of 7 the stored target would
 * read {{app}}/library/cases/7. The numbered list is a ranking, not a loose collection: the
 * paragraph after it argues from what stands higher to what stands lower, so reordering the items
 * would break that argument.
 */
export const anspruchsgrundlagen: ArticleText = {
  key: 'anspruchsgrundlagen',
  title: 'Wer will was von wem woraus?',
  legalArea: 'BGB AT',
  topics: ['Anspruchsaufbau'],
  knowledgeLevel: 'basic',
  tags: ['Anspruchsgrundlage', 'Gutachtenstil'],
  text: `
Fast jede Klausur im Zivilrecht fragt, ob jemand von einem anderen etwas verlangen kann. Mit einer einzigen Frage findest du den
Anfang: *Wer* will *was* von *wem* *woraus*?

# Der Anspruch

::: definition
Ein **Anspruch** ist das Recht, von einem anderen ein Tun oder Unterlassen zu verlangen (§ 194 Abs. 1 BGB).
:::

Das „Woraus“ ist die Anspruchsgrundlage: eine Vorschrift oder ein Vertrag, die genau diese Rechtsfolge vorsehen. Du erkennst sie an
Wendungen wie „kann verlangen“, „ist verpflichtet“ oder „hat zu ersetzen“.

::: example
K hat bei V ein Fahrrad gekauft und möchte es haben. Wer? K. Was? Übergabe und Übereignung. Von wem? Von V. Woraus? Aus § 433
Abs. 1 S. 1 BGB.
:::

# Die Reihenfolge

Kommen mehrere Anspruchsgrundlagen in Betracht, prüfst du sie in dieser Ordnung:

1. Vertrag, etwa § 433 Abs. 1 S. 1 BGB
2. Vertragsähnliche Verhältnisse, etwa §§ 280 Abs. 1, 311 Abs. 2, 241 Abs. 2 BGB
3. Geschäftsführung ohne Auftrag, etwa §§ 677, 683 S. 1, 670 BGB
4. Dingliche Ansprüche, etwa § 985 BGB
5. Delikt und Bereicherung, etwa § 823 Abs. 1 und § 812 Abs. 1 S. 1 BGB

Sie ist kein Selbstzweck. Was weiter oben steht, kann darüber entscheiden, was weiter unten noch gilt: Ein Vertrag gibt ein Recht zum
Besitz und ist der Rechtsgrund, den eine Bereicherung nicht hat.

# Die drei Stufen

Jeden Anspruch prüfst du auf dieselbe Weise.

## Anspruch entstanden

Liegen alle Voraussetzungen vor, und steht nichts entgegen, was den Anspruch von Anfang an verhindert? Hierher gehören etwa die
Geschäftsunfähigkeit (§ 105 Abs. 1 BGB) und der Formmangel (§ 125 S. 1 BGB).

## Anspruch nicht erloschen

Ist er später weggefallen, zum Beispiel durch Erfüllung (§ 362 Abs. 1 BGB), Aufrechnung (§ 389 BGB) oder Unmöglichkeit (§ 275 Abs. 1
BGB)?

## Anspruch durchsetzbar

Kann der Schuldner die Leistung verweigern, etwa weil der Anspruch verjährt ist (§ 214 Abs. 1 BGB)?

::: bestPractice
Schreibe auch zu Stufen, auf denen nichts zu prüfen ist, höchstens einen Satz. Leere Überschriften bringen keine Punkte.
:::

# Ausprobieren

Am besten lernst du den Aufbau an einem Fall. Im [Einführungsfall]({{app}}/library/cases/${INTRO_CASE_ID}) geht es um eine Hand, die im
falschen Moment nach oben ging.
`,
};
