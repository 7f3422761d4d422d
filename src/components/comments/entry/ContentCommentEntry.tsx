import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { Item, ItemActions, ItemContent, ItemMedia, ItemTitle } from '@veltrana/design-system/item';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ContentComment } from '@veltrana/shared/comments/records';
import { Check, Pencil, Reply, Trash2 } from 'lucide-react';
import { type MouseEvent, type ReactNode, useEffect, useRef, useState } from 'react';

import { WrittenText } from '@/components/content/rich-text/WrittenText';
import { useUserDetails } from '@/hooks/useUserDetails';
import { formatCommentDate } from '@/lib/comments/formatCommentDate';
import { useDeleteComment, useUpdateComment } from '@/lib/comments/mutations';
import { editPlace } from '@/lib/replies';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { CommentComposer } from '../CommentComposer';
import { CommentAuthorityBadge } from './CommentAuthorityBadge';
import { CommentAvatar } from './CommentAvatar';
import { CommentConfirmDialog } from './CommentConfirmDialog';
import { CommentModerationActions } from './CommentModerationActions';
import { CommentUpvoteToggle } from './CommentUpvoteToggle';

type ContentCommentEntryProps = {
  entry: ContentComment;
  isReply: boolean;
  onReply: (event: MouseEvent<HTMLButtonElement>) => void;
  /** Below what was written. */
  children?: ReactNode;
};

/** A comment or a reply, with what its reader may do about it. */
export function ContentCommentEntry({ entry, isReply, onReply, children }: ContentCommentEntryProps) {
  const { author, id, isDeleted } = entry;
  const { userDetails } = useUserDetails();
  const isOwn = author !== null && userDetails?.id === author.id;
  const isResolved = entry.isResolved && !isDeleted;
  const canModerate = userDetails?.isForumModerator === true && !isDeleted;

  const draftPlace = editPlace(id);
  const [isEditing, setIsEditing] = useState(() => unsavedTexts.read(draftPlace) !== undefined);
  const wasEditing = useRef(false);
  const update = useUpdateComment({ onSuccess: stopEditing });
  const { ref, expectDeletion } = useFocusAfterDeletion(isDeleted);
  const noun = isReply ? 'Antwort' : 'Kommentar';

  function stopEditing() {
    wasEditing.current = true;
    setIsEditing(false);
  }

  return (
    <Item
      ref={ref}
      tabIndex={-1}
      confirmed={isResolved}
      className={mergeClassNames(
        'items-start focus-visible:outline-2 focus-visible:-outline-offset-2',
        isReply && (isResolved ? 'rounded-r-md' : 'p-0'),
      )}
    >
      <ItemMedia>
        <CommentAvatar
          pictureUrl={isDeleted ? null : entry.authorProfilePictureUrl}
          size={isReply ? 'sm' : 'md'}
        />
      </ItemMedia>
      <ItemContent className="gap-2">
        <div className={canModerate ? 'pr-18' : undefined}>
          <ItemTitle className="flex-wrap gap-y-0.5">
            <EntryAuthor entry={entry} isOwn={isOwn} isReply={isReply} />
            {isResolved && (
              <Badge filled variant="clover">
                <Check aria-hidden />
                Gelöst
              </Badge>
            )}
          </ItemTitle>
          <p className="type-meta">{describe(entry)}</p>
        </div>

        {isEditing ? (
          <CommentComposer
            ariaLabel={`${noun} bearbeiten`}
            placeholder={`${noun} verfassen...`}
            submitLabel={`${noun} speichern`}
            postId={id}
            initialContent={entry.text}
            autoFocus
            clearOnSuccess={false}
            onSubmit={(text) => update.mutateAsync({ commentId: id, text })}
            onCancel={stopEditing}
            draftPlace={draftPlace}
          />
        ) : (
          <>
            {isDeleted ? (
              <p className="text-muted-foreground">[gelöscht]</p>
            ) : (
              <WrittenText html={entry.text} className="typeset-reading max-w-[36rem]" />
            )}
            {!isDeleted && (
              <EntryActions
                entry={entry}
                isOwn={isOwn}
                isReply={isReply}
                onReply={onReply}
                onEdit={() => setIsEditing(true)}
                onDeleted={expectDeletion}
                editButtonRef={(button) => {
                  if (button && wasEditing.current) focusIfFree(button);
                  if (button) wasEditing.current = false;
                }}
              />
            )}
          </>
        )}

        {isResolved && (
          <p className="text-clover flex items-center gap-1.5 text-sm">
            <Check aria-hidden className="size-4 shrink-0" />
            Von der Veltrana-Moderation als gelöst markiert
          </p>
        )}
        {children}
      </ItemContent>
      {canModerate && (
        <ItemActions
          className={mergeClassNames(
            MODERATION_CLASSES,
            isReply && !isResolved ? 'top-0 right-0' : 'top-2 right-4',
          )}
        >
          <CommentModerationActions
            commentId={id}
            isReply={isReply}
            isResolved={isResolved}
            onDeleted={expectDeletion}
          />
        </ItemActions>
      )}
    </Item>
  );
}

