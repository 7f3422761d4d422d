import { onForgetUnsavedText, USER_STORAGE_KEYS } from '@/lib/userData';
import { webStorageAccessor } from '@/lib/webStorage';

const KEPT_MS = 60 * 60 * 1000;
const storage = webStorageAccessor(() => localStorage);

type Unanswered = { area: string; at: number; requestId: string };

/** What this window has sent: only its own person knows what came after. */
const sentHere = new Map<string, Unanswered>();
onForgetUnsavedText(() => sentHere.clear());

/**
 * The ids of adding writes that are under way or were never answered. They outlive the page, as the text does that
 * somebody will then send once more.
 */
export const unansweredWrites = {
  find(call: string) {
    const key = fingerprint(call);
    return (sentHere.get(key) ?? read()[key])?.requestId;
  },

  begin(area: string, call: string, requestId: string) {
    const key = fingerprint(call);
    sentHere.set(key, { area, at: Date.now(), requestId });
    write({ ...read(), [key]: sentHere.get(key)! });
  },

  /** Whoever has gone on since, and then says the same again, means another one. */
  settle(area: string, call: string) {
    const stored = read();
    const outdated = [...sentHere].flatMap(([key, one]) => (one.area === area ? [key] : []));
    for (const key of [...outdated, fingerprint(call)]) {
      sentHere.delete(key);
      delete stored[key];
    }
    write(stored);
  },
};

function read(): Record<string, Unanswered> {
  try {
    const stored = JSON.parse(storage.getItem(USER_STORAGE_KEYS.unansweredWrites) ?? '{}') as object;
    const oldest = Date.now() - KEPT_MS;
    return Object.fromEntries(
      Object.entries(stored).filter(([, { at }]: [string, Unanswered]) => at > oldest),
    );
  } catch {
    return {}; // cut off, or not ours
  }
}

function write(writes: Record<string, Unanswered>) {
  if (Object.keys(writes).length === 0) storage.removeItem(USER_STORAGE_KEYS.unansweredWrites);
  else storage.setItem(USER_STORAGE_KEYS.unansweredWrites, JSON.stringify(writes));
}

/** Short, as a card may hold pictures. Two texts with the same one are not to be feared within an hour. */
function fingerprint(text: string) {
  let [first, second] = [0x811c9dc5, 0x01000193];
  for (let index = 0; index < text.length; index++) {
    const code = text.charCodeAt(index);
    first = Math.imul(first ^ code, 0x01000193);
    second = Math.imul(second ^ code, 0x85ebca6b) ^ (second >>> 13);
  }
  return [text.length, first >>> 0, second >>> 0].join('-');
}
