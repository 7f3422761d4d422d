import { z } from 'zod';

import type {
  CaisyAsset,
  Case,
  ContentRichText,
  ListedArticle,
  ListedCase,
  ListedRuling,
  MainCategory,
} from '../library/records';

/*
 * A learning path leads through its lessons, the units. Each has contents of the library, and tests: cases of their own
 * whose texts hold the games. As everywhere, editors may leave out any field.
 */

export type LearningPath = {
  id?: string | null;
  title?: string | null;
  description?: ContentRichText | null;
  icon?: CaisyAsset | null;
  /** Announced, but not yet there. */
  comingSoon?: boolean | null;
  /** The place inside its main category. */
  sorting?: number | null;
  /** The first one counts. */
  mainCategoryField?: readonly (MainCategory | null)[] | null;
  /** `unitsOf` reads them. */
  allUnits?: readonly (LearningPathUnit | null)[] | null;
  /** As the CMS counts them: lessons, and what there is to do in them. */
  unitsCount?: number | null;
  totalTasks?: number | null;
};

export type LearningPathUnit = {
  id?: string | null;
  title?: string | null;
  contentPieces?: readonly (LearningPathContentPiece | null)[] | null;
  caseLearningTests?: readonly (Case | null)[] | null;
};

/** What lists tell of a path: its tests come without their games, and nothing is counted yet. */
export type ListedLearningPath = Omit<LearningPath, 'allUnits' | 'totalTasks' | 'unitsCount'> & {
  allUnits?: readonly (ListedLearningPathUnit | null)[] | null;
};
export type ListedLearningPathUnit = Omit<LearningPathUnit, 'caseLearningTests'> & {
  caseLearningTests?: readonly (ListedCase | null)[] | null;
};

/** A path's lessons, in order. Of one that was withdrawn, the CMS leaves an empty place. */
export function unitsOf<Unit>({ allUnits }: { allUnits?: readonly (Unit | null)[] | null }) {
  return allUnits?.filter((unit) => unit !== null) ?? [];
}

export type LearningPathContentPiece = ListedArticle | ListedCase | ListedRuling;

export const learningPathProgressSchema = z.object({
  learningPathId: z.string(),
  progressState: z.enum(['not-started', 'in-progress', 'completed']),
});
export type LearningPathStart = z.infer<typeof learningPathProgressSchema>;

/** What the platform keeps of somebody's way through a path. All else follows from the contents. */
export type LearningPathProgress = {
  progress: { progressState: string; updatedAt: Date };
  /** One for each test that was begun; without a time while it isn't finished. */
  unitCompletions: { learningPathUnitTestId: string; completedAt: Date | null }[];
  /** Lessons that were opened before their turn. */
  unitEarlyStarts: { learningPathUnitId: string; createdAt: Date }[];
};

export const unitTestSchema = z.object({ learningPathId: z.string(), learningPathUnitTestId: z.string() });
export type UnitTestReference = z.infer<typeof unitTestSchema>;

export const earlyStartSchema = z.object({
  learningPathId: z.string(),
  learningPathUnitId: z.string(),
  /** How far somebody was when they went ahead. */
  completedUnitsCountAtStart: z.number().int().min(0),
  currentOpenSequentialUnitIdAtStart: z.string(),
});
export type LearningPathEarlyStart = z.infer<typeof earlyStartSchema>;
