/*
 * Contains the ruling on the ban of a media company, as one typed record of strings. The text
 * gives the outcome at once and then follows the steps of an examination: whether the law applies,
 * whether there is a ground for the ban, and a hint for exams. Each of the first two steps has a
 * spiel block whose ticked answer is taken up by the next paragraph.
 */
import type { RulingText } from '../texts';

/**
 * The opening says that the ban was lifted, yet the first game is answered with "Grundsätzlich
 * ja". Both are right: the law on associations does apply to the company, but the statements did
 * not shape it enough to reach the threshold, which is the point of the second game. Keep this
 * distinction when shortening the text, or the two answers seem to contradict each other.
 */
export const vereinsverbot: RulingText = {
  key: 'vereinsverbot',
  title: 'Vereinsverbot gegen ein Medienunternehmen',
  date: '2025-06-24',
  image: 'zeitungen',
  facts: `
Die M-GmbH gibt ein Magazin heraus und betreibt einen Videokanal. Das Bundesministerium des Innern stellt fest, dass sie sich gegen
die verfassungsmäßige Ordnung richte, und verbietet sie nach dem Vereinsgesetz. In zahlreichen Beiträgen werden Staatsangehörige mit
Migrationsgeschichte als Bürger zweiter Klasse behandelt. Die M-GmbH beruft sich auf die Pressefreiheit und klagt.

**Ist das Verbot rechtmäßig?**
`,
  text: `
Das Bundesverwaltungsgericht hat das Verbot aufgehoben (Urteil vom 24. Juni 2025, 6 A 4.24).

# Anwendbarkeit des Vereinsgesetzes

::: spiel Darf der Bund ein Presseunternehmen mit den Mitteln des Vereinsrechts verbieten?
- [x] Grundsätzlich ja. Auch eine GmbH ist eine Vereinigung.
- [ ] Nein. Für Medien gilt allein das Presserecht.
:::

Grundsätzlich ja. Auch eine GmbH ist eine Vereinigung im Sinne des Art. 9 Abs. 2 GG. Dass sie Medien herausgibt, nimmt sie davon
nicht aus. Das Verbot richtet sich gegen die Organisation und nicht gegen einzelne Beiträge.

# Verbotsgrund

Verboten sind nach Art. 9 Abs. 2 GG Vereinigungen, die sich gegen die verfassungsmäßige Ordnung richten. Zu ihr gehören vor allem die
Menschenwürde und das Demokratieprinzip. Ein Konzept, das deutsche Staatsangehörige nach ihrer Herkunft unterschiedlich behandelt,
verletzt beides.

::: spiel Genügt es, dass sich solche Aussagen in den Beiträgen finden?
- [ ] Ja. Eine einzige verfassungsfeindliche Aussage genügt.
- [x] Nein. Solche Aussagen müssen die Vereinigung prägen.
:::

Nein. Sie müssen die Vereinigung **prägen**. Erst dann ist das Verbot verhältnismäßig. Weil es zugleich Meinungs- und Pressefreiheit
trifft (Art. 5 Abs. 1 GG), ist dabei besonders genau hinzusehen. Viele Beiträge ließen sich auch als überspitzte, aber zulässige
Kritik an der Migrationspolitik verstehen. Im Ganzen war die Schwelle nach Ansicht des Gerichts noch nicht erreicht.

# Für die Klausur

::: remember
Lässt eine Äußerung mehrere Deutungen zu, darfst du ihr die strafbare oder verfassungswidrige erst zugrunde legen, wenn du die
anderen mit tragfähigen Gründen ausgeschlossen hast.
:::

Gegen das Verbot einer Bundesbehörde ist die Anfechtungsklage statthaft. Zuständig ist im ersten und letzten Rechtszug das
Bundesverwaltungsgericht (§ 50 Abs. 1 Nr. 2 VwGO).
`,
};
