/*
 * Provides the ruling on a broker's reservation fee as a constant that can be collected with the
 * other texts. The text states the result first, then checks whether the clause can be reviewed at
 * all, and after that whether it is unfair. This order is itself the lesson, as the remember box
 * near the end tells the reader to check in just this sequence, so the sections should not change
 * places.
 */
import type { RulingText } from '../texts';

/**
 * The sum of 4.200 € appears in the facts, in the question of the second game and in the model
 * sentence at the end, so a change has to reach all three. The provision for the repayment
 * likewise stands in the opening paragraph and in that sentence. Both wrong options of the first
 * game, the separate document and the later signing, are rebutted in the paragraph below it; a new
 * wrong option would need its answer there too.
 */
export const reservierungsgebuehr: RulingText = {
  key: 'reservierungsgebuehr',
  title: 'Reservierungsgebühr des Maklers in den AGB',
  date: '2023-04-20',
  image: 'reserviertesHaus',
  facts: `
K möchte ein Haus kaufen, das ihr Makler M nachgewiesen hat. Weil die Bank noch prüft, schließt sie mit M einen
„Reservierungsvertrag“: M bietet das Haus bis zu einem festen Tag niemandem sonst an, K zahlt dafür 4.200 €. Eine Rückzahlung
ist im Formular des M ausgeschlossen. Die Finanzierung scheitert, K kauft nicht und verlangt ihr Geld zurück.

**Hat K gegen M einen Anspruch auf Rückzahlung?**
`,
  text: `
Der Bundesgerichtshof gibt K recht (Urteil vom 20. April 2023, I ZR 113/22). M hat das Geld ohne Rechtsgrund erlangt, denn die
Klausel über die Gebühr ist unwirksam. K kann nach § 812 Abs. 1 S. 1 Alt. 1 BGB Rückzahlung verlangen.

# Kontrollfähige Klausel

Preisabreden sind der Inhaltskontrolle nach § 307 Abs. 3 S. 1 BGB grundsätzlich entzogen. Wäre der Reservierungsvertrag ein
eigenständiger Vertrag, könnte die Gebühr sein Preis sein.

::: spiel Steht der Reservierungsvertrag für sich, oder gehört er zum Maklervertrag?
- [ ] Er steht für sich, denn er hat eine eigene Urkunde.
- [x] Er gehört zum Maklervertrag und ergänzt ihn.
- [ ] Er steht für sich, denn K hat ihn später geschlossen.
:::

Er ergänzt den Maklervertrag. Dass er in einer eigenen Urkunde steht und später geschlossen wurde, ändert daran nichts. Als
Nebenabrede unterliegt er der Inhaltskontrolle.

# Unangemessene Benachteiligung

::: definition
Eine Klausel benachteiligt den Vertragspartner **unangemessen**, wenn der Verwender durch einseitige Gestaltung missbräuchlich
eigene Interessen durchzusetzen versucht, ohne von vornherein die Belange des anderen hinreichend zu berücksichtigen.
:::

::: spiel Was bekommt K für ihre 4.200 €?
- [ ] Das Haus bleibt sicher für sie frei.
- [ ] Einen Nachlass auf die Provision.
- [x] Kaum etwas. Der Eigentümer kann weiter an andere verkaufen.
:::

Nennenswerte Vorteile hat sie nicht. M kann nicht verhindern, dass der Eigentümer selbst oder über einen anderen Makler
verkauft. Eine geldwerte Gegenleistung erbringt M also nicht, und die Rückzahlung ist trotzdem ausnahmslos ausgeschlossen.

Außerdem widerspricht die Gebühr dem Leitbild des § 652 Abs. 1 S. 1 BGB: Der Makler verdient nur, wenn der Hauptvertrag zustande
kommt. Die Reservierungsgebühr wäre eine Provision ohne Erfolg.

# Für die Klausur

::: remember
Prüfe bei jeder Klausel zuerst, ob sie überhaupt kontrollfähig ist (§ 307 Abs. 3 BGB), und erst dann, ob sie unangemessen
benachteiligt.
:::

Ein passender Obersatz lautet:

> K könnte gegen M einen Anspruch auf Rückzahlung von 4.200 € aus § 812 Abs. 1 S. 1 Alt. 1 BGB haben.
`,
};
