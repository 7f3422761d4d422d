import { onForgetUnsavedText, USER_STORAGE_KEYS } from '@/lib/userData';
import { browserStorage } from '@/lib/webStorage';

const KEPT_MS = 60 * 60 * 1000;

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
    const key = keyOf(call);
    return (sentHere.get(key) ?? read(key))?.requestId;
  },

  begin(area: string, call: string, requestId: string) {
    const key = keyOf(call);
    const write = { area, at: Date.now(), requestId };
    sentHere.set(key, write);
    browserStorage.setItem(key, JSON.stringify(write));
  },

  /** Whoever has gone on since, and then says the same again, means another one. */
  settle(area: string, call: string) {
    const outdated = [...sentHere].flatMap(([key, write]) => (write.area === area ? [key] : []));
    for (const key of [...outdated, keyOf(call)]) {
      sentHere.delete(key);
      browserStorage.removeItem(key);
    }
  },
};

function read(key: string): Unanswered | undefined {
  try {
    const write = JSON.parse(browserStorage.getItem(key) ?? 'null') as Unanswered | null;
    return write && write.at > Date.now() - KEPT_MS ? write : undefined;
  } catch {
    return undefined; // cut off, or not ours
  }
}

/** Each has a key of its own: windows learn late what others have stored. */
const keyOf = (call: string) => `${USER_STORAGE_KEYS.unansweredWrites}:${fingerprint(call)}`;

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
