import { isRecord } from '@veltrana/utils/isRecord';

import { browserStorage } from './webStorage';

/** Under each of these, earlier releases have kept all texts of a kind together. */
export const OLD_TEXTS = {
  chatDrafts: 'veltrana:chat-drafts',
  solutionDrafts: 'veltrana:solution-drafts',
  unsentToDos: 'veltrana:unsent-to-dos',
} as const;

/** Takes them out of there, by the places where their screens look for them now. */
export function takeOldTexts(): ReadonlyMap<string, unknown> {
  const texts = new Map<string, unknown>();
  const takeDrafts = (key: string, placeOf: (id: string) => string) => {
    for (const [id, text] of Object.entries(take(key).drafts ?? {}))
      if (text) texts.set(placeOf(id), { text, known: [''] });
  };
  takeDrafts(OLD_TEXTS.chatDrafts, (contentId) => `chat-question:${contentId}`);
  takeDrafts(OLD_TEXTS.solutionDrafts, (caseId) => `solution:${caseId}`);
  for (const toDo of Object.values(take(OLD_TEXTS.unsentToDos).toDos ?? {}))
    if (isRecord(toDo)) texts.set(`unsent-to-do:${String(toDo.id)}`, toDo);
  return texts;
}

function take(key: string) {
  const stored = parse<{ state?: Record<string, object | undefined> }>(key);
  browserStorage.removeItem(key);
  return stored?.state ?? {};
}

type Kept = { at: number; text?: object; parts?: object; origins: readonly { key: string; at: number }[] };
type Joined = { entries?: object; parts?: object };

/** What earlier releases have kept apart from the thing that it belongs to, with the place of that. */
const OLD_PARTS: readonly [
  RegExp,
  string,
  (text: unknown, place: string, oldPlace: string) => Joined | undefined,
][] = [
  [/^card-source:(.+)$/, 'generation:$1', (text, place) => ({ parts: { [`${place}/text`]: text } })],
  [/^generated-cards:(.+)$/, 'generation:$1', (cards, place) => ({ parts: { [`${place}/cards`]: cards } })],
  // One by the AI that was being changed. Others stand for themselves.
  [
    /^card:.+$/,
    'generation:all',
    (editor, place, oldPlace) => {
      const { flashcard } = editor as { flashcard?: { tempId?: string } };
      const isByAi = oldPlace === `card:${flashcard?.tempId}`;
      return isByAi ? { parts: { [`${place}/cards/${flashcard?.tempId}`]: editor } } : undefined;
    },
  ],
  [/^lernziel-inhalte$/, 'lernziel', (contents) => ({ entries: (contents as { text?: object }).text })],
  [/^(set:.+):choices$/, '$1', (choices) => ({ entries: { choices } })],
];

/**
 * Brings it all together before anybody looks, so that none of it is there alone. The old records stay until the text is
 * sent or dropped, as a window of the earlier release may still be open and go on with them.
 */
export function joinOldParts(keyStart: string) {
  const places = new Set(keysFrom(keyStart).map((key) => key.slice(keyStart.length, key.lastIndexOf('#'))));
  for (const [pattern, thing, join] of OLD_PARTS) {
    for (const oldPlace of [...places].filter((candidate) => pattern.test(candidate))) {
      const place = oldPlace.replace(pattern, thing);
      const olds = readRecords(`${keyStart}${oldPlace}#`).filter(({ record }) => isRecord(record.text));
      const wholes = readRecords(`${keyStart}${place}#`);
      const begun = olds.map((old) => ({ ...old, record: { ...old.record, text: undefined } }));
      for (const { record: whole, window } of wholes.length > 0 ? wholes : begun) {
        const ofSameWindow = olds.find((old) => old.window === window);
        const { key, record: old } = ofSameWindow ?? olds[0]!;
        const isJoined = whole.origins.some((origin) => origin.key === key && origin.at === old.at);
        const added = isJoined ? undefined : join(old.text, place, oldPlace);
        if (!added) continue;

        // What another window has left only fills a gap.
        const add = (known?: object, more?: object) =>
          ofSameWindow ? { ...known, ...more } : { ...more, ...known };
        const record: Kept = {
          ...whole,
          text: added.entries ? add(whole.text, added.entries) : whole.text,
          parts: add(whole.parts, added.parts),
          origins: [...whole.origins, { key, at: old.at }],
        };
        browserStorage.setItem(`${keyStart}${place}#${window}`, JSON.stringify(record));
      }
    }
  }
}

const keysFrom = (start: string) => browserStorage.keys().filter((key) => key.startsWith(start));

/** Of all windows, the newest first. */
const readRecords = (keyStart: string) =>
  keysFrom(keyStart)
    .flatMap((key) => {
      const record = parse<Kept>(key);
      return Array.isArray(record?.origins) ? [{ key, record, window: key.slice(keyStart.length) }] : [];
    })
    .toSorted((a, b) => b.record.at - a.record.at);

function parse<Stored>(key: string) {
  try {
    return JSON.parse(browserStorage.getItem(key) ?? 'null') as Stored | null;
  } catch {
    return null; // it was cut off
  }
}
