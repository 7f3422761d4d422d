/*
 * Computes how far somebody is in the lessons of a path, from two sources: the library lists for
 * the pieces, and the path's own completions for the tests. The lists are indexed first, and one
 * index can serve many paths. `figuresOf` does the counting both for the full lesson records and
 * for the bare number of completed lessons, so the two agree on when a lesson is completed.
 */
import type {
  CaseProgressEntry,
  CaseProgressState,
  RulingProgressEntry,
} from '@veltrana/shared/cases/progress';
import type {
  LearningPathContentPiece,
  LearningPathProgress,
  LearningPathUnit,
} from '@veltrana/shared/learning-paths/records';
import type { Case, RecentRulingCase } from '@veltrana/shared/library/records';

import {
  type ArticleWithReadState,
  firstByKey,
  toLibraryStatus,
  withReadState,
} from '@/lib/library/contentProgress';

/**
 * A piece has no 'not-started': one that nobody has touched is 'upcoming', whether or not its
 * lesson is open.
 */
export type ContentPieceProgressState = 'completed' | 'in-progress' | 'upcoming';
export type UnitTestProgressState = 'completed' | 'in-progress' | 'not-started' | 'upcoming';

export type ContentPieceWithProgress = (ArticleWithReadState | Case | RecentRulingCase) & {
  progressState: ContentPieceProgressState;
};

export type LearningPathUnitProgress = Omit<LearningPathUnit, 'caseLearningTests' | 'contentPieces'> & {
  /**
   * Null entries are gone, but pieces without an id are still listed, although they don't count as
   * tasks.
   */
  contentPieces: ContentPieceWithProgress[];
  caseLearningTests: Case[];
  /**
   * Pieces with an id, plus the tests, including those without an id.
   */
  totalTasksCount: number;
  completedTasksCount: number;
  hasAnyInProgressOrCompletedContent: boolean;
  isCompleted: boolean;
  /** Of each test by its id. */
  testStates: Record<string, UnitTestProgressState>;
  /**
   * The first unfinished test in the order of the lesson; null if none is left or there are none.
   */
  nextTestId: string | null;
  /** Of all tests together. */
  testProgressState: UnitTestProgressState;
};

/** What somebody did in the library. A list that hasn't arrived counts as empty. */
export type ContentProgress = {
  casesProgress?: readonly CaseProgressEntry[];
  recentRulingCasesProgress?: readonly RulingProgressEntry[];
  readArticles?: readonly string[];
  seenArticles?: readonly string[];
};

type UnitsProgressInput = ContentProgress & {
  allUnits: readonly LearningPathUnit[];
  learningPathProgress?: LearningPathProgress;
};

/** How far somebody is in each lesson of a path. */
export function computeLearningPathUnitsProgress({
  allUnits,
  learningPathProgress,
  ...contents
}: UnitsProgressInput) {
  return unitsProgressWith(indexContentProgress(contents), allUnits, learningPathProgress);
}

type ContentProgressIndex = ReturnType<typeof indexContentProgress>;

/** For many paths at once: the lists are long, and each path would search them again. */
export function indexContentProgress({
  casesProgress = [],
  readArticles = [],
  recentRulingCasesProgress = [],
  seenArticles = [],
}: ContentProgress) {
  return {
    cases: firstByKey(casesProgress, ({ caseId }) => caseId),
    rulings: firstByKey(recentRulingCasesProgress, ({ recentRulingCaseId }) => recentRulingCaseId),
    read: new Set(readArticles),
    seen: new Set(seenArticles),
  };
}

export function unitsProgressWith(
  contents: ContentProgressIndex,
  units: readonly LearningPathUnit[],
  progress?: LearningPathProgress,
) {
  const tests = sortTests(progress);
  // The raw lesson is spread first so that the lists without nulls replace its own.
  return units.map((unit): LearningPathUnitProgress => ({
    ...unit,
    ...figuresOf(unit, contents, tests),
    contentPieces: piecesOf(unit).map((piece) => withProgressState(piece, contents)),
    caseLearningTests: testsOf(unit),
  }));
}

/** For lists of paths, which show no contents. */
export function countCompletedUnits(
  contents: ContentProgressIndex,
  units: readonly LearningPathUnit[],
  progress?: LearningPathProgress,
) {
  const tests = sortTests(progress);
  return units.filter((unit) => figuresOf(unit, contents, tests).isCompleted).length;
}

function sortTests(progress: LearningPathProgress | undefined) {
  const begun = new Set<string>();
  const completed = new Set<string>();
  // An entry without a date means the test was begun but not finished.
  for (const { completedAt, learningPathUnitTestId } of progress?.unitCompletions ?? [])
    (completedAt ? completed : begun).add(learningPathUnitTestId);
  return { begun, completed };
}

