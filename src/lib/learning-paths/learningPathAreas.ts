/*
 * Turns listed learning paths, somebody's progress and the main categories into cards grouped by
 * area. Paths first get their progress joined on by id; grouping then indexes the library progress
 * once, sorts the paths, assigns them to areas and builds the cards. Picking the path to go on
 * with and wording the counts work on finished cards. Nothing here fetches data or keeps state
 * between calls.
 */
import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import {
  type LearningPathProgress,
  type ListedLearningPath,
  unitsOf,
} from '@veltrana/shared/learning-paths/records';
import { compareNumbersFirst } from '@veltrana/shared/library/mainCategory';
import type { MainCategory } from '@veltrana/shared/library/records';
import { groupBy } from '@veltrana/shared/planner/once';
import { pluralize } from '@veltrana/utils/pluralize';

import { type ContentProgress, countCompletedUnits, indexContentProgress } from './unitProgress';

export { pluralize as pluralizeCount };

/** Stands below a page's title where there is nothing to count yet. */
export const LEARNING_PATHS_CLAIM = 'Lektion für Lektion durch ein Rechtsgebiet';

export type LearningPathWithProgress = ListedLearningPath & {
  /** Finished tests, which are not the same as finished lessons. */
  completedUnitsCount: number;
  /**
   * Left out, rather than set to undefined, when nothing is recorded for the path.
   */
  progress?: LearningPathProgress;
};

export type LearningPathStatus = 'completed' | 'in-progress' | 'not-started';

/** What cards, sidebar and pages show of a path. */
export type LearningPathCardData = {
  id: string;
  title: string;
  description: string;
  status: LearningPathStatus;
  comingSoon: boolean;
  completedUnitsCount: number;
  unitsCount: number;
};

/** The paths of a main category, or those that belong to none. */
export type LearningPathArea = { id: string; title: string; paths: LearningPathCardData[] };

export const OTHER_LEARNING_PATHS_GROUP_ID = 'weitere';
const UNTITLED = 'Ohne Titel';

export function joinLearningPathProgress(
  paths: readonly ListedLearningPath[],
  progressById: Readonly<Record<string, LearningPathProgress>> = {},
) {
  return paths.map((path): LearningPathWithProgress => {
    const progress = path.id ? progressById[path.id] : undefined;
    // A completion whose `completedAt` is null stands for a test that was merely begun, so of two
    // entries with one null date this counts 1.
    const finishedTests = progress?.unitCompletions.filter(({ completedAt }) => completedAt) ?? [];
    return { ...path, completedUnitsCount: finishedTests.length, ...(progress && { progress }) };
  });
}

export function groupLearningPathsByArea(
  paths: readonly LearningPathWithProgress[],
  mainCategories: readonly MainCategory[],
  contentProgress: ContentProgress,
): LearningPathArea[] {
  // Built once for the whole call, because every card looks things up in the same lists.
  const contents = indexContentProgress(contentProgress);
  const categoryIds = new Set(mainCategories.flatMap(({ id }) => id || []));
  const groups = groupBy(
    paths.filter(({ id }) => id).toSorted((a, b) => compareNumbersFirst(a.sorting, b.sorting)),
    ({ mainCategoryField }) => {
      // Just the first category of a path counts. An id that is not among the given categories
      // falls back to the rest group; otherwise the path would vanish, since the areas are built
      // from known titles.
      const id = mainCategoryField?.[0]?.id;
      return id && categoryIds.has(id) ? id : OTHER_LEARNING_PATHS_GROUP_ID;
    },
  );

  // A Map keeps its insertion order, so this also sets the order of the areas: the categories as
  // given, then the rest group.
  const titles = new Map(
    mainCategories.flatMap(({ id, mainCategory }) => (id ? [[id, mainCategory || UNTITLED] as const] : [])),
  );
  titles.set(OTHER_LEARNING_PATHS_GROUP_ID, 'Weitere Lernpfade');
  return [...titles].flatMap(([id, title]) => {
    const ownPaths = groups.get(id);
    // An area without paths is left out instead of showing up empty.
    return ownPaths ? [{ id, title, paths: ownPaths.map((path) => toCard(path, contents)) }] : [];
  });
}

function toCard(
  path: LearningPathWithProgress,
  contents: ReturnType<typeof indexContentProgress>,
): LearningPathCardData {
  const units = unitsOf(path);
  // Counts finished lessons, unlike the field of the same name on the incoming path, which counts
  // finished tests.
  const completedUnitsCount = countCompletedUnits(contents, units, path.progress);
  const isStarted = (path.progress?.progress.progressState ?? 'not-started') !== 'not-started';
  // Finished lessons outweigh the stored state: 3 of 3 is 'completed' even if the path was never
  // marked as started, while 1 of 3 follows the stored state. The length check keeps a path
  // without lessons, 0 of 0, from being completed.
  return {
    id: path.id ?? '',
    title: path.title || UNTITLED,
    description: richTextToPlainText(path.description?.json),
    status:
      units.length > 0 && completedUnitsCount === units.length
        ? 'completed'
        : isStarted
          ? 'in-progress'
          : 'not-started',
    comingSoon: path.comingSoon === true,
    completedUnitsCount,
    unitsCount: units.length,
  };
}

export function richTextToPlainText(document: CaisyRichTextNode | null | undefined) {
  // The space after a node with content keeps neighbouring paragraphs apart: "A" and "B" become "A
  // B" plus spare spaces, which the caller below collapses and trims.
  const textOf = (node: CaisyRichTextNode | null | undefined): string =>
    `${node?.text ?? ''}${node?.content ? `${node.content.map(textOf).join('')} ` : ''}`;
  return textOf(document).replaceAll(/\s+/g, ' ').trim();
}

/** The one to go on with, else one to begin. */
export function pickContinueLearningPath(paths: readonly LearningPathCardData[]) {
  const available = paths.filter(({ comingSoon }) => !comingSoon);
  // The first match in the given order wins. Undefined comes back when each available path is
  // completed or none is available.
  return (
    available.find(({ status }) => status === 'in-progress') ??
    available.find(({ status }) => status === 'not-started')
  );
}

export function formatLessonsCompletedSummary(paths: readonly LearningPathCardData[]) {
  const available = paths.filter(({ comingSoon }) => !comingSoon);
  const sum = (key: 'completedUnitsCount' | 'unitsCount') =>
    available.reduce((total, path) => total + path[key], 0);
  return `${sum('completedUnitsCount')} von ${sum('unitsCount')} Lektionen abgeschlossen`;
}

/** The line of facts above a choice of paths. */
export function summarizeLearningPaths(paths: readonly LearningPathCardData[]) {
  return `${pluralize(paths.length, 'Lernpfad', 'Lernpfade')} · ${formatLessonsCompletedSummary(paths)}`;
}
