import { contentId } from '../caisy/contentId';
import type { Database } from '../database';
import { createCards } from '../flashcards/cardWrites';
import { readLivingSets } from '../flashcards/sets';
import { createSet } from '../flashcards/setWrites';
import { storyId } from '../story';
import { findProfile } from '../users/profile';

/** What the platform chose for the first semester. */
const LEARNING_PATHS = ['bgb-at', 'zivilrecht-am-fall'];
const METHOD_SCHOOL_PATH = 'klausurtechnik';

export function selectionOf(db: Database, userId: string) {
  return {
    learningPathIds: LEARNING_PATHS.map((key) => contentId('learning-path', key)),
    methodSchoolPathId: contentId('learning-path', METHOD_SCHOOL_PATH),
    isComplete: isInFirstSemester(db, userId),
  };
}

/** The sets of the package that somebody has kept, in its order. */
export function readFirstSemesterSets(db: Database, userId: string) {
  const sets = readLivingSets(db, userId);
  const countCards = db
    .prepare<[string], number>(
      `select count(*) from flashcardInSet join flashcard on flashcard.id = flashcardId
       where setId = ? and deletedAt is null`,
    )
    .pluck();
  return SETS.flatMap(({ key }) => {
    const set = sets.find(({ id }) => id === storyId(userId, key));
    return set ? [{ id: set.id, name: set.name, cardCount: countCards.get(set.id)! }] : [];
  });
}

/** Cards to begin with. They are the student's own from then on, so they come only once. */
export function giveFirstSemesterSets(db: Database, userId: string) {
  const hasThem = db.prepare('select 1 from flashcardSet where id = ?').get(storyId(userId, SETS[0]!.key));
  if (hasThem || !isInFirstSemester(db, userId)) return;

  for (const { key, name, cards } of SETS) {
    const { id } = createSet(db, userId, { name }, { id: storyId(userId, key) });
    for (const [question, answer] of cards) {
      createCards(db, userId, {
        content: { type: 'standard', question: `<p>${question}</p>`, answer: `<p>${answer}</p>` },
        contentPieceId: null,
        contentPieceType: null,
        createdBy: { type: 'platform' },
        creationLocation: { type: 'flashcards' },
        setIds: [id],
      });
    }
  }
}

function isInFirstSemester(db: Database, userId: string) {
  return findProfile(db, userId).semester === 1;
}

const SETS = [
  {
    key: 'first-semester-civil',
    name: 'BGB Allgemeiner Teil',
    cards: [
      [
        'Woraus besteht eine Willenserklärung?',
        'Aus dem äußeren Erklärungstatbestand und dem inneren Willen: Handlungswille, Erklärungsbewusstsein und Geschäftswille.',
      ],
      [
        'Wie kommt ein Vertrag zustande?',
        'Durch zwei übereinstimmende, aufeinander bezogene Willenserklärungen: Angebot und Annahme, §§ 145 ff. BGB.',
      ],
      [
        'Was besagt das Trennungsprinzip?',
        'Verpflichtung und Verfügung sind zwei getrennte Rechtsgeschäfte.',
      ],
    ],
  },
  {
    key: 'first-semester-criminal',
    name: 'Strafrecht Allgemeiner Teil',
    cards: [
      ['In welchen drei Stufen prüfst du eine Straftat?', 'Tatbestand, Rechtswidrigkeit, Schuld.'],
      [
        'Was ist Vorsatz?',
        'Der Wille zur Verwirklichung eines Straftatbestands in Kenntnis aller seiner objektiven Merkmale.',
      ],
    ],
  },
  {
    key: 'first-semester-public',
    name: 'Grundrechte',
    cards: [
      [
        'In welchen drei Schritten prüfst du ein Freiheitsgrundrecht?',
        'Schutzbereich, Eingriff, verfassungsrechtliche Rechtfertigung.',
      ],
    ],
  },
] as const;
