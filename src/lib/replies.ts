import type { Query } from '@tanstack/react-query';
import { useState, useSyncExternalStore } from 'react';

import { queryClient } from './api';
import { isPlainObject } from './api/keepUnchanged';
import { unsavedTexts } from './unsavedTexts';

/** Where a reply to a post is kept while somebody writes it. */
export const replyPlace = (postId: string) => `reply:${postId}`;
/** Where its author keeps what they are making of a post. */
export const editPlace = (postId: string) => `edit:${postId}`;

type Post = { id: string; replies?: readonly { id: string }[] };

/**
 * Goes through a list of posts each time it arrives. One that was deleted meanwhile stays, in its place, for whoever is
 * changing it or a reply to it, or answering there: their text would go with it. It goes when they stop.
 */
export function useKeepForWriter<Shown extends Post>() {
  const [{ keep, readKept }] = useState(() => keepForWriter<Shown>());
  useSyncExternalStore(unsavedTexts.follow, readKept);
  return (posts: readonly Shown[]) => keep(posts);
}

export function keepForWriter<Shown extends Post>() {
  let shown: readonly Shown[] = [];
  let deleted: readonly Shown[] = [];

  function keep(posts: readonly Shown[]) {
    const ids = new Set(posts.map(({ id }) => id));
    const list = [...posts];
    deleted = shown.filter((post) => !ids.has(post.id) && isWrittenAt(post));
    for (const post of deleted) {
      const idsBefore = new Set(shown.slice(0, shown.indexOf(post)).map(({ id }) => id));
      list.splice(list.findLastIndex(({ id }) => idsBefore.has(id)) + 1, 0, post);
    }
    shown = list;
    return list;
  }

  return { keep, readKept: () => deleted.filter(isWrittenAt).length };
}

function isWrittenAt({ id, replies = [] }: Post) {
  return [id, ...replies.map((reply) => reply.id)]
    .flatMap((postId) => [replyPlace(postId), editPlace(postId)])
    .some(unsavedTexts.isHeld);
}

/** What a post on the page says by now: its author may have changed it on another device. */
export async function readPostedText(postId: string) {
  const showsPost = ({ state }: Query) => findText(state.data, postId) !== undefined;
  await queryClient.refetchQueries({ type: 'active', predicate: showsPost });
  return findText(queryClient.getQueriesData({ type: 'active' }), postId);
}

function findText(answer: unknown, postId: string): string | undefined {
  if (!Array.isArray(answer) && !isPlainObject(answer)) return undefined;
  const { id, text } = answer as { id?: unknown; text?: unknown };
  if (id === postId && typeof text === 'string') return text;
  return Object.values(answer)
    .map((part) => findText(part, postId))
    .find((found) => found !== undefined);
}
