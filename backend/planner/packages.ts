import { draftToTasks, isPlatformLernpaket } from '@veltrana/shared/planner/drafts';
import { setPackageSelected } from '@veltrana/shared/planner/planPatches';
import type { Aufgabe, Lernpaket, LernpaketDraft, LernplanerData } from '@veltrana/shared/planner/records';
import { tasksAt } from '@veltrana/shared/planner/taskPatches';

import { nextOrder, taskFrom } from './tasks';

/** Adds a draft's tasks as its preview showed them, in a package unless it is a single event. */
export function addDraft(
  plan: LernplanerData,
  lernzielId: string,
  draft: LernpaketDraft,
  lernpaketId: string,
): LernplanerData {
  const { timeZone } = plan.einstellungen;
  if (draft.art === 'einzelaufgabe') {
    const place = { lernzielId, lernpaketId: null };
    const order = nextOrder(tasksAt(plan, place));
    const tasks = draftToTasks(draft).map((preview) => taskFrom(preview, { ...place, order }, timeZone));
    return { ...plan, aufgaben: [...plan.aufgaben, ...tasks] };
  }

  const lernpaket: Lernpaket = {
    id: lernpaketId,
    lernzielId,
    name: draft.name,
    art: draft.art,
    order: nextOrder(plan.lernpakete.filter((sibling) => sibling.lernzielId === lernzielId)),
    deselected: false,
    note: 'note' in draft ? draft.note.trim() : '',
    lernpfad: 'lernpfad' in draft ? draft.lernpfad : null,
    material: 'material' in draft ? draft.material : null,
  };
  const tasks = draftToTasks(draft).map((preview, order) =>
    taskFrom(preview, { lernzielId, lernpaketId, order }, timeZone),
  );
  return {
    ...plan,
    lernpakete: [...plan.lernpakete, lernpaket],
    aufgaben: [...plan.aufgaben, ...tasks],
  };
}

/** The skipped package that a draft would only repeat: of the same learning path, or with the same contents. */
export function findSkippedTwin(plan: LernplanerData, lernzielId: string, draft: LernpaketDraft) {
  const skipped = plan.lernpakete.filter(
    (sibling) => sibling.lernzielId === lernzielId && sibling.deselected,
  );
  if (draft.art === 'lernpfad') {
    const { learningPathId } = draft.lernpfad;
    return skipped.find(({ lernpfad }) => lernpfad?.learningPathId === learningPathId);
  }
  if (!isPlatformLernpaket(draft)) return undefined;

  const wanted = keyOf(draft.items);
  return skipped.find(
    ({ art, id }) =>
      art === draft.art && keyOf(plan.aufgaben.filter(({ lernpaketId }) => lernpaketId === id)) === wanted,
  );
}

function keyOf(items: readonly { contentId: string | null }[]) {
  return items
    .flatMap(({ contentId }) => contentId ?? [])
    .sort()
    .join();
}

/** A skipped package comes back. Lessons that were left out the first time join it at their place in the path. */
export function resumePackage(plan: LernplanerData, { id, lernzielId }: Lernpaket, draft: LernpaketDraft) {
  const tasks = plan.aufgaben.filter(({ lernpaketId }) => lernpaketId === id);
  const known = new Set(tasks.map(({ contentId }) => contentId));
  const place = { lernzielId, lernpaketId: id, order: nextOrder(tasks) };
  const added = draftToTasks(draft)
    .filter(({ contentId }) => !known.has(contentId))
    .map((preview) => taskFrom(preview, place, plan.einstellungen.timeZone));

  const resumed = setPackageSelected(plan, id, true);
  if (added.length === 0) return resumed;
  const inOrder = [...tasks, ...added].sort((a, b) => lessonOf(a) - lessonOf(b) || a.order - b.order);
  const orders = new Map(inOrder.map((task, order) => [task, order]));
  return {
    ...resumed,
    aufgaben: [...plan.aufgaben, ...added].map((task) => {
      const order = orders.get(task);
      return order === undefined ? task : { ...task, order };
    }),
  };
}

function lessonOf({ lesson }: Aufgabe) {
  return lesson?.index ?? 0;
}
