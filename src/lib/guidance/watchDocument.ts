type Watcher = { attributes: readonly string[]; onChange: () => void };

const watchers = new Set<Watcher>();
const observer = new MutationObserver(noteChanges);
let frame: number | undefined;

/**
 * Calls back when nodes come or go anywhere on the page, or one of the attributes changes: once a frame, however much
 * happens in it. All watchers share one observer. What people write in an editor is no change.
 */
export function watchDocument(attributes: readonly string[], onChange: () => void) {
  const watcher = { attributes, onChange };
  watchers.add(watcher);
  observe();
  return () => {
    watchers.delete(watcher);
    observe();
  };
}

function observe() {
  observer.disconnect();
  if (watchers.size === 0) return;
  const attributeFilter = [...new Set([...watchers].flatMap(({ attributes }) => attributes))];
  observer.observe(document.body, { attributeFilter, childList: true, subtree: true });
}

function noteChanges(changes: MutationRecord[]) {
  if (frame !== undefined || changes.every(isInEditor)) return;
  frame = requestAnimationFrame(() => {
    frame = undefined;
    [...watchers].forEach((watcher) => watchers.has(watcher) && watcher.onChange());
  });
}

function isInEditor({ target }: MutationRecord) {
  const element = target instanceof Element ? target : target.parentElement;
  return Boolean(element?.closest('[contenteditable]:not([contenteditable="false"])'));
}
