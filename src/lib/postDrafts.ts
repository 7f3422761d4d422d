import { onForgetUnsavedText } from '@/lib/userData';

const drafts = new Map<string, string>();
onForgetUnsavedText(() => drafts.clear());

/**
 * What somebody has begun to write for others to read, by where it will stand. It waits there when they look something up
 * on another page, or when the thread has to be loaded again.
 */
export const postDrafts = {
  read: (place: string) => drafts.get(place),
  keep: (place: string, html: string) => void drafts.set(place, html),
  drop: (place: string) => void drafts.delete(place),
};
