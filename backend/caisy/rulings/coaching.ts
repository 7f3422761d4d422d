/*
 * Presents a ruling on an online coaching contract as a worked answer: the claim for repayment,
 * why the contract is void, whether the law also protects a business customer, and what the
 * provider may deduct. Two games let readers decide first, and the paragraph after each gives the
 * answer again with its reason.
 */
import type { RulingText } from '../texts';

/**
 * `listRulings` sends `facts` without `text`, so the introduction has to make sense alone and ends
 * with the question. Its sum is half the price: 47.600 / 2 = 23.800 €. `date` must be year, month
 * and day, because `recordOf` appends a time to it; the prose repeats the day. A game's question
 * is part of the key for its id, so rewording it changes that key.
 */
export const coaching: RulingText = {
  key: 'coaching',
  title: 'Online-Coaching ohne Zulassung ist nichtig',
  date: '2025-06-12',
  image: 'videokurs',
  facts: `
U bucht in einem Videogespräch ein „Business-Mentoring“ für 47.600 €. Neun Monate lang soll er Lehrvideos, Hausaufgaben und
regelmäßige Online-Treffen bekommen, in denen er Fragen stellen kann. Die Hälfte zahlt er sofort. Nach einigen Wochen verlangt er
das Geld zurück. Anbieterin A hat keine Zulassung nach dem Fernunterrichtsschutzgesetz. Sie meint, das Gesetz schütze nur
Verbraucher.

**Hat U gegen A einen Anspruch auf Rückzahlung von 23.800 €?**
`,
  text: `
Ja, aus § 812 Abs. 1 S. 1 Alt. 1 BGB. Der Bundesgerichtshof hält den Vertrag für nichtig (Urteil vom 12. Juni 2025, III ZR 109/24).

# Ohne Rechtsgrund

Der Rechtsgrund fehlt, wenn der Vertrag nichtig ist. Nach § 7 Abs. 1 FernUSG ist er das, wenn ein Fernlehrgang ohne die Zulassung
veranstaltet wird, die § 12 Abs. 1 FernUSG verlangt.

::: lawReference
**Fernunterricht** ist nach § 1 Abs. 1 FernUSG die entgeltliche Vermittlung von Kenntnissen und Fähigkeiten, bei der Lehrende und
Lernende ausschließlich oder überwiegend räumlich getrennt sind und der Lernerfolg überwacht wird.
:::

::: spiel Überwacht A den Lernerfolg?
- [ ] Nein. Dafür müsste A Prüfungen abnehmen.
- [x] Ja. U darf Fragen stellen und bekommt Rückmeldung.
- [ ] Nein. Online-Treffen sind kein Unterricht.
:::

Ja. Es genügt, dass der Lernende nach dem Vertrag Fragen zum Gelernten stellen kann und darauf eine Rückmeldung erhält. Das war hier
in den Online-Treffen vorgesehen.

# Schutz auch für Unternehmer

::: spiel Gilt das Gesetz, wenn U als Unternehmer gebucht hat?
- [x] Ja. Der Wortlaut unterscheidet nicht zwischen Verbrauchern und Unternehmern.
- [ ] Nein. Ein Unternehmer muss sich selbst schützen.
:::

Ja. Der Wortlaut unterscheidet nicht zwischen Verbrauchern und Unternehmern, und auch die Geschichte des Gesetzes gibt dafür nichts
her. Wer am Fernunterricht teilnimmt, soll vor ungeeigneten Angeboten geschützt werden, gleich zu welchem Zweck er lernt.

# Wertersatz

A hat Leistungen erbracht, die U nicht herausgeben kann. Wertersatz nach § 818 Abs. 2 BGB steht ihr aber nur zu, wenn sie darlegt,
dass U dadurch etwas erspart hat, etwa weil er sonst einen anderen Anbieter bezahlt hätte. Das war nicht geschehen.

# Für die Klausur

::: bestPractice
Findest du in einem Spezialgesetz eine eigene Nichtigkeitsfolge, brauchst du § 134 BGB nicht mehr.
:::
`,
};
