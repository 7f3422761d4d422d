export const LERNPLANER_MAIN_ID = 'lernplaner-main';

/** How long a row may take to leave its list: as long as a write at the most. */
const WATCH_MS = 10_000;

type FindTarget = () => Element | null | undefined;
let findReturnTarget: FindTarget | undefined;

/** Names what gets the focus when the dialog or task sheet that opens next has closed. It is sought only then. */
export function setFocusReturnTarget(find: FindTarget | undefined) {
  findReturnTarget = find;
}

export function takeFocusReturnTarget() {
  const taken = findReturnTarget;
  findReturnTarget = undefined;
  return taken;
}

/** Whether the page has a main region that could take the focus. */
export function focusLernplanerMain(): boolean {
  const main = document.getElementById(LERNPLANER_MAIN_ID);
  main?.focus({ preventScroll: true });
  return main !== null;
}

export function isFocusLost(): boolean {
  return document.activeElement === null || document.activeElement === document.body;
}

/** Calls `onLost` if the element leaves the page and takes the focus with it. */
export function watchRemoval(element: Element, onLost: () => void) {
  const dialog = element.closest('[role=dialog]'); // holds the focus of what leaves it
  const stop = observePage(() => {
    if (element.isConnected) return;
    stop();
    clearTimeout(timer);
    if (isFocusLost() || document.activeElement === dialog) onLost();
  });
  const timer = setTimeout(stop, WATCH_MS);
}

/**
 * For an element that moves to another place, where it is drawn anew: `next` finds it there. While the write is
 * pending the place may change once more.
 */
export function restoreFocusAfterRemoval(
  element: Element | null | undefined,
  next?: () => HTMLElement | null | undefined,
  pending?: Promise<unknown>,
) {
  if (!element) return;
  const restore = () => {
    const successor = next?.();
    if (successor?.isConnected) successor.focus();
    else if (isFocusLost()) focusLernplanerMain();
  };

  watchRemoval(element, restore);
  stopFollowing(); // whoever pressed last knows where they are
  if (!pending) return;
  const stop = observePage(() => isFocusLost() && restore());
  stopFollowing = stop;
  pending.then(stop, stop);
}

let stopFollowing = () => {};

/** Called by a control of a row right before what removes the row: the focus then goes to a neighbour. */
export function keepTaskListFocus(element: Element, removedId: string) {
  const row = element.closest('[data-task-row]');
  const findNeighbour = neighbourInList(element, removedId);
  if (!row || !findNeighbour) return;
  watchRemoval(row, () => {
    const neighbour = findNeighbour();
    if (neighbour) neighbour.focus({ preventScroll: neighbour.matches('[data-task-list]') });
    else if (isFocusLost()) focusLernplanerMain();
  });
}

/**
 * Asked while a row is there, it finds later what has taken the row's place. Lists are marked by `data-task-list` and
 * can take the focus themselves, rows hold their task's id in `data-task-row`.
 */
export function neighbourInList(element: Element, removedId: string) {
  const list = element.closest('[data-task-row]')?.closest<HTMLElement>('[data-task-list]');
  if (!list) return undefined;
  const ids = [...rowsOf(list).keys()];
  return () => {
    if (!list.isConnected) return null;
    const rows = rowsOf(list);
    const nextId = nextRemainingId(ids, removedId, new Set(rows.keys()));
    return (nextId !== undefined && controlOf(rows.get(nextId)!)) || list;
  };
}

/** The id that takes the place of a removed one: the next one that is left, else the one before. */
export function nextRemainingId(
  ids: readonly string[],
  removedId: string,
  present: ReadonlySet<string>,
): string | undefined {
  const index = ids.indexOf(removedId);
  if (index === -1) return undefined;
  const isLeft = (id: string) => id !== removedId && present.has(id);
  return ids.slice(index + 1).find(isLeft) ?? ids.slice(0, index).findLast(isLeft);
}

function rowsOf(list: Element) {
  const rows = [...list.querySelectorAll<HTMLElement>('[data-task-row]')];
  return new Map(rows.map((row) => [row.dataset.taskRow!, row]));
}

function controlOf(row: Element) {
  return (
    row.querySelector<HTMLElement>('[role=checkbox]:not(:disabled)') ??
    row.querySelector<HTMLElement>('button:not(:disabled)')
  );
}

function observePage(onChange: () => void) {
  const observer = new MutationObserver(onChange);
  observer.observe(document.body, { childList: true, subtree: true });
  return () => observer.disconnect();
}
