import { unsavedTexts } from './unsavedTexts';

/**
 * What somebody has begun to write for others to read, by where it will stand. It waits there when they look something up
 * on another page, or when the thread has to be loaded again.
 */
export const postDrafts = {
  read: (place: string) => unsavedTexts.read<string>(`post:${place}`),
  keep: (place: string, html: string) => unsavedTexts.keep(`post:${place}`, () => html),
  drop: (place: string) => unsavedTexts.drop(`post:${place}`),
};
