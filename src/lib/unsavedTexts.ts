import { bufferedWebStorage } from './bufferedWebStorage';
import { onForgetUnsavedText, readTextWriter, USER_STORAGE_KEYS } from './userData';
import { webStorageAccessor } from './webStorage';

/**
 * What somebody has typed and not saved, by where it belongs. It is there after another screen and, in the same window,
 * after a reload: a new release or a sign-in by another service begins the page anew.
 */
export const unsavedTexts = {
  read: <Text>(place: string) => open().get(place) as Text | undefined,
  keep(place: string, text: unknown) {
    open().set(place, text);
    store();
  },
  drop(place: string) {
    if (open().delete(place)) store();
  },
};

const KEY = USER_STORAGE_KEYS.unsavedTexts;
const storage = bufferedWebStorage(webStorageAccessor(() => sessionStorage));
let texts: Map<string, unknown> | undefined;

onForgetUnsavedText(() => {
  texts = undefined;
  storage.removeItem(KEY);
});

/** Not before a screen asks: by then it is known who is signed in. */
function open() {
  texts ??= new Map(Object.entries(readStored()));
  return texts;
}

function store() {
  storage.setItem(KEY, JSON.stringify({ writer: readTextWriter(), texts: Object.fromEntries(open()) }));
}

function readStored(): object {
  try {
    const stored = JSON.parse(storage.getItem(KEY) ?? '{}') as { writer?: unknown; texts?: unknown };
    const isOwn = stored.writer === readTextWriter();
    return isOwn && typeof stored.texts === 'object' ? (stored.texts ?? {}) : {};
  } catch {
    return {}; // cut off, or not ours
  }
}
