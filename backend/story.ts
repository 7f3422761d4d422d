import { uuidFromKey } from '@veltrana/utils/uuid.utils';

import type { ForumRole } from './users/roles';

// The one story that all sample data tells: Lena learns for her exam, with friends, some weeks before it. Here stands
// what more than one area tells of it, and who is who; each area's `sample.ts` makes its rows from it. Times are counted
// from the first start, so that the story is never old; what lies ahead has days "in", what is past has them "ago".

export const SAMPLE_PASSWORD = 'lernen-mit-plan'; // of everybody below

// People go by their e-mail addresses; `sampleUserId` finds their accounts.
/** The student whose story it is, some weeks before the exam. */
export const LENA = 'lena.hoffmann@beispiel.de';
/** From Lena's study group. He told her about the platform, and moderates the forum. */
export const JONAS = 'jonas.weber@beispiel.de';
/** Has just registered; the onboarding is still to come. */
export const NEWCOMER = 'neu@beispiel.de';
/** The third in the study group. */
export const AYLIN = 'aylin.demir@beispiel.de';
export const PAUL = 'paul.krueger@beispiel.de';
export const MIRIAM = 'miriam.vogt@beispiel.de';
/** A lawyer from outside, whose answers carry her firm's name. */
export const LAWYER = 'henrike.sommer@beispiel.de';
/** Works for the platform, and may look into every university's forum. */
export const EDITOR = 'nora.feldmann@beispiel.de';
export const EMRE = 'emre.aksoy@beispiel.de';
export const CLARA = 'clara.neumann@beispiel.de';
export const TOBIAS = 'tobias.lindner@beispiel.de';
export const SOPHIE = 'sophie.berger@beispiel.de';
export const KIM = 'kim.hartwig@beispiel.de';

const MUENSTER = 'Westfälische Wilhelms-Universität Münster';

type Person = {
  email: string;
  handle: string;
  /** First and last name. Without one somebody has told nothing of themselves yet. */
  name?: readonly [firstName: string, lastName: string];
  gender: 'male' | 'female' | 'diverse' | null;
  semester?: number;
  university?: string;
  registeredDaysAgo: number;
  roles?: readonly ForumRole[];
  /** For whom somebody speaks. */
  authority?: { name: string; url: string };
};

/** Everybody with an account. The last five only write in the forum and under articles. */
export const PEOPLE: readonly Person[] = [
  {
    email: LENA,
    handle: 'lena-lernt',
    name: ['Lena', 'Hoffmann'],
    gender: 'female',
    semester: 8,
    university: MUENSTER,
    registeredDaysAgo: 340,
  },
  {
    email: JONAS,
    handle: 'jonas-weber',
    name: ['Jonas', 'Weber'],
    gender: 'male',
    semester: 9,
    university: MUENSTER,
    registeredDaysAgo: 600,
    roles: ['forumMod'],
  },
  { email: NEWCOMER, handle: 'neu-hier', gender: null, registeredDaysAgo: 0 },
  {
    email: AYLIN,
    handle: 'aylin-demir',
    name: ['Aylin', 'Demir'],
    gender: 'female',
    semester: 8,
    university: MUENSTER,
    registeredDaysAgo: 310,
  },
  {
    email: PAUL,
    handle: 'paul-k',
    name: ['Paul', 'Krüger'],
    gender: 'male',
    semester: 5,
    university: 'Albert-Ludwigs-Universität Freiburg',
    registeredDaysAgo: 220,
  },
  {
    email: MIRIAM,
    handle: 'miriam-vogt',
    name: ['Miriam', 'Vogt'],
    gender: 'female',
    semester: 6,
    university: 'Universität Leipzig',
    registeredDaysAgo: 410,
  },
  {
    email: LAWYER,
    handle: 'ra-sommer',
    name: ['Henrike', 'Sommer'],
    gender: 'female',
    registeredDaysAgo: 500,
    roles: ['forum-legal-authority'],
    authority: { name: 'Kanzlei Sommer & Partner', url: 'https://kanzlei-sommer.beispiel.de' },
  },
  {
    email: EDITOR,
    handle: 'nora-veltrana',
    name: ['Nora', 'Feldmann'],
    gender: 'female',
    registeredDaysAgo: 700,
    roles: ['forum-veltrana-authority'],
  },
  {
    email: EMRE,
    handle: 'emre-aksoy',
    name: ['Emre', 'Aksoy'],
    gender: 'male',
    semester: 4,
    university: MUENSTER,
    registeredDaysAgo: 150,
  },
  {
    email: CLARA,
    handle: 'clara-neumann',
    name: ['Clara', 'Neumann'],
    gender: 'female',
    semester: 2,
    university: MUENSTER,
    registeredDaysAgo: 90,
  },
  {
    email: TOBIAS,
    handle: 'tobi-l',
    name: ['Tobias', 'Lindner'],
    gender: 'male',
    semester: 7,
    university: 'Universität zu Köln',
    registeredDaysAgo: 260,
  },
  {
    email: SOPHIE,
    handle: 'sophie-berger',
    name: ['Sophie', 'Berger'],
    gender: 'female',
    semester: 3,
    university: 'Ruprecht-Karls-Universität Heidelberg',
    registeredDaysAgo: 120,
  },
  {
    email: KIM,
    handle: 'kim-hartwig',
    name: ['Kim', 'Hartwig'],
    gender: 'diverse',
    semester: 10,
    university: 'Universität Hamburg',
    registeredDaysAgo: 480,
  },
];

