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

function take(key: string): Record<string, object | undefined> {
  const stored = browserStorage.getItem(key);
  browserStorage.removeItem(key);
  try {
    return (JSON.parse(stored ?? '') as { state?: Record<string, object> }).state ?? {};
  } catch {
    return {}; // there is none, or it was cut off
  }
}
