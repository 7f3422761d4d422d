/*
 * Describes the ruling on the electoral law of the federal parliament, as data without logic. The
 * facts ask about two rules at once, and the title, the opening and the two main sections treat
 * them in the same order: first the cover by second votes, which stands, then the threshold, which
 * does not stand in this form. Each section has its own spiel block, with the reasoning behind the
 * ticked answer below it.
 */
import type { RulingText } from '../texts';

/**
 * In the second game both the ticked option and the last one begin with "Nein"; the last is wrong
 * because a threshold of five percent remains allowed. The objection is limited to parties that
 * would form a joint group and clear the hurdle together: with 4 and 25 percent they reach 29, so
 * shutting out the smaller one is not necessary. The exception for three constituencies is named
 * in the facts as abolished and returns in the text as the interim rule, so both places must use
 * the same number.
 */
export const wahlrecht: RulingText = {
  key: 'wahlrecht',
  title: 'Wahlrecht: Zweitstimmendeckung ja, Sperrklausel so nicht',
  date: '2024-07-30',
  image: 'wahlurne',
  facts: `
Das Bundeswahlgesetz von 2023 soll den Bundestag verkleinern. Wer einen Wahlkreis gewinnt, erhält das Mandat nur noch, wenn es vom
Zweitstimmenergebnis seiner Partei gedeckt ist. Zugleich gilt die Sperrklausel von fünf Prozent ohne die frühere Ausnahme für
Parteien, die mindestens drei Wahlkreise gewinnen. Eine Landesregierung, Abgeordnete und mehrere Parteien wenden sich dagegen.

**Sind die beiden Regelungen mit dem Grundgesetz vereinbar?**
`,
  text: `
Das Bundesverfassungsgericht hält die Zweitstimmendeckung für verfassungsgemäß, die Sperrklausel in dieser Form dagegen nicht
(Urteil vom 30. Juli 2024, 2 BvF 1/23 u. a.).

# Zweitstimmendeckung

::: spiel Verletzt es die Gleichheit der Wahl, wenn der Sieger eines Wahlkreises leer ausgeht?
- [ ] Ja. Wer die meisten Erststimmen hat, muss in den Bundestag einziehen.
- [x] Nein. Das Grundgesetz schreibt kein bestimmtes Wahlsystem vor.
:::

Nein. Das Grundgesetz schreibt kein bestimmtes Wahlsystem vor (Art. 38 Abs. 3 GG). Der Gesetzgeber darf die Wahl im Wahlkreis so
mit der Verhältniswahl verbinden, dass der Vorsprung an Erststimmen nur eine von zwei Voraussetzungen für das Mandat ist. Die
Abgeordneten vertreten das ganze Volk und nicht ihren Wahlkreis.

# Sperrklausel

Eine Sperrklausel behandelt Stimmen ungleich: Wer eine Partei unter fünf Prozent wählt, bleibt ohne Einfluss auf die Verteilung der
Sitze. Das greift in die Gleichheit der Wahl (Art. 38 Abs. 1 S. 1 GG) und in die Chancengleichheit der Parteien (Art. 21 Abs. 1 GG)
ein.

::: definition
Eingriffe in die Gleichheit der Wahl brauchen einen **besonderen, sachlich legitimierten Grund**. Anerkannt ist die Sicherung der
Funktionsfähigkeit des Parlaments.
:::

::: spiel Ist die Sperrklausel dafür in vollem Umfang erforderlich?
- [ ] Ja. Jede Partei unter fünf Prozent gefährdet die Arbeit des Parlaments.
- [x] Nein, soweit sie eine Partei trifft, die mit einer anderen eine gemeinsame Fraktion bilden würde.
- [ ] Nein. Eine Sperrklausel ist nie erforderlich.
:::

Fünf Prozent sind weiterhin zulässig. Nicht erforderlich ist es aber, eine Partei auszuschließen, deren Abgeordnete mit denen einer
anderen Partei eine gemeinsame Fraktion bilden würden, wenn beide zusammen die Hürde überwinden.

Bis zu einer Neuregelung gilt die Sperrklausel mit der Maßgabe fort, dass Parteien mit mindestens drei gewonnenen Wahlkreisen
ausgenommen sind.

# Für die Klausur

Prüfst du ein Wahlgesetz, beginne mit dem Grundsatz, der am deutlichsten betroffen ist, und verwende für die Gleichheit der Wahl
den strengen Maßstab statt der allgemeinen Formel zu Art. 3 Abs. 1 GG.
`,
};