/** As others read it. */
export function nameOf(email: string) {
  const person = PEOPLE.find((candidate) => candidate.email === email);
  return person?.name?.join(' ') ?? person?.handle ?? email;
}

/**
 * The id of something in a student's own copy of the story, by its `key`: the sample student has one, and so has each
 * account that is to show the program. By it areas name each other's rows.
 */
export function storyId(userId: string, key: string) {
  return uuidFromKey(`story:${userId}:${key}`);
}

// ————— Learning —————

const WEEKS = 6;
const MINUTES = [35, 95, 0, 140, 70, 0, 115];

/** When she learned, today first. She rests on two of seven days, and has only just begun with today. */
export const LEARNING_DAYS = Array.from({ length: 7 * WEEKS }, (_, daysAgo) => ({
  daysAgo,
  minutes: daysAgo === 0 ? 5 : (MINUTES[daysAgo % 7] ?? 0),
})).filter(({ minutes }) => minutes > 0);

/** All that she has tried of the program's first steps; cards made by the AI are still to come. */
export const OPEN_FIRST_STEP = 'create-first-ai-flashcards';

// ————— Library: contents go by their keys, which `contentId` turns into ids —————

/** How far she is with the cases. The fourth, "kiosk", is untouched. */
export const CASE_PROGRESS = {
  wintergarten: 'completing-tests', // half of its games are played
  mahnwache: 'solving-case', // a solution is begun
  rennrad: 'completed', // two versions of a solution, and an assessment
} as const;

/** Half of "Schuldrecht AT", and all of "BGB AT". */
export const READ_ARTICLES = ['ruecktritt', 'stellvertretung', 'taeuschung', 'anspruchsgrundlagen'] as const;

/** Half done. */
export const BEGUN_RULING = 'reservierungsgebuehr';

/** What she saved for later, newest first. The last one has left the library since. */
export const BOOKMARKS = [
  { type: 'article', key: 'ruecktritt', daysAgo: 1 },
  { type: 'case', key: 'wintergarten', daysAgo: 3 },
  { type: 'ruling', key: 'datenraum', daysAgo: 8 },
  { type: 'article', key: 'hypothek', daysAgo: 15 },
  { type: 'article', key: 'verzug', daysAgo: 60 },
] as const;

/** The article under which people talk: a dozen comments within this time. */
export const DISCUSSED_ARTICLE = { key: 'ruecktritt', sinceDaysAgo: 40 };

// ————— Forum —————

export type Post = { key: string; by: string; hoursAgo: number; text: string };

/** Asked this morning or last night. She has not looked since, so answers and notifications wait. */
export const QUESTION = {
  key: 'question',
  title: 'Verdrängt § 816 BGB die Eingriffskondiktion?',
  text: '<p>Ein Nichtberechtigter veräußert mein Fahrrad wirksam an einen gutgläubigen Dritten. Prüfe ich dann nur § 816 Abs. 1 S. 1 BGB, oder daneben auch § 812 Abs. 1 S. 1 Alt. 2 BGB?</p>',
  mainCategory: 'Zivilrecht',
  legalArea: 'Schuldrecht BT',
  hoursAgo: 11,
  answers: [
    {
      key: 'answer-by-aylin',
      by: AYLIN,
      hoursAgo: 7,
      text: '<p>Nur § 816 Abs. 1 S. 1 BGB. Er regelt einen besonderen Fall der Eingriffskondiktion und geht dem allgemeinen Anspruch vor.</p>',
    },
    {
      key: 'answer-by-jonas',
      by: JONAS,
      hoursAgo: 2,
      text: '<p>Wie Aylin. Denk beim Umfang daran: Nach der Rechtsprechung ist der ganze Erlös herauszugeben, auch wenn er über dem Wert liegt.</p>',
    },
  ] satisfies Post[],
  upvotes: [{ by: AYLIN, hoursAgo: 7 }],
} as const;

