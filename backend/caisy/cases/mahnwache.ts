/*
 * Sets out a fundamental rights case on a banned vigil, with facts, a guided text and a resolution
 * in one constant. The guided text opens with a picture whose id comes from IMAGES at load time,
 * then takes the reader through scope, interference and justification. Its first exercise fixes
 * five steps, and the resolution uses the same five as headings, the last three of them nested
 * under Rechtfertigung. Two details in the facts carry the resolution: V is German, which Art. 8
 * GG requires, and the federal VersG applies in her state, which allows the resolution to rest on
 * § 15 VersG.
 */
import { IMAGES } from '../images';
import type { CaseText } from '../texts';

/**
 * An unticked option need not be false. The vigil is registered and is planned for one hour, yet
 * neither makes it an assembly, so just two of the four boxes are ticked. A semicolon inside
 * double braces separates accepted spellings, as with Art. 8 Abs. 2 GG and Art. 8 II GG. The line
 * with > at the end of the ordering exercise explains the solution and is not a sixth step. The
 * quotation of Art. 8 GG ends in a doubled backslash because a template literal turns it into one;
 * a single backslash there would swallow the line break and join the source to the quotation.
 */
export const mahnwache: CaseText = {
  key: 'mahnwache',
  title: 'Mahnwache auf dem Marktplatz',
  legalArea: 'Grundrechte',
  topics: ['Versammlungsfreiheit'],
  tags: ['Art. 8 GG', 'Verhältnismäßigkeit'],
  durationToCompleteInMinutes: 60,
  facts: `
V ist Deutsche. In ihrem Bundesland gilt das Versammlungsgesetz des Bundes (VersG). Sie meldet für den Freitagabend eine
Mahnwache auf dem Marktplatz an: 50 Menschen wollen dort eine Stunde lang schweigend mit Kerzen stehen, um für sicherere
Schulwege einzutreten.

Die zuständige Behörde verbietet die Versammlung. Einige Geschäfte am Markt befürchten, dass Kunden ausbleiben, weil die
Teilnehmer vor den Eingängen stehen könnten. Andere Gefahren sieht die Behörde nicht.

**Verletzt das Verbot V in ihrem Grundrecht aus Art. 8 Abs. 1 GG?**
`,
  text: `
![${IMAGES.mahnwache.id}]

Ein Freiheitsgrundrecht prüfst du in drei Schritten: Schutzbereich, Eingriff, Rechtfertigung.

::: spiel Bringe die Prüfung in die richtige Reihenfolge.
1. Schutzbereich
2. Eingriff
3. Schranke
4. Verfassungsmäßigkeit des Gesetzes
5. Anwendung im Einzelfall
> Die letzten drei Schritte gehören zur Rechtfertigung.
:::

# Schutzbereich

> Alle Deutschen haben das Recht, sich ohne Anmeldung oder Erlaubnis friedlich und ohne Waffen zu versammeln.\\
> *Art. 8 Abs. 1 GG*

::: definition
**Versammlung** im Sinne des Art. 8 Abs. 1 GG ist nach dem Bundesverfassungsgericht eine örtliche Zusammenkunft mehrerer
Personen zur gemeinschaftlichen, auf die Teilhabe an der öffentlichen Meinungsbildung gerichteten Erörterung oder Kundgebung.
:::

::: spiel Was macht die Mahnwache zu einer Versammlung?
- [x] 50 Menschen kommen an einem Ort zusammen.
- [ ] Sie ist bei der Behörde angemeldet.
- [x] Gemeinsam treten sie für sicherere Schulwege ein.
- [ ] Sie dauert mindestens eine Stunde.
:::

Geredet werden muss dabei nicht: Auch wer schweigt, kann etwas kundgeben.

# Eingriff

Ein Verbot nimmt V die Versammlung ganz. Dieser Schritt ist mit einem Satz erledigt.

# Rechtfertigung

::: spiel Was sagt das Grundgesetz zur Beschränkung?
Für Versammlungen unter freiem {{Himmel}} kann das Grundrecht durch {{Gesetz}} oder auf Grund eines Gesetzes beschränkt werden. Das steht in {{Art. 8 Abs. 2 GG; Art. 8 II GG}}.
:::

Ein solches Gesetz ist das Versammlungsgesetz. Ein Verbot lässt § 15 Abs. 1 VersG zu, wenn die öffentliche Sicherheit oder Ordnung unmittelbar gefährdet ist.

::: bestPractice
Suche nach **milderen Mitteln**. Womit könnte die Behörde die Eingänge freihalten, ohne die Mahnwache zu verbieten?
:::

::: spiel Was ist milder als ein Verbot, was ebenso streng?
# Milder als das Verbot
- V soll die Eingänge freihalten.
- Die Teilnehmer sollen einige Meter Abstand zu den Türen halten.
# Ebenso streng
- Am Freitag darf auf dem Marktplatz niemand zusammenkommen.
# –
- Die Geschäfte befürchten, dass Kunden ausbleiben.
:::
`,
  resolution: `
# Verletzung von Art. 8 Abs. 1 GG

Das Verbot könnte V in ihrer Versammlungsfreiheit aus Art. 8 Abs. 1 GG verletzen.

## Schutzbereich

### Persönlicher Schutzbereich

V ist Deutsche und damit Trägerin des Grundrechts.

### Sachlicher Schutzbereich

Die Mahnwache müsste eine Versammlung sein. Das Bundesverfassungsgericht versteht darunter eine örtliche Zusammenkunft mehrerer
Personen zur gemeinschaftlichen, auf die Teilhabe an der öffentlichen Meinungsbildung gerichteten Erörterung oder Kundgebung.
Andere lassen schon einen weiter gefassten gemeinsamen Zweck genügen. Hier wollen 50 Menschen gemeinsam für sicherere Schulwege
eintreten. Dass sie schweigen, ändert daran nichts, denn auch darin liegt eine Kundgebung. Damit ist schon der engste Begriff
erfüllt. Die Versammlung soll friedlich und ohne Waffen stattfinden. Der Schutzbereich ist eröffnet.

## Eingriff

Das Verbot macht V die geplante Versammlung unmöglich und greift in den Schutzbereich ein.

## Rechtfertigung

### Schranke

Versammlungen unter freiem Himmel können nach Art. 8 Abs. 2 GG durch Gesetz oder auf Grund eines Gesetzes beschränkt werden. Ein
solches Gesetz ist § 15 Abs. 1 VersG.

### Verfassungsmäßigkeit des Gesetzes

Für das Versammlungsrecht sind heute die Länder zuständig. Das VersG gilt aber nach Art. 125a Abs. 1 GG fort, bis ein Land es
ersetzt. Das Zitiergebot des Art. 19 Abs. 1 S. 2 GG wahrt § 20 VersG. Auch sonst bestehen gegen § 15 Abs. 1 VersG keine
Bedenken, wenn er im Licht der Versammlungsfreiheit ausgelegt wird.

### Anwendung im Einzelfall

Nach § 15 Abs. 1 VersG kann die Behörde eine Versammlung verbieten oder von Auflagen abhängig machen, wenn die öffentliche
Sicherheit oder Ordnung bei ihrer Durchführung unmittelbar gefährdet ist. Wegen der Bedeutung der Versammlungsfreiheit kommt ein
Verbot nur zum Schutz gleichwertiger Rechtsgüter und nur als letztes Mittel in Betracht.

Bleiben für eine Stunde einige Kunden aus, ist das als Folge der Versammlung hinzunehmen. Dass Teilnehmer die Eingänge
versperren, vermuten die Geschäfte nur; eine unmittelbare Gefahr ergibt sich daraus nicht. Selbst wenn Eingänge versperrt zu
werden drohten, gäbe es ein milderes und ebenso wirksames Mittel: Die Behörde könnte V aufgeben, die Eingänge freizuhalten. Das
Verbot ist daher auch nicht erforderlich und damit unverhältnismäßig.

# Ergebnis

Das Verbot verletzt V in ihrem Grundrecht aus Art. 8 Abs. 1 GG.
`,
};
