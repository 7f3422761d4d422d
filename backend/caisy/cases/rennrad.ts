/*
 * Presents a property law case on a borrowed bicycle sold to a buyer in good faith, split into
 * facts, guided text and resolution. Both later parts follow ownership in time: first E, then a
 * possible loss to L, then a possible loss to K. The result depends on small facts, so edit them
 * with care: K takes the bicycle at once, which is the delivery, while the fair price and the lack
 * of suspicious signs support his good faith. The picture id is read from IMAGES when the constant
 * is built, so that import has to stay a normal one.
 */
import { IMAGES } from '../images';
import type { CaseText } from '../texts';

/**
 * The sorting exercise uses the resolution's headings Einigung und Übergabe, Guter Glaube and Kein
 * Abhandenkommen as group names, so rename them in both places. E's wish to have the bicycle back
 * goes under the dash, since it supports none of the requirements. The specialProblem block asks
 * whose will counts and leaves the answer to the resolution: E is merely an indirect possessor, so
 * § 935 Abs. 1 S. 2 BGB looks to L, who gave the bicycle away willingly. The gap text on good
 * faith follows § 932 Abs. 2 BGB and accepts Verkäufer beside the statutory Veräußerer.
 */
export const rennrad: CaseText = {
  key: 'rennrad',
  title: 'Das verliehene Rennrad',
  legalArea: 'Sachenrecht',
  topics: ['Eigentumserwerb', 'Besitz'],
  tags: ['Herausgabe', 'Gutgläubiger Erwerb'],
  durationToCompleteInMinutes: 60,
  facts: `
E verleiht ihr Rennrad für den Sommer an ihren Freund L. L braucht Geld. Er gibt sich als Eigentümer aus und verkauft das Rad
für 800 € an K, der es gleich mitnimmt. K hält L für den Eigentümer; der Preis ist angemessen, und nichts an L oder am Rad
wirkt verdächtig.

Als E im Herbst davon erfährt, möchte sie das Rad von K zurück.

**Kann E von K nach § 985 BGB die Herausgabe des Rennrads verlangen?**
`,
  text: `
![${IMAGES.rennrad.id}]

Drei Personen, ein Rad: Wer war zu welchem Zeitpunkt Eigentümer? Gehe die Ereignisse der Reihe nach durch.

# Voraussetzungen des Anspruchs

Nach § 985 BGB kann der Eigentümer vom Besitzer die Herausgabe der Sache verlangen. E müsste noch Eigentümerin und K Besitzer
ohne Recht zum Besitz sein (§ 986 Abs. 1 S. 1 BGB).

# Hat E ihr Eigentum verloren?

::: spiel Wie gehst du vor?
1. Ursprünglich gehörte das Rad E.
2. Hat sie das Eigentum an L verloren?
3. Hat sie das Eigentum an K verloren?
4. Ergebnis: Ist E noch Eigentümerin?
:::

## An L

::: spiel E gibt L das Rad für den Sommer. Wird L damit Eigentümer?
- [ ] Ja. Das Eigentum geht mit der Übergabe über.
- [x] Nein. Über das Eigentum haben sie sich nicht geeinigt.
- [ ] Ja, aber nur bis zum Herbst.
:::

Beim Verleihen wird nur der Besitz überlassen. E bleibt Eigentümerin.

## An K

L war nicht berechtigt, über das Rad zu verfügen. Trotzdem kann K Eigentümer geworden sein, wenn er gutgläubig war.

::: spiel Wann fehlt der gute Glaube?
Der Erwerber ist nicht in gutem Glauben, wenn ihm bekannt oder infolge {{grober Fahrlässigkeit}} unbekannt ist, dass die Sache nicht dem {{Veräußerer; Verkäufer}} gehört ({{§ 932 Abs. 2 BGB; § 932 II BGB}}).
:::

::: definition
**Abhandengekommen** ist eine Sache, wenn der unmittelbare Besitzer den Besitz ohne seinen Willen verloren hat.
:::

::: specialProblem
E wollte das Rad nie weggeben. Kommt es auf ihren Willen an oder auf den des L? Überlege, wer das Rad unmittelbar besaß, als
K es mitnahm.
:::

::: spiel Ordne den Voraussetzungen zu, was für sie spricht.
# Einigung und Übergabe
- L und K wollen, dass das Rad K gehört.
- K nimmt das Rad gleich mit.
# Guter Glaube
- L gibt sich als Eigentümer aus, und K hält ihn dafür.
- Der Preis ist angemessen.
# Kein Abhandenkommen
- L hat das Rad freiwillig weggegeben.
# –
- E möchte das Rad im Herbst zurück.
:::

::: connectedLearning
Was E von **L** verlangen kann, ist eine andere Frage. Denke an § 816 Abs. 1 S. 1 BGB.
:::
`,
  resolution: `
# Anspruch der E gegen K aus § 985 BGB

E könnte gegen K einen Anspruch auf Herausgabe des Rennrads aus § 985 BGB haben. Dazu müsste sie Eigentümerin und K Besitzer
ohne Recht zum Besitz sein.

## Ursprüngliche Eigentümerin

Ursprünglich gehörte das Rad E.

## Kein Verlust an L

Mit dem Verleihen hat E dem L nur den Gebrauch gestattet (§ 598 BGB). Eine Einigung über den Übergang des Eigentums liegt darin
nicht.

## Verlust an K

E könnte ihr Eigentum dadurch verloren haben, dass L das Rad nach §§ 929 S. 1, 932 Abs. 1 S. 1 BGB an K übereignet hat.

### Einigung und Übergabe

L und K waren sich darüber einig, dass das Eigentum auf K übergehen soll, und L hat K das Rad übergeben.

### Berechtigung

L war weder Eigentümer noch von E ermächtigt (§ 185 Abs. 1 BGB). Er war nicht berechtigt.

### Guter Glaube

K könnte das Eigentum gutgläubig erworben haben. Er und L haben ein Verkehrsgeschäft geschlossen, und der Besitz des L setzte
den Rechtsschein, dass L auch Eigentümer ist. Nach § 932 Abs. 2 BGB fehlt der gute Glaube, wenn dem Erwerber bekannt oder
infolge grober Fahrlässigkeit unbekannt ist, dass die Sache nicht dem Veräußerer gehört. K hielt L für den Eigentümer, und bei
angemessenem Preis und unverdächtigen Umständen musste er nicht nachforschen. Er war gutgläubig.

### Kein Abhandenkommen

Der gutgläubige Erwerb ist ausgeschlossen, wenn die Sache dem Eigentümer abhandengekommen ist (§ 935 Abs. 1 S. 1 BGB). E hat
das Rad dem L freiwillig überlassen. War der Eigentümer wie hier nur mittelbarer Besitzer, kommt es nach § 935 Abs. 1 S. 2 BGB
darauf an, ob die Sache dem unmittelbaren Besitzer abhandengekommen ist. L hat das Rad freiwillig weggegeben. Es ist nicht
abhandengekommen.

K ist Eigentümer geworden.

# Ergebnis

E kann von K nicht die Herausgabe des Rennrads aus § 985 BGB verlangen.
`,
};