/** Her answer to Paul's question, which was marked as correct. His question is there once, as `storyId(PAUL, key)`. */
export const ANSWER = {
  key: 'answer',
  question: {
    key: 'question-by-paul',
    by: PAUL,
    title: 'Haftet der Schuldner im Verzug auch für Zufall?',
    text: '<p>Die Sache geht beim Schuldner unter, während er mit der Leistung in Verzug ist, aber ohne sein Verschulden. Muss er trotzdem Schadensersatz leisten?</p>',
    mainCategory: 'Zivilrecht',
    legalArea: 'Schuldrecht AT',
    hoursAgo: 214,
  },
  text: '<p>Ja, nach § 287 S. 2 BGB. Er haftet nur dann nicht, wenn der Schaden auch bei rechtzeitiger Leistung eingetreten wäre.</p>',
  hoursAgo: 212,
  upvotes: [{ by: MIRIAM, hoursAgo: 190 }],
  replies: [
    {
      key: 'reply-by-paul',
      by: PAUL,
      hoursAgo: 53,
      text: '<p>Danke! Den zweiten Halbsatz hatte ich übersehen.</p>',
    },
  ] satisfies Post[],
  markedCorrect: { by: JONAS, hoursAgo: 50 },
} as const;

// ————— Planner —————

/** What she learns for, the exam first. */
export const GOALS = [
  {
    key: 'goal-exam',
    name: 'Klausur Zivilrecht',
    status: 'aktiv',
    startedDaysAgo: 28,
    inDays: 35,
    bufferDays: 7,
  },
  {
    key: 'goal-focus',
    name: 'Schwerpunkt Gesellschaftsrecht',
    status: 'aktiv',
    startedDaysAgo: 3,
    inDays: 150,
    bufferDays: 14,
  },
  {
    key: 'goal-paper',
    name: 'Hausarbeit Strafrecht',
    status: 'abgeschlossen',
    startedDaysAgo: 96,
    inDays: -45,
    bufferDays: 3,
    completedDaysAgo: 47,
  },
  {
    key: 'goal-moot-court',
    name: 'Moot Court',
    status: 'archiviert',
    startedDaysAgo: 130,
    inDays: -20,
    bufferDays: 0,
  },
] as const;

/** What she learns for the exam. */
export const EXAM_PACKAGES = {
  /** She knew the last two lessons before she planned. */
  lernpfad: {
    name: 'Lernpfad BGB AT',
    learningPath: 'bgb-at',
    title: 'BGB AT',
    lessons: [
      { title: 'Anspruchsaufbau', articles: ['anspruchsgrundlagen'], cases: [] },
      { title: 'Willenserklärung', articles: [], cases: ['weinversteigerung'] },
      { title: 'Stellvertretung', articles: ['stellvertretung'], cases: [] },
      { title: 'Anfechtung', articles: ['taeuschung'], cases: [] },
    ],
  },
  inhalte: {
    name: 'Schuldrecht in Fällen und Artikeln',
    cases: ['wintergarten', 'rennrad'],
    articles: ['ruecktritt', 'interessen', 'bauvertrag'],
  },
  material: {
    name: 'Skript Schuldrecht',
    amount: 30,
    unit: 'seiten',
    perTask: 5,
    minutesPerTask: 45,
  },
  aufgaben: {
    name: 'Probeklausuren',
    tasks: ['Probeklausur Schuldrecht', 'Probeklausur Sachenrecht', 'Probeklausuren nachbereiten'],
  },
} as const;

/** With Jonas and Aylin, every week. */
export const STUDY_GROUP = { name: 'AG Zivilrecht', isoWeekday: 2, from: '18:00', to: '19:30' };

export const APPOINTMENTS = [
  {
    name: 'Sprechstunde bei Professorin Seidel',
    inDays: 0,
    from: '14:00',
    to: '14:30',
    timeZone: 'Europe/Berlin',
  },
  {
    name: 'Online-Vortrag: Contract Law',
    inDays: 2,
    from: '10:00',
    to: '11:00',
    timeZone: 'America/New_York',
  },
] as const;

