/*
 * Turns learning paths into options that can be added to a goal as a package. Building goes from
 * path to lesson to content, with facts looked up in a map of library items and defaults for cases
 * and articles it doesn't hold. An option can then be searched, reduced to the contents a goal
 * still lacks, and made into a draft with the items the caller passes in. An option's effort
 * counts a shared content once, while a choice's effort is that of its own lesson.
 */
import {
  type LearningPathContentPiece,
  type ListedLearningPath,
  type ListedLearningPathUnit,
  unitsOf,
} from '@veltrana/shared/learning-paths/records';
import { sumMinutes } from '@veltrana/shared/planner/formats';
import type { ContentItem, LernpaketDraft } from '@veltrana/shared/planner/records';
import { compareNumbered } from '@veltrana/utils/germanOrder';

import {
  type ContentPickerItem,
  DEFAULT_CASE_MINUTES,
  DEFAULT_READING_MINUTES,
  dedupeByContentId,
} from './pickerItems';

/** A learning path that can become a package. */
export type LearningPathOption = {
  id: string;
  title: string;
  mainCategory: string;
  /**
   * Position in CATEGORY_ORDER, or 3 for a category that is absent or not in it, so such paths
   * sort last.
   */
  categoryIndex: number;
  sorting: number;
  lessons: LessonOption[];
} & Effort;

export type LessonOption = {
  id: string;
  label: string; // "Lektion 1"
  title: string | null; // only if it says more than the label
  items: ContentItem[];
};

/** What some contents ask for. */
export type Effort = { count: number; minutes: number; estimated: boolean };

const CATEGORY_ORDER = ['zivilrecht', 'oeffentlichesrecht', 'strafrecht'];
const TEST_MINUTES = 20;

export function buildLearningPathOptions(
  paths: readonly ListedLearningPath[],
  contentById: ReadonlyMap<string, ContentPickerItem>,
): LearningPathOption[] {
  // flatMap drops a path without an id or still to come, and its fresh array lets sort work
  // without touching the caller's list.
  return paths
    .flatMap((path) => (path.id && !path.comingSoon ? toOption(path, path.id, contentById) : []))
    .sort(
      (a, b) =>
        a.categoryIndex - b.categoryIndex || a.sorting - b.sorting || compareNumbered(a.title, b.title),
    );
}

function toOption(
  path: ListedLearningPath,
  id: string,
  contentById: ReadonlyMap<string, ContentPickerItem>,
): LearningPathOption {
  const { mainCategoryField, sorting, title } = path;
  const category = mainCategoryField?.[0];
  const categoryIndex = CATEGORY_ORDER.indexOf(category?.slug ?? '');
  const lessons = unitsOf(path).map((unit, index) => toLesson(unit, index, id, contentById));
  // sorting falls back to a finite number because buildLearningPathOptions subtracts: two
  // infinities would give NaN, while two equal fallbacks give 0 and leave the order to the titles.
  return {
    id,
    title: title ?? '',
    mainCategory: category?.mainCategory || 'Weitere Lernpfade',
    categoryIndex: categoryIndex === -1 ? CATEGORY_ORDER.length : categoryIndex,
    sorting: sorting ?? Number.MAX_SAFE_INTEGER,
    lessons,
    ...effortOf(dedupeByContentId(lessons.flatMap(({ items }) => items))),
  };
}

function toLesson(
  { caseLearningTests, contentPieces, id, title: ownTitle }: ListedLearningPathUnit,
  index: number,
  pathId: string,
  contentById: ReadonlyMap<string, ContentPickerItem>,
): LessonOption {
  const label = `Lektion ${index + 1}`;
  const trimmed = ownTitle?.trim();
  // The comparison depends on the position: 'Lektion 1' becomes null on the first unit but stays a
  // title on the second.
  const title = trimmed && trimmed !== label ? trimmed : null;
  const lesson = { index, title: title ?? label };

  const items = (contentPieces ?? []).flatMap((piece): ContentItem[] => {
    const content = piece?.id ? contentFacts(piece.__typename, contentById.get(piece.id)) : null;
    return piece?.id && content ? [{ contentId: piece.id, lesson, ...content }] : [];
  });
  // At most one test joins a lesson: the first with an id, placed after the contents.
  const testId = caseLearningTests?.find((test) => test?.id)?.id;
  if (testId) {
    const test = { kind: 'test', title: `Testfragen ${lesson.title}`, minutes: TEST_MINUTES } as const;
    items.push({ contentId: testId, lesson, estimated: true, ...test });
  }
  // chooseLessons finds deselected lessons by this id, so the fallback has to differ between the
  // lessons of a path, which the index ensures.
  return { id: id ?? `${pathId}-${index}`, label, title, items };
}

