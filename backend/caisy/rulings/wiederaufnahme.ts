/*
 * Keeps the ruling on reopening a trial after an acquittal, as a constant with facts and solution.
 * The text answers the question of the facts with its first word and then gives two independent
 * reasons, the ban on repeated prosecution and the ban on retroactive laws. The two games belong
 * to the first reason, and the closing box explains the term on which the second one rests.
 */
import type { RulingText } from '../texts';

/**
 * The emphasis on "bestrafen" prepares the first game, whose wrong option relies on that very
 * word, while the answer extends the ban to prosecution. The years in the facts matter as well:
 * the acquittal has to lie before the new provision, because the section on retroactive effect
 * speaks of acquittals that were already final by then. The second answer is marked as the view of
 * the majority, since two members dissented.
 */
export const wiederaufnahme: RulingText = {
  key: 'wiederaufnahme',
  title: 'Freispruch bleibt Freispruch',
  date: '2023-10-31',
  image: 'akte',
  facts: `
B wurde 1983 rechtskräftig vom Vorwurf des Mordes freigesprochen. Jahrzehnte später belastet ihn eine neue Untersuchung von
DNA-Spuren. Ende 2021 führt der Gesetzgeber § 362 Nr. 5 StPO ein: Bei Mord und bestimmten Völkerstraftaten darf ein Verfahren nach
einem Freispruch wieder aufgenommen werden, wenn neue Beweise eine Verurteilung sehr wahrscheinlich machen. Das Gericht ordnet die
Wiederaufnahme gegen B an.

**Ist § 362 Nr. 5 StPO mit dem Grundgesetz vereinbar?**
`,
  text: `
Nein. Das Bundesverfassungsgericht hat die Vorschrift für nichtig erklärt (Urteil vom 31. Oktober 2023, 2 BvR 900/22).

# Mehrfachverfolgungsverbot

Art. 103 Abs. 3 GG verbietet, jemanden wegen derselben Tat auf Grund der allgemeinen Strafgesetze mehrmals zu *bestrafen*.

::: spiel Schützt das auch einen Freigesprochenen?
- [ ] Nein. Die Vorschrift spricht nur vom Bestrafen.
- [x] Ja. Verboten ist schon, ihn noch einmal zu verfolgen.
:::

Ja. Die Vorschrift verbietet nicht nur die zweite Strafe, sondern schon die erneute Verfolgung nach einem rechtskräftigen Urteil,
gleich wie es ausgefallen ist. Der Einzelne soll darauf vertrauen können, dass die Sache abgeschlossen ist.

# Keine Abwägung

::: spiel Darf der Gesetzgeber bei besonders schweren Taten anders gewichten?
- [x] Nein. Das Grundgesetz hat die Abwägung schon selbst getroffen.
- [ ] Ja. Mord verjährt nicht, also ist auch ein Freispruch nie endgültig.
:::

Nach Ansicht der Senatsmehrheit nicht. Art. 103 Abs. 3 GG hat selbst entschieden, dass die Rechtssicherheit der materiellen
Gerechtigkeit vorgeht. Für eine Abwägung bleibt kein Raum. Zwei Mitglieder des Senats haben dem in einem Sondervotum widersprochen.

Die übrigen Gründe des § 362 StPO sind dadurch nicht in Frage gestellt. Sie knüpfen vor allem an ein fehlerhaftes Verfahren oder an
ein Geständnis an und nicht allein an neue Beweise.

# Rückwirkung

Für Freisprüche, die schon vor der Einführung rechtskräftig waren, verletzt die Vorschrift außerdem das Rückwirkungsverbot des
Art. 20 Abs. 3 GG. Sie ändert nachträglich die Folgen eines abgeschlossenen Verfahrens.

::: remember
**Echte Rückwirkung** greift in abgeschlossene Sachverhalte ein und ist grundsätzlich unzulässig. **Unechte Rückwirkung** wirkt auf
gegenwärtige, noch nicht abgeschlossene Sachverhalte und ist grundsätzlich zulässig.
:::
`,
};