/** Outside of every goal. */
export const TO_DOS = ['Kommentar in die Bibliothek zurückbringen', 'Zulassung zur Klausur ausdrucken'];

export const STUDY_TIMES = {
  timeZone: 'Europe/Berlin',
  minutesPerIsoWeekday: { 1: 180, 2: 120, 3: 180, 4: 180, 6: 240 },
  /** A weekend away. */
  free: { reason: 'Besuch bei den Eltern', weekendInWeeks: 2 },
  /** Less time than usual. */
  shortDay: { inDays: 9, minutes: 45 },
} as const;

// ————— Flashcards —————

/** Her sets, each after the one it lies in. */
export const FLASHCARD_SETS = [
  { key: 'set-civil', name: 'Zivilrecht' },
  { key: 'set-obligations', name: 'Schuldrecht', in: 'set-civil', isStarred: true },
  { key: 'set-obligations-general', name: 'Schuldrecht AT', in: 'set-obligations' },
  { key: 'set-disturbances', name: 'Leistungsstörungen', in: 'set-obligations-general' },
  { key: 'set-withdrawal', name: 'Rücktritt', in: 'set-disturbances' },
  { key: 'set-withdrawal-reasons', name: 'Rücktrittsgründe', in: 'set-withdrawal' },
  { key: 'set-deadlines', name: 'Fristsetzung', in: 'set-withdrawal-reasons' }, // no set may lie deeper
  { key: 'set-property', name: 'Sachenrecht', in: 'set-civil' },
  { key: 'set-public', name: 'Öffentliches Recht' },
  { key: 'set-criminal', name: 'Definitionen Strafrecht', isStarred: true }, // from Jonas, by import
  { key: 'set-liability', name: 'Staatshaftungsrecht', isEmpty: true },
  { key: 'set-old', name: 'Zwischenprüfung', trashedDaysAgo: 12 },
] as const;

/** What came out of Jonas's package. */
export const CARD_IMPORT = {
  fileName: 'Definitionen Strafrecht.apkg',
  set: 'set-criminal',
  daysAgo: 33,
  cards: 12,
  skippedNotes: 3,
};

export const FLASHCARD_TAGS = ['Definition', 'Schema', 'Streitstand', 'Klausurrelevant', 'Nochmal ansehen'];

// ————— Personal space —————

/** Her material, each item after the folder it lies in. */
export const MATERIAL = [
  { key: 'folder-exam', type: 'folder', name: 'Examen', daysAgo: 120 },
  { key: 'folder-civil', type: 'folder', name: 'Zivilrecht', in: 'folder-exam', daysAgo: 120 },
  { key: 'folder-obligations', type: 'folder', name: 'Schuldrecht', in: 'folder-civil', daysAgo: 118 },
  {
    key: 'script',
    type: 'pdf',
    name: 'Skript Schuldrecht',
    pages: 30,
    in: 'folder-obligations',
    daysAgo: 30,
  },
  {
    key: 'notes-disputes',
    type: 'document',
    name: 'Streitstände zum Rücktritt',
    in: 'folder-obligations',
    daysAgo: 9,
  },
  {
    key: 'notes-group',
    type: 'document',
    name: 'Fragen für die AG',
    in: 'folder-obligations',
    daysAgo: 2,
  },
  {
    key: 'board',
    type: 'photo',
    name: 'Tafelbild Dreiecksverhältnis',
    in: 'folder-obligations',
    daysAgo: 6,
  },
  { key: 'link-case', type: 'case', content: 'wintergarten', in: 'folder-obligations', daysAgo: 3 },
  { key: 'link-withdrawal', type: 'article', content: 'ruecktritt', in: 'folder-obligations', daysAgo: 9 },
  { key: 'link-interests', type: 'article', content: 'interessen', in: 'folder-obligations', daysAgo: 9 },
  {
    key: 'folder-old-exams',
    type: 'folder',
    name: 'Altklausuren',
    in: 'folder-exam',
    files: 60,
    daysAgo: 75,
  },
  { key: 'folder-first-semester', type: 'folder', name: 'Erstes Semester', daysAgo: 330, trashedDaysAgo: 20 },
  {
    key: 'notes-first-semester',
    type: 'document',
    name: 'Mitschrift BGB AT',
    in: 'folder-first-semester',
    daysAgo: 330,
  },
] as const;
