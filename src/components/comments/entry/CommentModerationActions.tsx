import { CircleCheck, CircleMinus, Trash2 } from 'lucide-react';

import { useHardDeleteComment, useResolveComment, useUnresolveComment } from '@/lib/comments/mutations';

import { CommentConfirmDialog } from './CommentConfirmDialog';
import { CommentIconButton } from './CommentIconButton';

type CommentModerationActionsProps = {
  commentId: string;
  isReply: boolean;
  isResolved: boolean;
  onDeleted?: () => void;
};

/** What moderators can do with everybody's posts. */
export function CommentModerationActions({
  commentId,
  isReply,
  isResolved,
  onDeleted,
}: CommentModerationActionsProps) {
  const noun = isReply ? 'Antwort' : 'Kommentar';
  const subject = isReply ? 'Die Antwort' : 'Der Kommentar';
  const resolve = useResolveComment();
  const unresolve = useUnresolveComment();
  const hardDelete = useHardDeleteComment({ onSuccess: onDeleted });

  return (
    <>
      {isResolved ? (
        <CommentConfirmDialog
          key="unresolve"
          title="Lösung entfernen?"
          description={`${subject} ist danach nicht mehr als gelöst markiert.`}
          actionLabel="Lösung entfernen"
          onConfirm={() => unresolve.mutateAsync({ commentId })}
          trigger={
            <CommentIconButton label="Lösung entfernen">
              <CircleMinus aria-hidden />
            </CommentIconButton>
          }
        />
      ) : (
        <CommentConfirmDialog
          key="resolve"
          title={`${noun} als gelöst markieren?`}
          description={`${subject} wird für alle als Lösung markiert.`}
          actionLabel="Als gelöst markieren"
          onConfirm={() => resolve.mutateAsync({ commentId })}
          trigger={
            <CommentIconButton label={`${noun} als gelöst markieren`}>
              <CircleCheck aria-hidden />
            </CommentIconButton>
          }
        />
      )}
      <CommentConfirmDialog
        title={`${noun} endgültig löschen?`}
        description={`${subject} wird dauerhaft entfernt. Das kann nicht rückgängig gemacht werden.`}
        actionLabel="Endgültig löschen"
        destructive
        onConfirm={() => hardDelete.mutateAsync({ commentId })}
        trigger={
          <CommentIconButton label={`${noun} löschen`}>
            <Trash2 aria-hidden />
          </CommentIconButton>
        }
      />
    </>
  );
}
