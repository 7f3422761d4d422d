import { IMAGES } from '../images';
import type { CaseText } from '../texts';

/** Written in a hurry: headings in quotes, lists and tables, empty ones, a game in a quote. It has to read well all the same. */
export const fluegel: CaseText = {
  key: 'fluegel',
  title: 'Der gepfändete Flügel',
  legalArea: 'Zivilprozessrecht',
  topics: ['Zwangsvollstreckung'],
  tags: ['Drittwiderspruchsklage', '§ 771 ZPO'],
  durationToCompleteInMinutes: 40,
  facts: `
G hat gegen S ein rechtskräftiges Urteil über 15.000 € erstritten. In seinem Auftrag pfändet die Gerichtsvollzieherin in der Wohnung des S
einen Flügel. Das Instrument gehört der Pianistin E, die es S für ein Jahr geliehen hat. Der Termin für die Versteigerung steht fest. E
möchte verhindern, dass ihr Flügel verkauft wird.

![${IMAGES.gericht.id}]

**Hat eine Klage der E gegen G Aussicht auf Erfolg?**
`,
  text: `
Gepfändet wird, was der Schuldner in Gewahrsam hat. Ob es ihm gehört, prüft die Gerichtsvollzieherin grundsätzlich nicht (§ 808 Abs. 1
ZPO). Wer betroffen ist, muss sich selbst wehren.

#

# Der richtige Rechtsbehelf: *§ 766 ZPO* oder **§ 771 ZPO**

Es gibt mehrere Wege gegen die Zwangsvollstreckung. Frage dich, was E rügt: einen Fehler im *Verfahren* oder ein eigenes *Recht* an der
Sache?

- ### Verfahren
  Die Gerichtsvollzieherin hat zur Unzeit oder ohne Titel gepfändet.
- ### Recht
  Die Sache gehört nicht dem Schuldner.

| ## Rechtsbehelf || Wer ihn einlegt |
| § 766 ZPO | Erinnerung | ### Schuldner, Gläubiger und Dritte |
| § 767 ZPO | Vollstreckungsabwehrklage | Schuldner |
| § 771 ZPO | Drittwiderspruchsklage | Dritte |

::: lawReference
Die **Erinnerung** (§ 766 ZPO) betrifft die Art und Weise der Vollstreckung. Mit der **Drittwiderspruchsklage** (§ 771 ZPO) macht ein Dritter
geltend, dass ihm am Gegenstand ein die Veräußerung hinderndes Recht zusteht.

![${IMAGES.gericht.id}]
:::

> # Jetzt du
>
> Den Wortlaut findest du unter [gesetze-im-internet.de](www.gesetze-im-internet.de/zpo).
>
> ::: spiel Was rät man E?
> - [ ] Erinnerung, § 766 ZPO
> - [x] Drittwiderspruchsklage, § 771 ZPO
> - [ ] Vollstreckungsabwehrklage, § 767 ZPO
> :::

# Zulässigkeit

Prüfe Statthaftigkeit, Zuständigkeit und Rechtsschutzbedürfnis. Wann kommt die Klage zu spät?

::: spiel Wann besteht das Rechtsschutzbedürfnis?
Die Zwangsvollstreckung muss {{begonnen}} haben und darf noch nicht {{beendet; abgeschlossen}} sein.
:::

# Begründetheit

Welches Recht hat E am Flügel? Und könnte G ihr entgegenhalten, dass sie die Pfändung trotzdem dulden muss?
`,
  resolution: `
# Erfolgsaussichten der Klage *(§ 771 ZPO)*

Die Klage der E hat Erfolg, soweit sie zulässig und begründet ist.

## Zulässigkeit

##

### Statthaftigkeit der *Drittwiderspruchsklage*

E rügt keinen Fehler im Verfahren, sondern beruft sich auf ihr Eigentum am Flügel. Statthaft ist deshalb die Drittwiderspruchsklage nach
§ 771 Abs. 1 ZPO.

### Zuständigkeit

Örtlich ist das Gericht ausschließlich zuständig, in dessen Bezirk die Vollstreckung erfolgt (§§ 771 Abs. 1, 802 ZPO). Die sachliche
Zuständigkeit richtet sich nach dem Streitwert.

### Rechtsschutzbedürfnis

Es besteht vom Beginn der Zwangsvollstreckung bis zu ihrem Ende. Der Flügel ist gepfändet und noch nicht versteigert. Das
Rechtsschutzbedürfnis liegt vor.

Die Klage ist zulässig.

## Begründetheit

Die Klage ist begründet, wenn E ein die Veräußerung hinderndes Recht zusteht und G keine Einwendungen hat.

### Die Veräußerung hinderndes Recht

Ein solches Recht liegt vor, wenn der Schuldner, veräußerte er die Sache selbst, widerrechtlich in den Rechtskreis des Dritten eingriffe.
Das ist beim Eigentum der Fall. E ist Eigentümerin des Flügels. Durch die Leihe hat sie ihr Eigentum nicht verloren, denn sie überlässt nur
den Gebrauch.

> ### § 598 BGB
> Durch den Leihvertrag wird der Verleiher einer Sache verpflichtet, dem Entleiher den Gebrauch der Sache unentgeltlich zu gestatten.

### Einwendungen des G

- #### Haftung
  Anhaltspunkte dafür, dass E für die Schuld des S haftet, gibt es nicht.
- #### Treu und Glauben
  Auch macht sie ihr Eigentum nicht treuwidrig geltend.

Die Klage ist begründet.

## Ergebnis

Die Drittwiderspruchsklage der E hat Aussicht auf Erfolg. Damit der Flügel nicht vorher versteigert wird, sollte sie zugleich beantragen, die
Zwangsvollstreckung einstweilen einzustellen (§§ 771 Abs. 3, 769 ZPO).
`,
};
