import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ForumAnswerParent } from '@veltrana/shared/forum/inputs';
import type { ForumAnswer } from '@veltrana/shared/forum/records';
import { Check, Reply } from 'lucide-react';
import { type MouseEvent, type ReactNode, useRef, useState } from 'react';

import { useAnchoredPlace } from '@/hooks/useAnchoredPlace';
import { usePassingTime } from '@/hooks/usePassingTime';
import { toAnswerAnchor } from '@/lib/forum/answerAnchor';
import { useUpdateAnswer } from '@/lib/forum/mutations';
import { formatPostTime } from '@/lib/forum/texts';
import { editPlace } from '@/lib/replies';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { ForumAuthorLine, UNKNOWN_AUTHOR } from '../post/ForumAuthorLine';
import { ForumItemMenu } from '../post/ForumItemMenu';
import { ForumRichText } from '../post/ForumRichText';
import { AnswerUpvoteButton, UpvoteCount } from '../post/ForumUpvote';
import { useIsOwnPost } from '../post/useIsOwnPost';
import { ForumComposer } from './ForumComposer';
import { useDeleteAnswerDialog } from './useDeleteAnswerDialog';

type ForumAnswerItemProps = {
  answer: ForumAnswer;
  canWrite: boolean;
  /** What it hangs on. */
  parent: ForumAnswerParent;
  variant: 'answer' | 'reply';
  /** Only answers have these. */
  onReply?: (event: MouseEvent<HTMLButtonElement>) => void;
  repliesToggle?: ReactNode;
  children?: ReactNode;
};

export function ForumAnswerItem({
  answer,
  canWrite,
  parent,
  variant,
  onReply,
  repliesToggle,
  children,
}: ForumAnswerItemProps) {
  const { author, id } = answer;
  const isReply = variant === 'reply';
  const isCorrect = !isReply && answer.isCorrectAnswer;
  const isOwn = useIsOwnPost(author.id);
  const deletion = useDeleteAnswerDialog();
  const ref = useRef<HTMLDivElement>(null);
  const isHighlighted = useAnchoredPlace(toAnswerAnchor(id), ref);

  const draftPlace = editPlace(id);
  const [isEditing, setIsEditing] = useState(() => unsavedTexts.read(draftPlace) !== undefined);
  const [menuButton, setMenuButton] = useState<HTMLElement | null>(null);
  const update = useUpdateAnswer();

  const frame = {
    ref,
    id: toAnswerAnchor(id),
    role: 'article',
    'aria-label': `${isReply ? 'Antwort auf eine Antwort' : 'Antwort'} von ${author.username ?? UNKNOWN_AUTHOR}`,
  };
  const content = (
    <>
      <AnswerHeader answer={answer} isCorrect={isCorrect} isReply={isReply}>
        <ForumItemMenu
          itemLabel="Antwort"
          isCurrentUserAuthor={isOwn && canWrite}
          onEdit={(trigger) => {
            setMenuButton(trigger);
            setIsEditing(true);
          }}
          onDelete={(trigger) => deletion.openDialog({ answerId: id, returnFocusTo: trigger })}
        />
      </AnswerHeader>
      {isEditing ? (
        <ForumComposer
          ariaLabel="Antwort bearbeiten"
          placeholder="Antwort bearbeiten …"
          submitLabel="Speichern"
          postId={id}
          initialValue={answer.text}
          autoFocus
          isPending={update.isPending}
          onSubmit={async (text) => {
            await update.mutateAsync({ answerId: id, text });
            setIsEditing(false);
          }}
          onCancel={() => setIsEditing(false)}
          draftPlace={draftPlace}
          returnFocusTo={menuButton}
        />
      ) : (
        <>
          <ForumRichText html={answer.text} />
          <div className="-ml-2 flex flex-wrap items-center gap-1">
            <AnswerUpvotes answer={answer} canWrite={canWrite} parent={parent} />
            {onReply && (
              <Button type="button" variant="ghost" size="sm" onClick={onReply}>
                <Reply aria-hidden />
                Antworten
              </Button>
            )}
            {repliesToggle}
          </div>
          {isCorrect && (
            <p className="text-clover flex items-center gap-1.5 text-sm">
              <Check aria-hidden className="size-4 shrink-0" />
              Von der Veltrana-Moderation als richtig markiert
            </p>
          )}
        </>
      )}
    </>
  );

  if (isReply) {
    return (
      <div
        {...frame}
        className={mergeClassNames(
          '-mx-2 flex scroll-mt-30 flex-col gap-3 rounded-lg p-2 transition-colors duration-500',
          isHighlighted && 'bg-accent',
        )}
      >
        {content}
        {deletion.dialog}
      </div>
    );
  }
  return (
    <Card {...frame} size="sm" confirmed={isCorrect} selected={isHighlighted} className="scroll-mt-30">
      <CardContent className="flex flex-col gap-3">
        {content}
        {children}
      </CardContent>
      {deletion.dialog}
    </Card>
  );
}

type AnswerHeaderProps = { answer: ForumAnswer; isCorrect: boolean; isReply: boolean; children: ReactNode };

/** Who wrote it and when; the menu stands at its end. */
function AnswerHeader({ answer, isCorrect, isReply, children }: AnswerHeaderProps) {
  usePassingTime();
  return (
    <div className="flex flex-wrap items-start gap-x-3 gap-y-2">
      <div className="min-w-0 flex-1">
        <ForumAuthorLine
          author={answer.author}
          profilePictureUrl={answer.authorProfilePictureUrl}
          meta={formatPostTime(answer)}
          size={isReply ? 'sm' : 'default'}
        />
      </div>
      {isCorrect && (
        // On phones it has a line of its own.
        <div className="@page-sm/page:order-none @page-sm/page:basis-auto order-last basis-full">
          <Badge filled size="lg" variant="clover">
            <Check aria-hidden />
            Richtige Antwort
          </Badge>
        </div>
      )}
      <div className="-mr-2">{children}</div>
    </div>
  );
}

type AnswerUpvotesProps = Pick<ForumAnswerItemProps, 'answer' | 'canWrite' | 'parent'>;

function AnswerUpvotes({ answer, canWrite, parent }: AnswerUpvotesProps) {
  const { author, id, isUpvoted, upvotesCount } = answer;
  if (!canWrite) {
    return (
      <span className="px-2">
        <UpvoteCount upvotesCount={upvotesCount} />
      </span>
    );
  }
  return (
    <AnswerUpvoteButton
      answerId={id}
      authorId={author.id}
      isUpvoted={isUpvoted}
      parent={parent}
      upvotesCount={upvotesCount}
    />
  );
}