/** Null for what the plan has no kind for. */
function contentFacts(
  typename: LearningPathContentPiece['__typename'],
  known: ContentPickerItem | undefined,
): Omit<ContentItem, 'contentId' | 'lesson'> | null {
  // With no known item, estimated becomes true and the rest undefined, so a case or an article
  // falls back to its own defaults below.
  const { estimated = true, minutes, title } = known ?? {};
  switch (typename) {
    case 'Article':
      return {
        kind: 'article',
        estimated,
        minutes: minutes ?? DEFAULT_READING_MINUTES,
        title: title ?? 'Artikel',
      };
    case 'Case':
      return { kind: 'case', estimated, minutes: minutes ?? DEFAULT_CASE_MINUTES, title: title ?? 'Fall' };
    case 'RecentRulingCase':
      // Only the library's lists tell current law from the Methodenschule.
      return known ? { kind: known.kind, estimated, minutes: known.minutes, title: known.title } : null;
    default:
      typename satisfies never;
      return null;
  }
}

/** Those in which every word occurs. The numbers of lessons are no words. */
export function filterLearningPaths(paths: readonly LearningPathOption[], search: string) {
  const words = search.trim().toLocaleLowerCase('de').split(/\s+/).filter(Boolean);
  if (words.length === 0) return paths;
  return paths.filter(({ lessons, mainCategory, title }) => {
    // The empty array makes flatMap skip a lesson without a title of its own, which keeps its
    // label out of the searched text.
    const titles = lessons.flatMap((lesson) => lesson.title ?? []);
    const text = [title, mainCategory, ...titles].join(' ').toLocaleLowerCase('de');
    return words.every((word) => text.includes(word));
  });
}

export type LessonChoice = Effort & {
  lesson: LessonOption;
  state: 'deselected' | 'empty' | 'inGoal' | 'selected';
};

/** What a path adds to a goal that holds some of its contents, without the lessons that somebody doesn't need. */
export function chooseLessons(
  { lessons }: LearningPathOption,
  existing: ReadonlySet<string>,
  deselectedLessons: ReadonlySet<string>,
) {
  // A copy, since contents of selected lessons are added to it below and the caller's set must
  // stay as it is.
  const taken = new Set(existing);
  const items: ContentItem[] = [];
  // Lessons have to run in order: a selected one claims its contents in taken, and later ones then
  // leave them out.
  const choices = lessons.map((lesson): LessonChoice => {
    const open = lesson.items.filter(({ contentId }) => !existing.has(contentId));
    // Comes before the check for deselection, so a lesson that the goal holds completely reports
    // inGoal either way.
    if (open.length === 0) {
      return { lesson, state: lesson.items.length > 0 ? 'inGoal' : 'empty', ...effortOf(lesson.items) };
    }
    if (deselectedLessons.has(lesson.id)) return { lesson, state: 'deselected', ...effortOf(open) };

    // Duplicates inside the lesson go first, because taken is filled only afterwards. If earlier
    // lessons took all open contents, the state is still selected, with a count of 0.
    const added = dedupeByContentId(open).filter(({ contentId }) => !taken.has(contentId));
    for (const { contentId } of added) taken.add(contentId);
    items.push(...added);
    return { lesson, state: 'selected', ...effortOf(added) };
  });

  // Counts distinct contents over the whole path, deselected lessons included.
  const ids = new Set(lessons.flatMap((lesson) => lesson.items.map(({ contentId }) => contentId)));
  const existingCount = [...ids].filter((id) => existing.has(id)).length;
  return { choices, items, existingCount };
}

export function toLernpfadDraft({ id, title }: LearningPathOption, items: ContentItem[]): LernpaketDraft {
  return { art: 'lernpfad', name: `Lernpfad ${title}`, lernpfad: { learningPathId: id, title }, items };
}

function effortOf(items: readonly ContentItem[]): Effort {
  // One estimated item is enough to make the whole sum an estimate.
  return {
    count: items.length,
    minutes: sumMinutes(items),
    estimated: items.some(({ estimated }) => estimated),
  };
}
