/*
 * Puts together a learning path from two sources: key, title and lessons come from the story,
 * while the description and the tests are written here. Each lesson is spread first and then gets
 * its tests. A string in tests is one test, which toUnit turns into one case, and each block that
 * begins with ::: spiel is one game in it. The first lesson thus has two tests, with three games
 * and two.
 */
import { EXAM_PACKAGES } from '../../story';
import type { LearningPathText } from '../texts';

/**
 * The key goes into the ids of the path, its lessons and its tests, and the lesson titles into
 * those of lessons and tests, so a change in the story changes these ids as well.
 */
const { learningPath, lessons, title } = EXAM_PACKAGES.lernpfad;
/**
 * Lessons are taken by position, so their order in the story must match these names; otherwise the
 * tests below end up under another subject.
 */
const [anspruchsaufbau, willenserklaerung, stellvertretung, anfechtung] = lessons;

/**
 * The markup has to keep to what readGame expects. Steps are numbered with a single digit, as only
 * one is cut from the label. The three headings of an expert opinion are read by position, so
 * task, facts and solution must stay in this order, while blank lines between them do no harm.
 * Options under the heading with the dash become wrong options: Mahnung fits neither of the two
 * categories. Two options of one game must not read the same, as the label goes into their id.
 */
export const bgbAt: LearningPathText = {
  key: learningPath,
  title,
  mainCategory: 'Zivilrecht',
  description: `
Der Allgemeine Teil steht vor der Klammer: Was hier geregelt ist, brauchst du in jeder zivilrechtlichen Klausur wieder. Dieser
Lernpfad führt dich vom Aufbau eines Anspruchs über die Willenserklärung bis zur Anfechtung.

Du liest kurze Artikel und löst dazwischen einen Fall. Am Ende jeder Lektion zeigt dir ein Test, was sitzt und was du dir noch
einmal ansehen solltest. Plane für jede Lektion etwa eine Stunde ein. Du musst sie nicht am Stück schaffen: Jeder Test merkt sich,
bei welcher Frage du aufgehört hast.

Hilfreich ist es, das Gesetz daneben zu legen und jede Vorschrift nachzuschlagen, die dir begegnet. So findest du dich in der Klausur
schneller zurecht, und die Vorschriften prägen sich von selbst ein.
`,
  lessons: [
    {
      ...anspruchsaufbau,
      tests: [
        `
::: spiel In welcher Reihenfolge prüfst du Anspruchsgrundlagen?
1. Vertrag
2. Vertragsähnliche Verhältnisse
3. Geschäftsführung ohne Auftrag
4. Dingliche Ansprüche
5. Delikt und Bereicherung
> So entgeht dir nichts, was für die späteren Ansprüche schon feststehen muss.
:::

::: spiel Die Einigung über ein Fahrrad
# Aufgabe
Prüfe im Gutachtenstil, ob V und K sich über den Kauf des Fahrrads geeinigt haben.
# Sachverhalt
V bietet K ihr Fahrrad für 400 € an. K antwortet: „Einverstanden, ich nehme es.“
# Musterlösung
V und K müssten sich über den Kauf des Fahrrads geeinigt haben.

Eine Einigung besteht aus zwei übereinstimmenden Willenserklärungen, Antrag und Annahme.

V hat K das Fahrrad für 400 € angeboten. K hat dieses Angebot ohne Änderungen angenommen.

V und K haben sich also geeinigt.
:::

::: spiel Was bewirken diese Gegenrechte?
# Der Anspruch erlischt
- Erfüllung
- Aufrechnung
- Erlass
# Der Anspruch ist nicht durchsetzbar
- Verjährung
- Zurückbehaltungsrecht
# –
- Mahnung
:::
`,
        `
::: spiel Wie lautet die Frage, mit der jede Prüfung beginnt?
{{Wer}} will {{was}} von {{wem}} {{woraus}}?
:::

::: spiel Wann hast du eine Anspruchsgrundlage vor dir?
- [x] Wenn die Vorschrift jemandem das Recht gibt, von einem anderen ein Tun oder Unterlassen zu verlangen.
- [ ] Wenn die Vorschrift einen Begriff definiert.
- [ ] Wenn die Vorschrift eine Frist nennt.
> § 194 Abs. 1 BGB definiert den Anspruch als das Recht, von einem anderen ein Tun oder Unterlassen zu verlangen.
:::
`,
      ],
    },
    {
      ...willenserklaerung,
      tests: [
        `
::: spiel Was gehört zum Mindestinhalt einer Willenserklärung?
- [x] Handlungswille
- [ ] Geschäftswille
- [ ] Ein schriftlicher Text
> Fehlt nur der Geschäftswille, ist die Erklärung wirksam, kann aber anfechtbar sein.
:::

::: spiel Wann wird eine Erklärung unter Abwesenden wirksam?
Sie wird in dem Zeitpunkt wirksam, in dem sie dem anderen {{zugeht}} ({{§ 130 Abs. 1 S. 1 BGB; § 130 BGB}}).
:::
`,
      ],
    },
    {
      ...stellvertretung,
      tests: [
        `
::: spiel Was unterscheidet den Vertreter vom Boten?
- [ ] Der Vertreter braucht eine schriftliche Vollmacht.
- [x] Der Vertreter gibt eine eigene Willenserklärung ab.
- [ ] Der Vertreter muss geschäftsfähig sein.
> Ein beschränkt geschäftsfähiger Vertreter genügt nach § 165 BGB.
:::

::: spiel In welcher Reihenfolge prüfst du die Stellvertretung?
1. Zulässigkeit
2. Eigene Willenserklärung
3. Im Namen des Vertretenen
4. Mit Vertretungsmacht
:::
`,
      ],
    },
    {
      ...anfechtung,
      tests: [
        `
::: spiel Was brauchst du für eine wirksame Anfechtung?
- [x] Einen Anfechtungsgrund
- [x] Eine Anfechtungserklärung
- [x] Eine gewahrte Frist
- [ ] Die Zustimmung des Gegners
:::
`,
      ],
    },
  ],
};
