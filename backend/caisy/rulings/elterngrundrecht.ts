/*
 * Supplies one ruling as plain data for the library: a fatherhood case told in Markdown-like
 * German, with no logic of its own. The facts end on a bold question, and the text answers it in
 * its first word before giving the reasons under headings. The spiel blocks put a question to the
 * reader first, and the paragraphs below them give the solution, so a block and what follows it
 * have to be edited together.
 */
import type { RulingText } from '../texts';

/**
 * The second game has two ticked options, unlike the first. Its unticked option, that just two
 * legal parents are allowed, is answered by the paragraph above the game, which permits that
 * limit; the ticked ones return as the first two points of the list below. The day of the judgment
 * stands both in the date field and in the prose, and nothing compares the two, so change them
 * together.
 */
export const elterngrundrecht: RulingText = {
  key: 'elterngrundrecht',
  title: 'Leibliche Väter und das Elterngrundrecht',
  date: '2024-04-09',
  image: 'familie',
  facts: `
V ist der leibliche Vater eines Kindes und hat es nach der Geburt regelmäßig betreut. Er trennt sich von der Mutter und beantragt
bei Gericht, seine Vaterschaft festzustellen. Während das Verfahren läuft, erkennt der neue Partner der Mutter das Kind mit ihrer
Zustimmung an. Die Anfechtung des V scheitert daran, dass inzwischen zwischen dem Partner und dem Kind eine sozial-familiäre
Beziehung besteht (§ 1600 Abs. 2 BGB).

**Verletzt diese Regelung das Grundrecht des V aus Art. 6 Abs. 2 S. 1 GG?**
`,
  text: `
Ja. Das Bundesverfassungsgericht hat § 1600 Abs. 2 und Abs. 3 S. 1 BGB für unvereinbar mit dem Grundgesetz erklärt. Bis zu einer
Neuregelung galten die Vorschriften übergangsweise fort (Urteil vom 9. April 2024, 1 BvR 2017/21).

# Schutzbereich

::: spiel Ist ein leiblicher Vater, der rechtlich nicht Vater ist, „Eltern“ im Sinne des Art. 6 Abs. 2 S. 1 GG?
- [ ] Nein. Eltern sind nur die rechtlichen Eltern.
- [x] Ja. Es genügt, dass er das Kind gezeugt hat.
- [ ] Nur, solange er mit dem Kind zusammenlebt.
:::

Ja. Wer ein Kind auf natürlichem Weg gezeugt hat, ist Träger des Elterngrundrechts. Auf die rechtliche Vaterschaft kommt es für den
Schutzbereich nicht an.

# Ausgestaltung durch den Gesetzgeber

Das Elterngrundrecht muss vom Gesetzgeber ausgestaltet werden. Dabei darf er die Elternverantwortung auf zwei Personen beschränken.
Er muss das nicht: Auch Mutter, leiblicher und rechtlicher Vater können nebeneinander Verantwortung tragen.

::: spiel Was fehlt der bisherigen Regelung?
- [x] Sie fragt nicht, ob der leibliche Vater selbst eine Beziehung zum Kind hat.
- [ ] Sie lässt nur zwei rechtliche Elternteile zu.
- [x] Sie fragt nicht, ob er sich früh um die Vaterschaft bemüht hat.
:::

Bleibt es bei zwei Elternteilen, braucht der leibliche Vater ein hinreichend effektives Verfahren, um selbst rechtlicher Vater zu
werden. Die Regelung berücksichtigt nicht,

- ob er selbst eine sozial-familiäre Beziehung zum Kind hat oder hatte,
- ob er sich früh und beständig um die rechtliche Vaterschaft bemüht hat, und
- ob die Beziehung des anderen Mannes zum Kind später weggefallen ist.

# Für die Klausur

::: bestPractice
Unterscheide **Ausgestaltung** und **Eingriff**. Wo ein Grundrecht ohne Gesetz nicht gelebt werden kann, prüfst du, ob der
Gesetzgeber die widerstreitenden Interessen angemessen ausgeglichen hat.
:::
`,
};
