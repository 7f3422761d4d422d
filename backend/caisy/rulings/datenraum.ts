/*
 * Presents a ruling on a seller's duty to inform a property buyer, in two stages: whether costs
 * not yet demanded must be disclosed, and whether placing the minutes in a data room was enough.
 * Each stage opens with a game, and the prose after it gives the reasons. The closing box sets the
 * claim apart from liability for defects.
 */
import type { RulingText } from '../texts';

/**
 * Each game marks one answer with `[x]`, and the paragraphs after it must agree with that choice.
 * The second answer depends on facts in the introduction: the minutes arrive on the last working
 * day before the appointment and without notice. Lists follow the order in `TEXTS`, not `date`; as
 * the seventh ruling this one gets `sorting` 6. `image` is looked up in `IMAGES` and only happens
 * to equal `key`.
 */
export const datenraum: RulingText = {
  key: 'datenraum',
  title: 'Aufklärung beim Immobilienkauf: Der Datenraum genügt nicht',
  date: '2023-09-15',
  image: 'datenraum',
  facts: `
V verkauft K mehrere Gewerbeeinheiten in einem großen Gebäudekomplex. In einem virtuellen Datenraum kann K Unterlagen einsehen. Am
letzten Werktag vor dem Notartermin stellt V dort ohne Hinweis ein Protokoll der Eigentümerversammlung ein. Aus ihm ergibt
sich, dass auf die Eigentümer Sanierungskosten von bis zu 50 Millionen Euro zukommen können. K bemerkt das erst nach dem Kauf.

**Hat K gegen V einen Anspruch auf Schadensersatz?**
`,
  text: `
In Betracht kommt ein Anspruch aus §§ 280 Abs. 1, 311 Abs. 2, 241 Abs. 2 BGB. Der Bundesgerichtshof bejaht eine verletzte
Aufklärungspflicht (Urteil vom 15. September 2023, V ZR 77/22).

# Aufklärungspflicht

Jede Seite muss sich selbst darüber informieren, ob ein Vertrag für sie günstig ist. Ungefragt aufklären muss der Verkäufer aber
über Umstände, die den Vertragszweck vereiteln können und für den Käufer erkennbar von wesentlicher Bedeutung sind, sofern dieser
nach Treu und Glauben eine Mitteilung erwarten darf.

::: spiel Gilt das auch für Kosten, die noch gar nicht angefordert wurden?
- [x] Ja. Schon das Risiko solcher Kosten ist für jeden Käufer wesentlich.
- [ ] Nein. Aufklären muss V erst, wenn eine Sonderumlage fällig ist.
:::

Ja. Schon das Risiko von Kosten in dieser Höhe ist für jeden Käufer wesentlich. Ob die Sonderumlage bereits fällig ist, spielt
keine Rolle.

# Erfüllung durch den Datenraum

::: spiel Hat V aufgeklärt, indem er das Protokoll in den Datenraum stellte?
- [ ] Ja. K hätte jederzeit nachsehen können.
- [ ] Nein. Ein Datenraum ersetzt nie das Gespräch.
- [x] Nein. So kurz vor dem Notartermin durfte V nicht erwarten, dass K es noch liest.
:::

Das hängt davon ab, ob V nach den Umständen berechtigt erwarten durfte, dass K das Dokument zur Kenntnis nimmt. Dafür kommt es
etwa darauf an,

- ob und wie der Käufer die Unterlagen vor dem Kauf prüft,
- wie der Datenraum geordnet ist und welche Absprachen es gibt, und
- wie wichtig der Umstand und wie leicht er zu finden ist.

Wer ein Dokument erst kurz vor dem Notartermin und ohne Hinweis einstellt, darf nicht erwarten, dass es noch gelesen wird.

# Für die Klausur

::: specialProblem
Neben der Sachmängelhaftung sind Ansprüche aus Verschulden bei Vertragsverhandlungen grundsätzlich ausgeschlossen, soweit es um
die Beschaffenheit der Sache geht. Bei **vorsätzlichem** Handeln des Verkäufers gilt dieser Vorrang nicht.
:::
`,
};
