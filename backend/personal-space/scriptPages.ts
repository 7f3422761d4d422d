/** A lecturer's script on the law of obligations, page by page: the heading, then its paragraphs. */
export const SCRIPT_PAGES: readonly (readonly [heading: string, ...paragraphs: string[]])[] = [
  [
    'Einführung',
    'Das Schuldrecht regelt Beziehungen zwischen bestimmten Personen. Kraft des Schuldverhältnisses darf der Gläubiger vom Schuldner eine Leistung fordern (§ 241 Abs. 1 BGB).',
    'Das Allgemeine Schuldrecht gilt für alle Schuldverhältnisse, das Besondere für einzelne Typen wie Kauf, Miete oder Werkvertrag. Geprüft wird immer erst die speziellere Regel.',
  ],
  [
    'Entstehung von Schuldverhältnissen',
    'Rechtsgeschäftliche Schuldverhältnisse entstehen in der Regel durch Vertrag (§ 311 Abs. 1 BGB), gesetzliche durch die Erfüllung eines Tatbestands, etwa einer unerlaubten Handlung.',
    'Schon die Aufnahme von Vertragsverhandlungen begründet Pflichten zur Rücksicht (§ 311 Abs. 2, § 241 Abs. 2 BGB).',
  ],
  [
    'Inhalt der Leistungspflicht',
    'Hauptleistungspflichten prägen den Vertragstyp. Nebenleistungspflichten bereiten die Hauptleistung vor oder sichern sie. Schutzpflichten bewahren die übrigen Rechtsgüter des anderen Teils.',
    'Die Unterscheidung entscheidet über die Anspruchsgrundlage: § 281 BGB für die Leistungspflicht, § 282 BGB für die Schutzpflicht.',
  ],
  [
    'Stückschuld und Gattungsschuld',
    'Bei der Stückschuld ist ein bestimmter Gegenstand geschuldet, bei der Gattungsschuld eine Sache von mittlerer Art und Güte (§ 243 Abs. 1 BGB).',
    'Hat der Schuldner das zur Leistung seinerseits Erforderliche getan, beschränkt sich das Schuldverhältnis auf diese Sache (§ 243 Abs. 2 BGB). Was erforderlich ist, hängt von der Art der Schuld ab.',
  ],
  [
    'Holschuld, Bringschuld, Schickschuld',
    'Im Zweifel ist am Wohnsitz des Schuldners zu leisten (§ 269 Abs. 1 BGB). Dann genügt es, die Sache auszusondern und den Gläubiger zu benachrichtigen.',
    'Bei der Schickschuld konkretisiert die Übergabe an eine geeignete Transportperson, bei der Bringschuld erst das Angebot beim Gläubiger.',
  ],
  [
    'Erfüllung',
    'Das Schuldverhältnis erlischt, wenn die geschuldete Leistung an den Gläubiger bewirkt wird (§ 362 Abs. 1 BGB). Nimmt er eine andere Leistung an Erfüllungs statt an, gilt § 364 Abs. 1 BGB.',
    'Klausurproblem: Leistung an Minderjährige. Nach herrschender Meinung fehlt ihnen die Empfangszuständigkeit, sodass die Forderung bestehen bleibt.',
  ],
  [
    'Aufrechnung',
    'Voraussetzungen sind Gegenseitigkeit, Gleichartigkeit, eine durchsetzbare Gegenforderung und eine erfüllbare Hauptforderung (§ 387 BGB), dazu die Erklärung (§ 388 BGB).',
    'Die Forderungen gelten als in dem Zeitpunkt erloschen, in dem sie sich erstmals aufrechenbar gegenüberstanden (§ 389 BGB).',
  ],
  [
    'Leistungsstörungen im Überblick',
    'Das Gesetz kennt einen zentralen Begriff: die Pflichtverletzung (§ 280 Abs. 1 BGB). Daneben stehen Unmöglichkeit (§ 275 BGB) und Gläubigerverzug (§§ 293 ff. BGB).',
    'Für jeden Fall sind drei Fragen zu trennen: Was wird aus der Leistung? Was wird aus der Gegenleistung? Gibt es Schadensersatz?',
  ],
  [
    'Unmöglichkeit der Leistung',
    'Der Anspruch auf die Leistung ist ausgeschlossen, soweit sie für den Schuldner oder für jedermann unmöglich ist (§ 275 Abs. 1 BGB). Auf ein Verschulden kommt es nicht an.',
    'Bei grobem Missverhältnis von Aufwand und Leistungsinteresse darf der Schuldner die Leistung verweigern (§ 275 Abs. 2 BGB). Das ist eine Einrede.',
  ],
  [
    'Schicksal der Gegenleistung',
    'Braucht der Schuldner nicht zu leisten, entfällt der Anspruch auf die Gegenleistung (§ 326 Abs. 1 S. 1 BGB).',
    'Er bleibt bestehen, wenn der Gläubiger allein oder weit überwiegend verantwortlich ist oder im Annahmeverzug war (§ 326 Abs. 2 S. 1 BGB). Beim Versendungskauf ist § 447 BGB zu beachten.',
  ],
  [
    'Schadensersatz statt der Leistung bei Unmöglichkeit',
    'Bei nachträglicher Unmöglichkeit: §§ 280 Abs. 1 und 3, 283 BGB. Bei anfänglicher Unmöglichkeit: § 311a Abs. 2 BGB.',
    'Im zweiten Fall bezieht sich das Vertretenmüssen auf die Kenntnis oder die fahrlässige Unkenntnis des Leistungshindernisses.',
  ],
  [
    'Herausgabe des Ersatzes',
    'Erlangt der Schuldner infolge des Umstands, der die Leistung unmöglich macht, einen Ersatz, kann der Gläubiger dessen Herausgabe verlangen (§ 285 Abs. 1 BGB).',
    'Er bleibt dann zur Gegenleistung verpflichtet (§ 326 Abs. 3 BGB). Nach der Rechtsprechung gehört auch der Erlös eines Verkaufs zum Ersatz.',
  ],
  [
    'Schuldnerverzug: Voraussetzungen',
    'Erforderlich sind ein fälliger und durchsetzbarer Anspruch, die Nichtleistung, eine Mahnung und das Vertretenmüssen (§ 286 Abs. 1 und 4 BGB).',
    'Die Mahnung ist entbehrlich, etwa wenn für die Leistung eine Zeit nach dem Kalender bestimmt ist (§ 286 Abs. 2 Nr. 1 BGB).',
  ],
  [
    'Schuldnerverzug: Folgen',
    'Der Gläubiger erhält den Verzögerungsschaden (§§ 280 Abs. 1 und 2, 286 BGB) und bei Geldschulden Verzugszinsen (§ 288 BGB).',
    'Der Schuldner haftet auch für Zufall, es sei denn, dass der Schaden auch bei rechtzeitiger Leistung eingetreten wäre (§ 287 S. 2 BGB).',
  ],
  [
    'Schadensersatz statt der Leistung nach Fristsetzung',
    'Grundlage sind §§ 280 Abs. 1 und 3, 281 BGB. Der Gläubiger muss dem Schuldner erfolglos eine angemessene Frist gesetzt haben.',
    'Eine zu kurze Frist ist nicht wirkungslos, sie setzt eine angemessene in Gang. Verlangt der Gläubiger Schadensersatz, ist der Anspruch auf die Leistung ausgeschlossen (§ 281 Abs. 4 BGB).',
  ],
  [
    'Rücktritt: Voraussetzungen',
    'Nötig sind ein Rücktrittsgrund aus Vertrag oder Gesetz und die Erklärung (§ 349 BGB). Der wichtigste gesetzliche Grund ist § 323 Abs. 1 BGB.',
    'Auf ein Vertretenmüssen kommt es nicht an. Bei unerheblicher Pflichtverletzung ist der Rücktritt ausgeschlossen (§ 323 Abs. 5 S. 2 BGB).',
  ],
  [
    'Rücktritt: Folgen',
    'Die empfangenen Leistungen sind zurückzugewähren und die gezogenen Nutzungen herauszugeben (§ 346 Abs. 1 BGB). Noch offene Leistungspflichten erlöschen.',
    'Ist die Rückgabe nicht möglich, ist Wertersatz zu leisten (§ 346 Abs. 2 BGB), sofern die Pflicht nicht nach Absatz 3 entfällt.',
  ],
  [
    'Gläubigerverzug',
    'Der Gläubiger kommt in Verzug, wenn er die ihm angebotene Leistung nicht annimmt (§ 293 BGB). Ein Verschulden ist nicht erforderlich.',
    'Folgen: mildere Haftung des Schuldners (§ 300 Abs. 1 BGB), Übergang der Gefahr bei Gattungsschulden (§ 300 Abs. 2 BGB) und Ersatz von Mehraufwendungen (§ 304 BGB).',
  ],
  [
    'Störung der Geschäftsgrundlage',
    'Haben sich Umstände, die zur Grundlage des Vertrags geworden sind, schwerwiegend verändert, kann Anpassung verlangt werden (§ 313 Abs. 1 BGB).',
    'Vorrang haben die Auslegung des Vertrags und die Regeln über Unmöglichkeit und Gewährleistung. Zu prüfen ist stets die Verteilung des Risikos.',
  ],
  [
    'Kaufvertrag: Sachmangel',
    'Eine Sache ist mangelfrei, wenn sie bei Gefahrübergang den subjektiven und den objektiven Anforderungen sowie den Montageanforderungen entspricht (§ 434 Abs. 1 BGB).',
    'Beim Verbrauchsgüterkauf wird vermutet, dass ein Mangel, der sich innerhalb eines Jahres zeigt, schon bei Gefahrübergang vorlag (§ 477 Abs. 1 S. 1 BGB).',
  ],
  [
    'Kaufvertrag: Rechte des Käufers',
    'Zuerst kommt die Nacherfüllung (§§ 437 Nr. 1, 439 BGB), also die Beseitigung des Mangels oder die Lieferung einer mangelfreien Sache. Die Wahl hat der Käufer.',
    'Danach stehen Rücktritt oder Minderung (§ 437 Nr. 2 BGB) und Schadensersatz oder Ersatz vergeblicher Aufwendungen (§ 437 Nr. 3 BGB) offen.',
  ],
  [
    'Kaufvertrag: Ausschluss und Verjährung',
    'Kennt der Käufer den Mangel bei Vertragsschluss, sind seine Rechte ausgeschlossen (§ 442 Abs. 1 S. 1 BGB). Auf einen vereinbarten Ausschluss kann sich nicht berufen, wer arglistig schweigt (§ 444 BGB).',
    'Die Ansprüche verjähren bei beweglichen Sachen in der Regel in zwei Jahren ab Ablieferung (§ 438 Abs. 1 Nr. 3, Abs. 2 BGB).',
  ],
  [
    'Werkvertrag',
    'Der Unternehmer schuldet einen Erfolg (§ 631 BGB), der Dienstverpflichtete nur die Tätigkeit (§ 611 BGB).',
    'Die Abnahme (§ 640 BGB) ist der Wendepunkt: Der Werklohn wird fällig (§ 641 BGB), die Gefahr geht über und die Gewährleistungsrechte des § 634 BGB sind eröffnet.',
  ],
  [
    'Mietvertrag',
    'Der Vermieter hat die Mietsache in einem zum vertragsgemäßen Gebrauch geeigneten Zustand zu überlassen und zu erhalten (§ 535 Abs. 1 S. 2 BGB).',
    'Bei einem Mangel ist die Miete kraft Gesetzes gemindert (§ 536 Abs. 1 BGB). Für anfängliche Mängel haftet der Vermieter auch ohne Verschulden (§ 536a Abs. 1 Alt. 1 BGB).',
  ],
  [
    'Geschäftsführung ohne Auftrag',
    'Wer ein fremdes Geschäft im Interesse und mit dem wirklichen oder mutmaßlichen Willen des anderen besorgt, kann Ersatz seiner Aufwendungen verlangen (§§ 677, 683 S. 1, 670 BGB).',
    'Beim auch-fremden Geschäft vermutet die Rechtsprechung den Fremdgeschäftsführungswillen. Die Literatur verlangt überwiegend, dass er nach außen hervortritt.',
  ],
  [
    'Leistungskondiktion',
    'Wer durch die Leistung eines anderen etwas ohne rechtlichen Grund erlangt, ist zur Herausgabe verpflichtet (§ 812 Abs. 1 S. 1 Alt. 1 BGB).',
    'Leistung ist die bewusste und zweckgerichtete Mehrung fremden Vermögens. In Mehrpersonenverhältnissen wird grundsätzlich innerhalb der Leistungsbeziehungen abgewickelt.',
  ],
  [
    'Nichtleistungskondiktion',
    'Der wichtigste Fall ist die Eingriffskondiktion (§ 812 Abs. 1 S. 1 Alt. 2 BGB). Sie schützt den Zuweisungsgehalt fremder Rechte.',
    'Verfügt ein Nichtberechtigter wirksam, muss er das Erlangte herausgeben (§ 816 Abs. 1 S. 1 BGB). Bei unentgeltlicher Verfügung haftet der Erwerber (S. 2).',
  ],
  [
    'Unerlaubte Handlung',
    'Aufbau des § 823 Abs. 1 BGB: Rechtsgutsverletzung, Verletzungshandlung, haftungsbegründende Kausalität, Rechtswidrigkeit, Verschulden, Schaden, haftungsausfüllende Kausalität.',
    'Bei mittelbaren Verletzungen und beim Unterlassen kommt es auf eine Verkehrssicherungspflicht an.',
  ],
  [
    'Haftung für andere',
    'Im Schuldverhältnis wird das Verschulden des Erfüllungsgehilfen zugerechnet (§ 278 BGB). Das ist eine Zurechnungsnorm, keine Anspruchsgrundlage.',
    'Für Verrichtungsgehilfen haftet der Geschäftsherr aus eigenem, vermutetem Verschulden (§ 831 Abs. 1 BGB). Er kann sich entlasten.',
  ],
  [
    'Art und Umfang des Schadensersatzes',
    'Herzustellen ist der Zustand, der ohne das schädigende Ereignis bestünde (§ 249 Abs. 1 BGB). Bei Verletzung einer Person oder Beschädigung einer Sache kann Geld verlangt werden (Abs. 2).',
    'Hat der Geschädigte an der Entstehung mitgewirkt, wird der Anspruch nach dem Maß der Verursachung gekürzt (§ 254 BGB).',
  ],
];
