import type { AnkiSkippedNote } from '@veltrana/shared/flashcards/ankiImport';
import type { FlashcardContent, FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';

import type { FLASHCARD_SETS, FLASHCARD_TAGS } from '../story';

export type SampleCard = {
  set?: (typeof FLASHCARD_SETS)[number]['key'];
  tags?: readonly (typeof FLASHCARD_TAGS)[number][];
  /** What she was reading when she wrote it, by its key in the library. */
  from?: readonly [type: 'article' | 'case', key: string];
  content: FlashcardContent;
};

// Paragraphs are parted by blank lines; "**" makes words bold, and "[…]" a gap.
const html = (text: string) =>
  text.startsWith('<')
    ? text
    : text
        .split('\n\n')
        .map((paragraph) => `<p>${paragraph.replaceAll(/\*\*(.+?)\*\*/g, '<strong>$1</strong>')}</p>`)
        .join('');

const list = (tag: 'ol' | 'ul', ...items: string[]) =>
  `<${tag}>${items.map((item) => `<li>${html(item)}</li>`).join('')}</${tag}>`;

const ask = (question: string, answer: string): FlashcardContent => ({
  type: 'standard',
  question: html(question),
  answer: html(answer),
});

function gaps(text: string, additionalInfo?: string): FlashcardContent {
  let index = 0;
  const clozeDeletion = html(text).replaceAll(
    /\[(.+?)\]/g,
    (_gap, words: string) => `<span data-cloze-id="${++index}">${words}</span>`,
  );
  return {
    type: 'clozeDeletion',
    clozeDeletion,
    ...(additionalInfo && { additionalInfo: html(additionalInfo) }),
  };
}

const step = (title: string, ...subSteps: FlashcardSchemaStep[]): FlashcardSchemaStep => ({
  title: html(title),
  ...(subSteps.length > 0 && { subSteps }),
});
const noted = (title: string, ...notes: string[]): FlashcardSchemaStep => ({
  title: html(title),
  notes: notes.map(html),
});

type Place = Pick<SampleCard, 'from' | 'set'>;

/** Cards that she wrote one after the other into the same set, while she was reading the same. */
const written = (place: Place, cards: readonly (FlashcardContent | Omit<SampleCard, keyof Place>)[]) =>
  cards.map((card): SampleCard => ({ ...place, ...('content' in card ? card : { content: card }) }));

/** What she wrote herself, most of it while reading. */
export const OWN_CARDS: readonly SampleCard[] = [
  ...written({ set: 'set-deadlines', from: ['article', 'ruecktritt'] }, [
    {
      tags: ['Klausurrelevant'],
      content: ask(
        'Wann ist die Fristsetzung nach § 323 Abs. 2 BGB entbehrlich?',
        list(
          'ol',
          'Der Schuldner verweigert die Leistung **ernsthaft und endgültig**.',
          'Er leistet zu einem vertraglich bestimmten Termin nicht, der für den Gläubiger erkennbar wesentlich ist (**relatives Fixgeschäft**).',
          'Bei einer nicht vertragsgemäß erbrachten Leistung rechtfertigen **besondere Umstände** den sofortigen Rücktritt.',
        ),
      ),
    },
    ask('Was gilt, wenn die gesetzte Frist zu kurz ist?', 'Sie setzt eine **angemessene** Frist in Lauf.'),
    gaps(
      'Beim [Verbrauchsgüterkauf] genügt es nach § 475d Abs. 1 BGB etwa, dass der Verbraucher den Unternehmer über den Mangel unterrichtet und dieser nicht innerhalb einer [angemessenen Frist] nacherfüllt.',
      'Die Vorschrift tritt an die Stelle von § 323 Abs. 2 und § 440 BGB.',
    ),
  ]),
  ...written({ set: 'set-withdrawal-reasons', from: ['article', 'ruecktritt'] }, [
    {
      tags: ['Schema', 'Klausurrelevant'],
      content: {
        type: 'schema',
        title: 'Rücktritt nach § 323 Abs. 1 BGB',
        steps: [
          noted('Rücktrittserklärung, § 349 BGB', 'Das Wort „Rücktritt“ muss nicht fallen.'),
          step(
            'Rücktrittsrecht',
            step('Gegenseitiger Vertrag'),
            noted(
              'Fällige und durchsetzbare Leistung',
              'Vor der Fälligkeit nur unter den Voraussetzungen des § 323 Abs. 4 BGB.',
            ),
            step('Leistung nicht oder nicht vertragsgemäß erbracht'),
            noted(
              'Angemessene Frist erfolglos abgelaufen',
              'Entbehrlich nach § 323 Abs. 2, § 440 oder § 475d Abs. 1 BGB.',
            ),
          ),
          step(
            'Kein Ausschluss',
            step('Unerhebliche Pflichtverletzung, § 323 Abs. 5 S. 2 BGB'),
            step('Verantwortung des Gläubigers, § 323 Abs. 6 BGB'),
            step('Unwirksamkeit nach § 218 Abs. 1 BGB'),
          ),
        ],
        legalConsequence: html('Rückgewährschuldverhältnis, §§ 346 ff. BGB'),
        sourceNotes: html('Der Rücktritt setzt **kein Vertretenmüssen** voraus.'),
      },
    },
    ask(
      'Welche gesetzlichen Rücktrittsrechte gibt es neben § 323 Abs. 1 BGB?',
      list(
        'ul',
        '§ 324 BGB: Verletzung einer Rücksichtspflicht',
        '§ 326 Abs. 5 BGB: Unmöglichkeit',
        '§ 313 Abs. 3 S. 1 BGB: Störung der Geschäftsgrundlage',
      ),
    ),
    {
      tags: ['Nochmal ansehen'],
      content: gaps(
        'Ein behebbarer Mangel ist in der Regel nicht mehr unerheblich, wenn seine Beseitigung mehr als [fünf Prozent] des [Kaufpreises] kostet.',
      ),
    },
  ]),
  ...written({ set: 'set-withdrawal', from: ['article', 'ruecktritt'] }, [
    {
      tags: ['Definition'],
      content: ask(
        'Was ist ein Rücktritt?',
        'Die einseitige, empfangsbedürftige Willenserklärung, die ein wirksames Schuldverhältnis in ein <span data-flashcard-cover="">Rückgewährschuldverhältnis</span> umwandelt.',
      ),
    },
    ask(
      'Verjährt das Rücktrittsrecht?',
      '<p>Nein. Es ist ein Gestaltungsrecht, und nur Ansprüche verjähren (§ 194 Abs. 1 BGB).</p><div data-flashcard-section=""><div data-flashcard-section-title="">Gibt es trotzdem eine Grenze?</div><div data-flashcard-section-content=""><p>Ja: Ist der Anspruch auf die Leistung oder Nacherfüllung verjährt und beruft sich der Schuldner darauf, ist der Rücktritt unwirksam (§ 218 Abs. 1 S. 1 BGB).</p></div></div>',
    ),
    gaps(
      'Nach dem Rücktritt sind die empfangenen Leistungen [zurückzugewähren] und die gezogenen [Nutzungen] herauszugeben, und zwar Zug um Zug (§§ 346 Abs. 1, 348 BGB).',
    ),
    {
      tags: ['Streitstand'],
      content: {
        type: 'problem',
        problem:
          'Gilt § 346 Abs. 3 S. 1 Nr. 3 BGB auch, wenn der Berechtigte den Rücktrittsgrund schon kennt?',
        case: {
          case: html(
            'K entdeckt, dass sein neuer Wagen einen erheblichen Mangel hat. Bevor er zurücktritt, verursacht er leicht fahrlässig einen Unfall.',
          ),
          solution: html('Der Streit entscheidet, ob K dem V Wertersatz für den Unfallschaden schuldet.'),
        },
        opinions: [
          {
            title: 'Wortlaut: Das Privileg bleibt',
            content: html(
              'Bis zur Erklärung des Rücktritts schuldet K nur die Sorgfalt in eigenen Angelegenheiten.',
            ),
            highlight: false,
            proArguments: html('Das Gesetz unterscheidet nicht nach der Kenntnis.'),
          },
          {
            title: 'Teleologische Reduktion: Das Privileg endet mit der Kenntnis',
            content: html('Wer den Rücktrittsgrund kennt, muss damit rechnen, die Sache zurückzugeben.'),
            highlight: true,
            proArguments: html('Das Privileg schützt den, der die Sache für endgültig seine eigene hält.'),
            conArguments: html('Der Rücktrittsgrund kommt aus der Sphäre des Verkäufers.'),
          },
        ],
      },
    },
  ]),
  ...written({ set: 'set-disturbances', from: ['article', 'interessen'] }, [
    {
      tags: ['Definition'],
      content: ask(
        'Was erhält, wem das **positive Interesse** ersetzt wird?',
        'Er wird so gestellt, wie er bei ordnungsgemäßer Erfüllung stünde.',
      ),
    },
    {
      tags: ['Definition'],
      content: ask(
        'Was erhält, wem das **negative Interesse** ersetzt wird?',
        'Er wird so gestellt, als hätte er nicht auf die Gültigkeit des Geschäfts vertraut.',
      ),
    },
    gaps(
      'In [§ 122 Abs. 1 BGB] und [§ 179 Abs. 2 BGB] wird das negative Interesse durch das [positive] begrenzt.',
      'Niemand soll besser stehen, als er bei gültigem Vertrag stünde.',
    ),
  ]),
  ...written({ set: 'set-obligations-general', from: ['case', 'wintergarten'] }, [
    ask(
      'Muss sich der Generalunternehmer das Verschulden seines Subunternehmers zurechnen lassen?',
      'Ja, der Subunternehmer ist sein Erfüllungsgehilfe (§ 278 S. 1 BGB).',
    ),
  ]),
  ...written({ set: 'set-obligations', from: ['article', 'geschaeftsfuehrung'] }, [
    ask(
      'Wofür haftet, wer vom Geschäftsherrn eine dringende Gefahr abwenden will?',
      'Nur für Vorsatz und grobe Fahrlässigkeit (§ 680 BGB).',
    ),
  ]),
  ...written({ set: 'set-obligations', from: ['article', 'deliktsrecht'] }, [
    {
      tags: ['Schema', 'Klausurrelevant'],
      content: {
        type: 'schema',
        title: 'Schadensersatz aus § 823 Abs. 1 BGB',
        steps: [
          step('Verletzung eines Rechts oder Rechtsguts'),
          step('Verletzungshandlung'),
          step('Haftungsbegründende Kausalität'),
          step('Rechtswidrigkeit'),
          step('Verschulden', step('Vorsatz'), step('Fahrlässigkeit, § 276 Abs. 2 BGB')),
          step('Schaden und haftungsausfüllende Kausalität'),
        ],
        legalConsequence: html('Ersatz des Schadens nach §§ 249 ff. BGB'),
      },
    },
    ask(
      'Haftet der Halter eines Nutztiers ohne Verschulden?',
      'Nein. Er haftet nur für Verschulden, das aber vermutet wird (§ 833 S. 2 BGB).',
    ),
    gaps(
      'Wer einen anderen zu einer [Verrichtung] bestellt, kann sich entlasten, indem er beweist, dass er ihn [sorgfältig ausgewählt und überwacht] hat (§ 831 Abs. 1 S. 2 BGB).',
    ),
  ]),
  ...written({ set: 'set-obligations', from: ['article', 'geschaeftsfuehrung'] }, [
    {
      tags: ['Streitstand'],
      content: {
        type: 'problem',
        problem:
          'Rechtfertigt die berechtigte Geschäftsführung ohne Auftrag einen Eingriff in fremde Rechtsgüter?',
        opinions: [
          {
            title: 'Herrschende Meinung: ja',
            content: html('Wer das Geschäft berechtigt übernimmt, handelt nicht rechtswidrig.'),
            highlight: true,
            proArguments: html(
              'Was das Gesetz als Hilfe billigt, kann es nicht zugleich als Unrecht behandeln.',
            ),
          },
          {
            title: 'Andere Ansicht: nein',
            content: html(
              'Den Eingriff rechtfertigen nur die Notstandsregeln und die mutmaßliche Einwilligung.',
            ),
            highlight: false,
            conArguments: html('Die §§ 677 ff. BGB regeln den Ausgleich, nicht den Eingriff.'),
          },
        ],
      },
    },
  ]),
  ...written({ set: 'set-civil', from: ['article', 'stellvertretung'] }, [
    {
      tags: ['Schema'],
      content: {
        type: 'schema',
        title: 'Stellvertretung, §§ 164 ff. BGB',
        steps: [
          noted('Zulässigkeit', 'Nicht bei höchstpersönlichen Geschäften, etwa beim Testament (§ 2064 BGB).'),
          noted('Eigene Willenserklärung', 'Der Bote überbringt dagegen eine fremde.'),
          step('Im Namen des Vertretenen'),
          step(
            'Mit Vertretungsmacht',
            step('Vollmacht, § 167 Abs. 1 BGB'),
            step('Gesetz, etwa § 1629 Abs. 1 BGB'),
            step('Stellung als Organ, etwa § 35 Abs. 1 GmbHG'),
          ),
        ],
        legalConsequence: html('Die Erklärung wirkt unmittelbar für und gegen den Vertretenen.'),
      },
    },
    {
      tags: ['Streitstand', 'Nochmal ansehen'],
      content: {
        type: 'problem',
        problem: 'Braucht die unwiderrufliche Vollmacht zum Kauf eines Grundstücks die notarielle Form?',
        opinions: [
          {
            title: 'Wortlaut des § 167 Abs. 2 BGB',
            content: html('Die Vollmacht braucht nicht die Form des Geschäfts, für das sie bestimmt ist.'),
            highlight: false,
          },
          {
            title: 'Herrschende Meinung',
            content: html('Sie muss nach § 311b Abs. 1 S. 1 BGB beurkundet werden.'),
            highlight: true,
            proArguments: html('Sie bindet den Vollmachtgeber bereits so wie der Vertrag selbst.'),
          },
        ],
      },
    },
  ]),
  ...written({ set: 'set-civil', from: ['article', 'taeuschung'] }, [
    {
      tags: ['Definition'],
      content: ask(
        'Wer ist „Dritter“ im Sinne des § 123 Abs. 2 BGB?',
        'Nur, wer am Geschäft nicht beteiligt ist. Wer im Lager des Erklärungsempfängers steht, wie sein Vertreter, ist kein Dritter.',
      ),
    },
    gaps(
      'Wegen arglistiger Täuschung muss binnen [eines Jahres] nach der Entdeckung angefochten werden; nach [zehn Jahren] ist es zu spät (§ 124 BGB).',
    ),
  ]),
  ...written({ set: 'set-property', from: ['case', 'rennrad'] }, [
    {
      tags: ['Schema', 'Klausurrelevant'],
      content: {
        type: 'schema',
        title: 'Gutgläubiger Erwerb nach §§ 929 S. 1, 932 BGB',
        steps: [
          step('Einigung'),
          step('Übergabe'),
          step('Einigsein bei Übergabe'),
          step('Keine Berechtigung des Veräußerers'),
          step(
            'Überwindung der fehlenden Berechtigung',
            step('Verkehrsgeschäft'),
            step('Rechtsschein des Besitzes'),
            step('Guter Glaube, § 932 Abs. 2 BGB'),
            noted(
              'Kein Abhandenkommen, § 935 BGB',
              'Ausgenommen sind vor allem Geld und Inhaberpapiere (§ 935 Abs. 2 BGB).',
            ),
          ),
        ],
        legalConsequence: html('Der Erwerber wird Eigentümer.'),
      },
    },
    ask(
      'Was unterscheidet Besitzdiener und Besitzmittler?',
      'Der Besitzmittler ist selbst unmittelbarer Besitzer, der Besitzdiener hat keinen eigenen Besitz.',
    ),
  ]),
  ...written({ set: 'set-property', from: ['article', 'besitz'] }, [
    {
      tags: ['Streitstand'],
      content: {
        type: 'problem',
        problem: 'Kommt eine Sache abhanden, wenn der Besitzdiener sie eigenmächtig weggibt?',
        opinions: [
          {
            title: 'Herrschende Meinung: ja',
            content: html('Der Besitzer verliert den Besitz ohne seinen Willen.'),
            highlight: true,
            proArguments: html(
              '§ 935 Abs. 1 BGB fragt nach dem Willen des Besitzers, und das ist der Besitzdiener nicht.',
            ),
          },
          {
            title: 'Andere Ansicht: nicht immer',
            content: html('Tritt er nach außen wie ein Besitzer auf, ist der Erwerber zu schützen.'),
            highlight: false,
          },
        ],
      },
    },
  ]),
  ...written({ set: 'set-property', from: ['article', 'hypothek'] }, [
    gaps('Übertragen wird nie die Hypothek, sondern immer die [Forderung] (§ 1153 BGB).'),
  ]),
  ...written({ set: 'set-property', from: ['article', 'gutglaeubiger-erwerb'] }, [
    {
      tags: ['Definition'],
      content: ask(
        'Wann ist ein Erwerber nicht in gutem Glauben?',
        'Wenn ihm bekannt oder infolge grober Fahrlässigkeit unbekannt ist, dass die Sache nicht dem Veräußerer gehört (§ 932 Abs. 2 BGB).',
      ),
    },
  ]),
  ...written({ set: 'set-public', from: ['case', 'mahnwache'] }, [
    {
      tags: ['Schema', 'Klausurrelevant'],
      content: {
        type: 'schema',
        title: 'Verhältnismäßigkeit',
        steps: [
          step('Legitimer Zweck'),
          noted('Geeignetheit', 'Es genügt, dass die Maßnahme den Zweck fördern kann.'),
          noted('Erforderlichkeit', 'Es darf kein milderes, ebenso wirksames Mittel geben.'),
          noted('Angemessenheit', 'Hier gibt es die meisten Punkte: abwägen und den Sachverhalt nutzen.'),
        ],
      },
    },
  ]),
  ...written({ set: 'set-public', from: ['article', 'primaerrecht'] }, [
    ask(
      'Was bedeutet der **Anwendungsvorrang** des Unionsrechts?',
      'Eine widersprechende nationale Vorschrift bleibt in Kraft, wird aber im Einzelfall nicht angewendet.',
    ),
    gaps(
      'Eine [Verordnung] gilt unmittelbar in jedem Mitgliedstaat; eine [Richtlinie] ist nur in ihrem Ziel verbindlich (Art. 288 AEUV).',
    ),
  ]),
  ...written({ set: 'set-public', from: ['article', 'verpflichtungsklage'] }, [
    ask(
      'Wozu verpflichtet das Gericht die Behörde, wenn die Sache nicht spruchreif ist?',
      'Den Kläger unter Beachtung der Rechtsauffassung des Gerichts zu bescheiden (§ 113 Abs. 5 S. 2 VwGO).',
    ),
    ask(
      'Wann ist eine Untätigkeitsklage zulässig?',
      'Wenn die Behörde ohne zureichenden Grund in angemessener Frist nicht entschieden hat (§ 75 S. 1 VwGO).',
    ),
  ]),
  ...written({ from: ['article', 'handelsregister'] }, [
    ask(
      'Was besagt die negative Publizität des Handelsregisters?',
      'Eine einzutragende Tatsache, die nicht eingetragen und bekannt gemacht ist, kann einem Dritten nicht entgegengesetzt werden, es sei denn, er kannte sie (§ 15 Abs. 1 HGB).',
    ),
    gaps('Die Eintragung der GmbH wirkt [konstitutiv], die der Prokura [deklaratorisch].'),
  ]),
  ...written({ from: ['article', 'gesellschaftsformen'] }, [
    ask(
      'Wie haften die Gesellschafter einer GbR?',
      'Persönlich, den Gläubigern gegenüber als Gesamtschuldner (§ 721 S. 1 BGB).',
    ),
    ask('Wie hoch muss das Stammkapital einer GmbH sein?', 'Mindestens 25.000 € (§ 5 Abs. 1 GmbHG).'),
    ask(
      'Wann haftet ein Kommanditist nicht mehr mit seinem Vermögen?',
      'Soweit er seine Einlage geleistet hat (§ 171 Abs. 1 HGB).',
    ),
    ask(
      'Wer haftet für Geschäfte im Namen einer GmbH, die noch nicht eingetragen ist?',
      'Persönlich, wer als Geschäftsführer oder wie ein solcher gehandelt hat (§ 11 Abs. 2 GmbHG).',
    ),
  ]),
];

/** Jonas's definitions, as they came out of his package. */
export const IMPORTED_CARDS: readonly SampleCard[] = [
  ask('Sache', 'Jeder körperliche Gegenstand'),
  ask('Beweglich', 'Was tatsächlich fortgeschafft werden kann'),
  ask('Fremd', 'Was zumindest auch im Eigentum eines anderen steht'),
  ask('Wegnahme', 'Bruch fremden und Begründung neuen, nicht notwendig tätereigenen Gewahrsams'),
  ask('Gewahrsam', 'Die von einem Herrschaftswillen getragene tatsächliche Sachherrschaft'),
  ask(
    'Gewalt gegen eine Person',
    'Körperlich wirkender Zwang, der geleisteten oder erwarteten Widerstand überwinden soll',
  ),
  ask(
    'Drohung',
    'Das Inaussichtstellen eines Übels, auf das der Drohende Einfluss hat oder zu haben vorgibt',
  ),
  ask(
    'Finalzusammenhang beim Raub',
    'Der Täter setzt das Nötigungsmittel ein, um die Wegnahme zu ermöglichen.',
  ),
  ask('Heimtücke', 'Das bewusste Ausnutzen der Arg- und Wehrlosigkeit des Opfers'),
  ask('Gesundheitsschädigung', 'Das Hervorrufen oder Steigern eines krankhaften Zustands'),
  gaps(
    'Beim [räuberischen Diebstahl] nötigt der Täter, um die Beute zu behalten; bei der [räuberischen Erpressung] gibt das Opfer die Sache heraus.',
  ),
].map((content) => ({ set: 'set-criminal', tags: ['Definition'], content }));

/** What of the package could not become cards. */
export const SKIPPED_NOTES: readonly Omit<AnkiSkippedNote, 'deckName'>[] = [
  {
    noteId: '1762160400101',
    preview: 'Versuch: Der Täter muss zur Tat unmittelbar ansetzen, § 22 StGB',
    reason: 'nestedCloze',
  },
  {
    noteId: '1762160400102',
    preview: 'Mittäter handeln aufgrund eines gemeinsamen Tatplans, § 25 Abs. 2 StGB',
    reason: 'nestedCloze',
  },
  { noteId: '1762160400103', preview: '', reason: 'unsupportedNotetype', notetypeName: 'Image Occlusion' },
];

/** What she has thrown away: cards of her first exam with their set, and some that she had twice. */
export const TRASHED_CARDS: readonly SampleCard[] = [
  {
    set: 'set-old',
    content: ask(
      'Was ist eine Willenserklärung?',
      'Eine Äußerung, die auf einen rechtlichen Erfolg gerichtet ist',
    ),
  },
  {
    set: 'set-old',
    content: ask(
      'Wann ist man geschäftsfähig?',
      'Mit 18 Jahren unbeschränkt (§ 2 BGB), ab 7 Jahren beschränkt (§ 106 BGB)',
    ),
  },
  { content: ask('Rücktritt?', 'Siehe die andere Karte') },
  { content: ask('Was ist Besitz?', 'Die tatsächliche Gewalt über eine Sache (§ 854 Abs. 1 BGB)') },
  { content: ask('Was ist Eigentum?', 'Das umfassende Recht an einer Sache (§ 903 S. 1 BGB)') },
];
