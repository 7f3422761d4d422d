/*
 * Works out what the page of one path shows. The figures of each lesson come from `unitProgress`;
 * this code adds the sequence, in which the first uncompleted lesson is open and later ones wait
 * unless opened early. The resulting units, open lesson id and start flag are what the next step
 * and the progress segments are derived from. Formatting a title stands apart and needs none of
 * this.
 */
import {
  type LearningPath,
  type LearningPathProgress,
  unitsOf,
} from '@veltrana/shared/learning-paths/records';

import {
  computeLearningPathUnitsProgress,
  type ContentPieceWithProgress,
  type ContentProgress,
  type LearningPathUnitProgress,
} from './unitProgress';

/** A lesson on the page of its path. */
export type LearningPathPageUnit = LearningPathUnitProgress & {
  /**
   * 'upcoming' is a closed lesson: not completed, not the current one and not opened early.
   */
  progressState: 'completed' | 'in-progress' | 'not-started' | 'upcoming';
  isEarlyStarted: boolean;
  /**
   * True exactly for the 'upcoming' lessons.
   */
  canStartEarly: boolean;
};

export type LearningPathPageProgress = LearningPath & {
  units: LearningPathPageUnit[];
  /** The first lesson that isn't completed: the path goes on there. */
  currentOpenSequentialUnitId?: string;
  completedUnitsCount: number;
  isCompleted: boolean;
  wasStarted: boolean;
};

export function computeLearningPathPageProgress(
  learningPath: LearningPath,
  learningPathProgress: LearningPathProgress | undefined,
  contents: ContentProgress,
): LearningPathPageProgress {
  const allUnits = unitsOf(learningPath);
  const unitsProgress = computeLearningPathUnitsProgress({ ...contents, allUnits, learningPathProgress });
  // With lessons 1 and 3 completed this is lesson 2. It is compared by identity below, so it is
  // recognised even without an id.
  const current = unitsProgress.find(({ isCompleted }) => !isCompleted);
  const earlyStarts = new Set(
    learningPathProgress?.unitEarlyStarts.map(({ learningPathUnitId }) => learningPathUnitId),
  );

  const units = unitsProgress.map((unit): LearningPathPageUnit => {
    const isEarlyStarted = earlyStarts.has(unit.id ?? '');
    const isOpen = unit === current || isEarlyStarted;
    const stateOfOpen = unit.hasAnyInProgressOrCompletedContent ? 'in-progress' : 'not-started';
    // Say lesson 1 is completed, 2 partly read, 3 untouched and 4 opened early but untouched: that
    // gives 'completed', 'in-progress', 'upcoming', 'not-started'.
    return {
      ...unit,
      progressState: unit.isCompleted ? 'completed' : isOpen ? stateOfOpen : 'upcoming',
      isEarlyStarted,
      canStartEarly: !unit.isCompleted && !isOpen,
    };
  });

  // A path without lessons has no current one either, so `isCompleted` checks the length as well.
  return {
    ...learningPath,
    units,
    currentOpenSequentialUnitId: current?.id ?? undefined,
    completedUnitsCount: units.filter(({ isCompleted }) => isCompleted).length,
    isCompleted: units.length > 0 && !current,
    wasStarted: (learningPathProgress?.progress.progressState ?? 'not-started') !== 'not-started',
  };
}

type StepOfUnit = { number: number; unit: LearningPathPageUnit };

export type LearningPathNextStep =
  | (StepOfUnit & { kind: 'piece'; piece: ContentPieceWithProgress })
  | (StepOfUnit & { kind: 'start' | 'test' })
  | { kind: 'done' };

/** The one thing to do next. Lessons that were opened early wait for their turn. */
export function getNextLearningStep(
  units: readonly LearningPathPageUnit[],
  currentOpenSequentialUnitId: string | undefined,
  wasStarted: boolean,
): LearningPathNextStep | undefined {
  if (!wasStarted) return units[0] && { kind: 'start', number: 1, unit: units[0] };

  // The check for an id keeps a lesson without one from matching an undefined current id. No match
  // gives -1, and `units[-1]` is undefined.
  const index = units.findIndex(({ id }) => id && id === currentOpenSequentialUnitId);
  const unit = units[index];
  if (!unit) {
    const isDone = units.length > 0 && units.every(({ progressState }) => progressState === 'completed');
    return isDone ? { kind: 'done' } : undefined;
  }
  // Pieces without an id stay 'upcoming' for good, so without the id check the step would be stuck
  // on one.
  const piece = unit.contentPieces.find(({ id, progressState }) => id && progressState !== 'completed');
  const step = { number: index + 1, unit };
  // A lesson that is still open with no piece left to do has a test outstanding.
  return piece ? { ...step, kind: 'piece', piece } : { ...step, kind: 'test' };
}

/** How far each lesson is, from 0 to 1. */
export function progressSegments({
  units,
  wasStarted,
}: Pick<LearningPathPageProgress, 'units' | 'wasStarted'>) {
  return units.map(({ completedTasksCount, progressState, totalTasksCount }) => {
    // Before the start, and in a closed lesson, work already done in the library is not shown:
    // such segments stay at 0.
    if (!wasStarted || progressState === 'upcoming') return 0;
    if (progressState === 'completed') return 1;
    // Avoids 0 / 0, which would be NaN.
    return totalTasksCount === 0 ? 0 : completedTasksCount / totalTasksCount;
  });
}

/** Editors number some lessons; the page does so itself. Citations of a statute stay on one line. */
export function formatUnitTitle(title: string | null | undefined) {
  const trimmed = title?.trim() ?? '';
  const unnumbered = trimmed.replace(/\s*\(\s*lektion\s+\d+\s*\)$/i, '');
  // A title made up of the number alone would end up empty, so it is kept whole. Spaces change
  // just inside a citation; the rest of the title can still wrap.
  return (unnumbered || trimmed).replace(CITATION, (citation) => citation.replaceAll(/\s+/g, '\u00a0'));
}

// "§ 433 II BGB": the number, a Roman subsection and the law's abbreviation.
const CITATION = /§§?\s+\d+[a-z]?(?!\p{L})(?:\s*[IVX]+(?!\p{L}))?(?:\s*\p{Lu}\p{L}*\p{Lu}(?!\p{L}))?/gu;