function piecesOf({ contentPieces }: LearningPathUnit) {
  return (contentPieces ?? []).filter((piece) => piece !== null);
}

function testsOf({ caseLearningTests }: LearningPathUnit) {
  return (caseLearningTests ?? []).filter((test) => test !== null);
}

function figuresOf(
  unit: LearningPathUnit,
  contents: ContentProgressIndex,
  { begun, completed }: ReturnType<typeof sortTests>,
) {
  // A piece without an id can't be opened, so nobody has to work through it.
  const states = piecesOf(unit).flatMap((piece) => (piece.id ? stateOf(piece, contents) : []));
  const completedPiecesCount = states.filter((state) => state === 'completed').length;
  // Without pieces this is 0 === 0, so the test's turn comes straight away.
  const arePiecesDone = completedPiecesCount === states.length;

  const testsCount = testsOf(unit).length;
  const testIds = testsOf(unit).flatMap(({ id }) => id || []);
  const completedTestIds = testIds.filter((id) => completed.has(id));
  // Compares ids with ids, so a test without one keeps nobody from finishing: of two tests, one
  // without an id, the other completed, 1 === 1 holds. The count check keeps a lesson without
  // tests from having its tests 'completed'.
  const areTestsDone = testsCount > 0 && completedTestIds.length === testIds.length;
  // Needs a test that was begun; a finished one beside an untouched one is not enough.
  const isTestUnderWay = !areTestsDone && testIds.some((id) => begun.has(id));

  // The pieces give the starting value and the tests may override it. The two overrides exclude
  // each other, so a test begun before its turn is 'in-progress' even while pieces are open.
  let testProgressState: UnitTestProgressState = arePiecesDone ? 'not-started' : 'upcoming';
  if (areTestsDone) testProgressState = 'completed';
  if (isTestUnderWay) testProgressState = 'in-progress';

  function stateOfTest(id: string): UnitTestProgressState {
    if (completed.has(id)) return 'completed';
    if (begun.has(id)) return 'in-progress';
    // Reached by untouched tests. The joint state would be 'in-progress' when another test is
    // under way, which isn't true of this one; otherwise the joint state, 'not-started' or
    // 'upcoming', fits.
    return isTestUnderWay ? 'not-started' : testProgressState;
  }

  // Once the tests are done, the full `testsCount` is added so that the figures meet: one read
  // article and two tests, one without an id, give 3 of 3 instead of 2 of 3.
  return {
    totalTasksCount: states.length + testsCount,
    completedTasksCount: completedPiecesCount + (areTestsDone ? testsCount : completedTestIds.length),
    hasAnyInProgressOrCompletedContent: isTestUnderWay || states.some((state) => state !== 'upcoming'),
    isCompleted: arePiecesDone && (testsCount === 0 || areTestsDone),
    testStates: Object.fromEntries(testIds.map((id) => [id, stateOfTest(id)])),
    nextTestId: testIds.find((id) => !completed.has(id)) ?? null,
    testProgressState,
  };
}

function withProgressState(
  piece: LearningPathContentPiece,
  contents: ContentProgressIndex,
): ContentPieceWithProgress {
  const progressState = stateOf(piece, contents);
  // Articles also get their read and seen flags. Having seen one doesn't change its
  // `progressState`, which looks at the read ones alone.
  return piece.__typename === 'Article'
    ? { ...withReadState(piece, contents.read, contents.seen), progressState }
    : { ...piece, progressState };
}

function stateOf(
  { __typename, id }: LearningPathContentPiece,
  { cases, read, rulings }: ContentProgressIndex,
): ContentPieceProgressState {
  // Without an id there is nothing to look up. `figuresOf` leaves such pieces out beforehand, but
  // the list of pieces still needs a state for them.
  if (!id) return 'upcoming';
  switch (__typename) {
    case 'Case':
      return toPieceState(cases.get(id)?.progressState);
    case 'RecentRulingCase':
      return toPieceState(rulings.get(id)?.progressState);
    default:
      // Makes the compiler object if another kind of content is added, which would otherwise be
      // treated as an article here.
      __typename satisfies 'Article';
      // An article is read or it isn't; there is no state in between.
      return read.has(id) ? 'completed' : 'upcoming';
  }
}

/**
 * Translates the library's 'open' into 'upcoming' and passes other states on. A case or ruling
 * without an entry arrives as undefined.
 */
function toPieceState(progressState: CaseProgressState | undefined) {
  const status = toLibraryStatus(progressState);
  return status === 'open' ? 'upcoming' : status;
}