/** The question and its button go with the post. Whoever answered it goes on where the post stood. */
function useFocusAfterDeletion(isDeleted: boolean) {
  const ref = useRef<HTMLDivElement>(null);
  const isExpected = useRef(false);

  useEffect(() => {
    const entry = ref.current;
    const section = entry?.closest('section');
    if (entry && isDeleted && isExpected.current) focusIfFree(entry);
    return () => {
      if (section && !entry?.isConnected && isExpected.current) focusIfFree(section);
    };
  }, [isDeleted]);

  const expectDeletion = () => {
    isExpected.current = true;
  };
  return { ref, expectDeletion };
}

// With a pointer they come with it. Whoever points at a reply doesn't mean the comment around it.
const MODERATION_CLASSES = [
  'absolute transition-opacity print:hidden',
  '[@media(hover:hover)]:[[data-slot=item]:not(:hover)>&:not(:focus-within)]:opacity-0',
  '[@media(hover:hover)]:[[data-slot=item]:has([data-slot=item]:hover)>&:not(:focus-within)]:opacity-0',
].join(' ');

type EntryProps = { entry: ContentComment; isOwn: boolean; isReply: boolean };

function EntryAuthor({ entry: { author, isDeleted }, isOwn, isReply }: EntryProps) {
  if (isDeleted || !author) {
    const deleted = isReply ? 'Gelöschte Antwort' : 'Gelöschter Kommentar';
    return (
      <span className="text-muted-foreground font-normal">{isDeleted ? deleted : 'Gelöschter Nutzer'}</span>
    );
  }
  return (
    <>
      <span className="max-w-full min-w-0 truncate">
        <bdi>{author.username ?? 'Unbekannter Nutzer'}</bdi>
        {isOwn && <span className="text-muted-foreground font-normal"> (Du)</span>}
      </span>
      <CommentAuthorityBadge author={author} />
    </>
  );
}

/** When it was written, and in answer to whom. */
function describe({ createdAt, isDeleted, replyToUser, updatedAt }: ContentComment) {
  const isEdited = !isDeleted && createdAt.getTime() !== updatedAt.getTime();
  const answered = isDeleted ? null : replyToUser?.username;
  return [formatCommentDate(createdAt), isEdited && ' (bearbeitet)', answered && ` · Antwort an @${answered}`]
    .filter(Boolean)
    .join('');
}

type EntryActionsProps = EntryProps & {
  onReply: ContentCommentEntryProps['onReply'];
  onEdit: () => void;
  onDeleted: () => void;
  editButtonRef: (button: HTMLButtonElement | null) => void;
};

function EntryActions({
  entry,
  isOwn,
  isReply,
  onReply,
  onEdit,
  onDeleted,
  editButtonRef,
}: EntryActionsProps) {
  const { author, id, isUpvoted, upvotesCount } = entry;
  const deletion = useDeleteComment({ onSuccess: onDeleted });

  return (
    <div className="-ml-2 flex flex-wrap items-center gap-1 print:hidden">
      {author && (
        <CommentUpvoteToggle commentId={id} isOwn={isOwn} isUpvoted={isUpvoted} upvotesCount={upvotesCount} />
      )}
      <Button type="button" variant="ghost" size="sm" disabled={deletion.isPending} onClick={onReply}>
        <Reply aria-hidden />
        Antworten
      </Button>
      {isOwn && (
        <>
          <Button ref={editButtonRef} type="button" variant="ghost" size="sm" onClick={onEdit}>
            <Pencil aria-hidden />
            Bearbeiten
          </Button>
          <CommentConfirmDialog
            title={`${isReply ? 'Antwort' : 'Kommentar'} löschen?`}
            description={
              isReply
                ? 'Deine Antwort verschwindet aus der Diskussion.'
                : 'Dein Kommentar verschwindet mit allen Antworten aus der Diskussion.'
            }
            actionLabel="Löschen"
            destructive
            onConfirm={() => deletion.mutateAsync({ commentId: id })}
            trigger={
              <Button type="button" variant="ghost" size="sm">
                <Trash2 aria-hidden />
                Löschen
              </Button>
            }
          />
        </>
      )}
    </div>
  );
}
