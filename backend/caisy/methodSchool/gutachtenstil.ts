/*
 * Explains the four steps of a legal opinion with a single bicycle sale between K and V. Each step
 * quotes the sentence that would stand in the opinion, so the quotes read in order form one short
 * example.
 */
import type { MethodText } from '../texts';

/**
 * The place in the list comes from the order in `TEXTS`, not from here: this text stands first in
 * its kind and gets `sorting` 0. Lines that start with `> ` become quotes in `richText`, and the
 * blank line after them keeps the explanation outside.
 */
export const gutachtenstil: MethodText = {
  key: 'gutachtenstil',
  title: 'Der Gutachtenstil in vier Schritten',
  area: 'Gutachtenstil',
  facts: `
Im Gutachten führst du von der Frage zum Ergebnis, und nicht umgekehrt. Wer dir folgt, soll an jeder Stelle wissen, was du gerade
prüfst und warum. Vier Schritte genügen dafür.
`,
  text: `
# Obersatz

Er nennt, was zu prüfen ist, und steht im Konjunktiv.

> K könnte gegen V einen Anspruch auf Übergabe und Übereignung des Fahrrads aus § 433 Abs. 1 S. 1 BGB haben.

Der erste Obersatz beantwortet vier Fragen: *Wer* will *was* von *wem* *woraus*?

# Definition

Sie sagt, was die Voraussetzung bedeutet, und steht im Indikativ.

> Ein Kaufvertrag kommt durch zwei übereinstimmende Willenserklärungen zustande, Angebot und Annahme (§§ 145 ff. BGB).

# Subsumtion

Hier vergleichst du den Sachverhalt mit der Definition. Nimm die Tatsachen wörtlich auf und sage, was aus ihnen folgt.

> V schrieb K, er verkaufe ihr das Fahrrad für 300 €. Darin liegt ein Angebot. K antwortete „Einverstanden“ und nahm es damit an.

**Deine Einschätzung:** Was fehlt, wenn jemand nur schreibt „Ein Angebot des V liegt vor“?

Die Begründung. Der Satz wiederholt das Ergebnis, nennt aber keine Tatsache aus dem Sachverhalt.

# Ergebnis

Es beantwortet den Obersatz, mehr nicht.

> Ein Kaufvertrag liegt vor.

::: bestPractice
Prüfe am Ende jedes Abschnitts: Passt der letzte Satz als Antwort auf den ersten?
:::
`,
};
