import type { ContentComment } from '@veltrana/shared/comments/records';
import { memo, type MouseEvent, useState } from 'react';

import { usePostReply } from '@/lib/comments/mutations';
import { replyPlace } from '@/lib/replies';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { CommentComposer } from './CommentComposer';
import { ContentCommentEntry } from './entry/ContentCommentEntry';

type ContentCommentThreadProps = { comment: ContentComment };

/** A comment with what was said to it. It stays as it is when others arrive. */
export const ContentCommentThread = memo(function ContentCommentThread({
  comment,
}: ContentCommentThreadProps) {
  const { replies = [] } = comment;
  /** The post that is being answered. */
  const [replyTarget, setReplyTarget] = useState(
    () => [comment, ...replies].find(({ id }) => unsavedTexts.read(replyPlace(id)) !== undefined)?.id ?? null,
  );
  const [replyButton, setReplyButton] = useState<HTMLElement | null>(null);
  const postReply = usePostReply({
    // Whoever answers somebody else by now goes on writing.
    onSuccess: (_, { parentCommentId }) =>
      setReplyTarget((target) => (target === parentCommentId ? null : target)),
  });
  const isPosting = postReply.isPending && postReply.variables.parentCommentId === replyTarget;

  const answer = (id: string) => (event: MouseEvent<HTMLButtonElement>) => {
    setReplyButton(event.currentTarget);
    setReplyTarget(id);
  };

  return (
    <ContentCommentEntry entry={comment} isReply={false} onReply={answer(comment.id)}>
      {(replies.length > 0 || replyTarget) && (
        <div className="@page-sm/page:ml-0 mt-2 -ml-11 flex flex-col gap-5 border-l-2 pl-4">
          {replies.length > 0 && (
            <div role="list" aria-label="Antworten" className="flex flex-col gap-5">
              {replies.map((reply) => (
                <ContentCommentEntry key={reply.id} entry={reply} isReply onReply={answer(reply.id)} />
              ))}
            </div>
          )}
          {replyTarget && (
            <CommentComposer
              key={replyTarget}
              ariaLabel="Antwort"
              placeholder="Antwort verfassen..."
              submitLabel="Antwort posten"
              autoFocus
              clearOnSuccess
              isSubmitting={isPosting}
              onSubmit={(text) => postReply.mutateAsync({ parentCommentId: replyTarget, text })}
              onCancel={() => setReplyTarget(null)}
              draftPlace={replyPlace(replyTarget)}
              returnFocusTo={replyButton}
            />
          )}
        </div>
      )}
    </ContentCommentEntry>
  );
});
