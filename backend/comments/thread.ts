import { AYLIN, CLARA, EDITOR, EMRE, JONAS, KIM, LAWYER, LENA, MIRIAM, PAUL, SOPHIE, TOBIAS } from '../story';

export type SampleComment = SamplePost & { replies?: readonly SampleReply[] };
export type SampleReply = SamplePost & {
  /** Whose reply it answers. */
  to?: string;
};

type SamplePost = {
  /** By e-mail address. Null: somebody whose account is gone. */
  by: string | null;
  hoursAgo: number;
  text: string;
  editedHoursAgo?: number;
  isDeleted?: boolean;
  isResolved?: boolean;
  /** By how many. */
  upvotes?: number;
};

/** What people say below the article on withdrawing from a contract, newest first. */
export const THREAD: readonly SampleComment[] = [
  {
    by: EMRE,
    hoursAgo: 5,
    text: '<p>Setze ich die Frist aus § 323 Abs. 1 BGB auch dann, wenn ich nur schreibe, dass der Verkäufer „umgehend“ liefern soll?</p>',
    upvotes: 2,
    replies: [
      {
        by: JONAS,
        hoursAgo: 3,
        text: '<p>Ja. Nach der Rechtsprechung genügt es, wenn klar wird, dass nur noch <strong>begrenzte Zeit</strong> bleibt. Ein Datum musst du nicht nennen.</p>',
        upvotes: 4,
      },
    ],
  },
  {
    by: LENA,
    hoursAgo: 52,
    text: '<p>Prüft ihr im Gutachten zuerst die Rücktrittserklärung oder zuerst das Rücktrittsrecht?</p>',
    upvotes: 3,
    replies: [
      {
        by: AYLIN,
        hoursAgo: 47,
        text: '<p>Beides geht. Ich beginne mit der Erklärung, weil sie meist nur einen Satz braucht.</p>',
        upvotes: 2,
      },
      {
        by: LENA,
        to: AYLIN,
        hoursAgo: 46,
        text: '<p>Danke, dann mache ich das auch so.</p>',
      },
    ],
  },
  {
    by: LAWYER,
    hoursAgo: 98,
    text: '<p>Aus der Praxis: Haltet fest, wann die Rücktrittserklärung zugegangen ist. Vorher wirkt sie nicht (§ 130 Abs. 1 S. 1 BGB), und gerade darüber wird oft gestritten.</p>',
    upvotes: 9,
    replies: [
      { by: SOPHIE, hoursAgo: 95, text: '<p>Reicht dafür eine E-Mail?</p>' },
      {
        by: LAWYER,
        to: SOPHIE,
        hoursAgo: 93,
        text: '<p>Für die Wirksamkeit ja, der Rücktritt braucht keine Form. Den Zugang müsst ihr trotzdem beweisen können.</p>',
        upvotes: 5,
      },
    ],
  },
  {
    by: PAUL,
    hoursAgo: 150,
    editedHoursAgo: 149,
    text: '<p>Oben steht, dass Gestaltungsrechte nicht verjähren. Kann ich dann nach zehn Jahren noch zurücktreten?</p>',
    upvotes: 1,
    replies: [
      {
        by: MIRIAM,
        hoursAgo: 148,
        isResolved: true,
        text: '<p>Praktisch nicht. Ist der Anspruch auf die Leistung oder Nacherfüllung verjährt und beruft sich der Schuldner darauf, ist der Rücktritt <strong>unwirksam</strong>: § 218 Abs. 1 S. 1 BGB.</p>',
        upvotes: 7,
      },
    ],
  },
  {
    by: KIM,
    hoursAgo: 215,
    isDeleted: true,
    text: '',
    replies: [
      { by: CLARA, hoursAgo: 212, text: '<p>Das steht oben im Abschnitt „Wertersatz“, ganz am Ende.</p>' },
    ],
  },
  {
    by: null,
    hoursAgo: 290,
    text: '<p>Die Tabelle mit Anfechtung, Kündigung und Widerruf hängt jetzt über meinem Schreibtisch.</p>',
    upvotes: 4,
  },
  {
    by: CLARA,
    hoursAgo: 365,
    text: '<p>Was unterscheidet das relative vom absoluten Fixgeschäft?</p>',
    replies: [
      {
        by: KIM,
        hoursAgo: 361,
        text: '<p>Beim <strong>absoluten</strong> wird die Leistung unmöglich, sobald die Zeit vorbei ist: die Torte am Tag nach der Hochzeit. Beim <strong>relativen</strong> ginge sie noch, du darfst aber ohne Frist zurücktreten.</p>',
        upvotes: 3,
      },
    ],
  },
  {
    by: EDITOR,
    hoursAgo: 430,
    text: '<p>Wir haben den Kasten zum Verbrauchsgüterkauf ergänzt. Für Verträge seit dem 1. Januar 2022 gilt dort § 475d BGB.</p>',
    upvotes: 6,
  },
  {
    by: AYLIN,
    hoursAgo: 530,
    text: '<p>Merksatz aus unserer AG: Rücktritt <em>ohne</em> Vertretenmüssen, Schadensersatz nur <em>mit</em>.</p>',
    upvotes: 8,
  },
  {
    by: TOBIAS,
    hoursAgo: 620,
    text: '<p>Kann ich neben dem Rücktritt noch Schadensersatz statt der Leistung verlangen?</p>',
    replies: [
      { by: LENA, hoursAgo: 618, text: '<p>Ja, das stellt § 325 BGB ausdrücklich klar.</p>', upvotes: 2 },
    ],
  },
  {
    by: SOPHIE,
    hoursAgo: 790,
    text: '<p>Die fünf Prozent beim unerheblichen Mangel: Wovon eigentlich?</p>',
    replies: [
      {
        by: JONAS,
        hoursAgo: 786,
        text: '<p>Vom Kaufpreis. Ins Verhältnis zu ihm setzt du die Kosten, den Mangel zu beseitigen.</p>',
        upvotes: 1,
      },
    ],
  },
  {
    by: MIRIAM,
    hoursAgo: 935,
    text: '<p>Kleine Falle: Einen „Anspruch auf Rücktritt“ gibt es nicht. Den Rücktritt prüft ihr <em>im</em> Anspruch aus § 346 Abs. 1 BGB.</p>',
    upvotes: 5,
  },
];
