import { unsavedTexts } from './unsavedTexts';

/** Where a reply to a post is kept while somebody writes it. */
export const replyPlace = (postId: string) => `reply:${postId}`;
/** Where its author keeps what they are making of a post. */
export const editPlace = (postId: string) => `edit:${postId}`;

type Post = { id: string; replies?: readonly { id: string }[] };

/**
 * Goes through a list of posts each time it arrives. One that was deleted meanwhile stays, in its place, for whoever is
 * changing it or a reply to it, or answering there: their text would go with it.
 */
export function keepForWriter<Shown extends Post>() {
  let shown: Shown[] = [];
  return (posts: Shown[]) => {
    const ids = new Set(posts.map(({ id }) => id));
    const list = [...posts];
    shown.forEach((post, index) => {
      if (ids.has(post.id) || !isWrittenAt(post)) return;
      const idsBefore = new Set(shown.slice(0, index).map(({ id }) => id));
      list.splice(list.findLastIndex(({ id }) => idsBefore.has(id)) + 1, 0, post);
    });
    return (shown = list);
  };
}

function isWrittenAt({ id, replies = [] }: Post) {
  return [id, ...replies.map((reply) => reply.id)]
    .flatMap((postId) => [replyPlace(postId), editPlace(postId)])
    .some(unsavedTexts.isHeld);
}
