import { onForgetUnsavedText, USER_STORAGE_KEYS } from '@/lib/userData';
import { browserStorage } from '@/lib/webStorage';

const KEPT_MS = 60 * 60 * 1000;

/** The procedure's path and its input. */
type Call = { procedure: string; input: string };
type SentCall = { procedure: string; place: string; requestId: string };

/** What this window has sent: only its own person knows what came after. */
const sentHere = new Map<string, SentCall>();
onForgetUnsavedText(() => sentHere.clear());

/**
 * The ids of adding writes that are under way, or of which nobody has said that they are done. They outlive the page, as
 * the text does that somebody will then send once more.
 */
export const unansweredWrites = {
  find(call: Call) {
    const key = keyOf(call);
    return sentHere.get(key)?.requestId ?? read(key);
  },

  begin(call: Call, requestId: string) {
    const key = keyOf(call);
    sentHere.set(key, { procedure: call.procedure, place: placeOf(call), requestId });
    browserStorage.setItem(key, JSON.stringify({ at: Date.now(), requestId }));
  },

  settle(call: Call) {
    sentHere.forEach((sent, key) => isOutdated(sent, call) && forget(key));
    forget(keyOf(call));
  },

  /** The page shows by now whether they were done: whoever says the same again means another one. */
  settleAll(procedures: readonly string[]) {
    sentHere.forEach(({ procedure }, key) => procedures.includes(procedure) && forget(key));
  },
};

function forget(key: string) {
  sentHere.delete(key);
  browserStorage.removeItem(key);
}

/**
 * Whoever has gone on since, and then says the same again, means another one. Who has said something of the kind in
 * another place may still have the text standing in this one.
 */
function isOutdated({ place, procedure }: SentCall, later: Call) {
  if (areaOf(procedure) !== areaOf(later.procedure)) return false;
  return procedure !== later.procedure || place === placeOf(later);
}

const areaOf = (procedure: string) => procedure.split('.')[0];
const placeOf = ({ input }: Call) => (input.match(/"(?:id|\w+Id)":"[^"]*"/g) ?? []).join();

function read(key: string): string | undefined {
  try {
    const write = JSON.parse(browserStorage.getItem(key) ?? '{}') as { at: number; requestId?: string };
    return write.at > Date.now() - KEPT_MS ? write.requestId : undefined;
  } catch {
    return undefined; // cut off, or not ours
  }
}

/** Each has a key of its own: windows learn late what others have stored. */
const keyOf = ({ input, procedure }: Call) =>
  `${USER_STORAGE_KEYS.unansweredWrites}:${fingerprint(`${procedure} ${input}`)}`;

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
