/*
 * Shows one question in full: author line and menu, text, tags, and a footer with the actions.
 * Editing and deleting start in the menu, which hands over its trigger so that the focus can
 * return there. Deleting runs through the dialog of useDeleteQuestionDialog, while replying and
 * jumping to the correct answer are left to the callbacks of the parent. canWrite decides how much
 * of this a reader may do.
 */
import type { LinkProps } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent, CardFooter } from '@veltrana/design-system/card';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { ArrowDown, Reply } from 'lucide-react';

import { usePassingTime } from '@/hooks/usePassingTime';
import type { QuestionTaxonomy } from '@/lib/forum/taxonomy';
import { formatPostTime } from '@/lib/forum/texts';

import { ForumStatusBadge } from '../kit/ForumStatusBadge';
import { useOpenEditQuestion } from '../kit/useOpenAskQuestion';
import { ForumAuthorLine } from '../post/ForumAuthorLine';
import { ForumItemMenu } from '../post/ForumItemMenu';
import { ForumRichText } from '../post/ForumRichText';
import { QuestionUpvoteButton, UpvoteCount } from '../post/ForumUpvote';
import { useIsOwnPost } from '../post/useIsOwnPost';
import { ForumBookmarkButton } from './ForumBookmarkButton';
import { ForumQuestionTags } from './ForumQuestionTags';
import { useDeleteQuestionDialog } from './useDeleteQuestionDialog';

type ForumQuestionViewProps = {
  question: ForumQuestion;
  taxonomy: QuestionTaxonomy;
  /** To the list that the question stands in. */
  areaLink: Pick<LinkProps, 'params' | 'search' | 'to'>;
  /**
   * Called once the deletion has succeeded, not at the moment the reader confirms it.
   */
  onDeleted: () => void;
  /** Absent while no answer is known to be correct. */
  onJumpToCorrectAnswer?: () => void;
  /**
   * Reachable only with canWrite, as the reply button is left out otherwise.
   */
  onReply: () => void;
};

export function ForumQuestionView({
  question,
  taxonomy,
  areaLink,
  onDeleted,
  onJumpToCorrectAnswer,
  onReply,
}: ForumQuestionViewProps) {
  // The text of formatPostTime is worked out during render, so it can only move on when this
  // component renders again.
  usePassingTime();
  const { author, canWrite, id, isUpvoted, status, title, upvotesCount } = question;
  // Being the author is not enough to edit or delete: the menu gets isOwn together with canWrite.
  // An author who may only read is therefore treated there like any other reader.
  const isOwn = useIsOwnPost(author.id);
  const editQuestion = useOpenEditQuestion();
  // Opening only sets state inside the hook. Nothing would appear without deletion.dialog, which
  // is rendered at the end of the card.
  const deletion = useDeleteQuestionDialog({ onDeleted });

  // Without canWrite the upvote button gives way to a bare count and the reply button goes. The
  // bookmark button stays, since it does not depend on the right to write.
  return (
    <Card>
      <CardContent className="flex flex-col gap-5">
        <div className="flex items-start justify-between gap-4">
          <ForumAuthorLine
            author={author}
            profilePictureUrl={question.authorProfilePictureUrl}
            meta={`gefragt ${formatPostTime(question)}`}
          />
          <div className="-mr-2">
            <ForumItemMenu
              itemLabel="Frage"
              isCurrentUserAuthor={isOwn && canWrite}
              onEdit={(trigger) => editQuestion(question, trigger)}
              onDelete={(trigger) => deletion.openDialog({ questionId: id, title, returnFocusTo: trigger })}
            />
          </div>
        </div>
        <ForumRichText html={question.text} />
        <ForumQuestionTags question={question} taxonomy={taxonomy} areaLink={areaLink} />
      </CardContent>
      <CardFooter className="flex-wrap gap-x-1 gap-y-2 border-t">
        <div className="-ml-2 flex flex-wrap items-center gap-1">
          {canWrite ? (
            <QuestionUpvoteButton
              questionId={id}
              authorId={author.id}
              isUpvoted={isUpvoted}
              upvotesCount={upvotesCount}
            />
          ) : (
            <span className="px-2">
              <UpvoteCount upvotesCount={upvotesCount} />
            </span>
          )}
          <ForumBookmarkButton questionId={id} />
          {canWrite && (
            <Button type="button" variant="ghost" size="sm" onClick={onReply}>
              <Reply aria-hidden />
              Antworten
            </Button>
          )}
        </div>
        <div className="ml-auto flex flex-wrap items-center gap-3">
          <ForumStatusBadge status={status} />
          {onJumpToCorrectAnswer && (
            <Button type="button" variant="secondary" size="sm" onClick={onJumpToCorrectAnswer}>
              <ArrowDown aria-hidden />
              Zur richtigen Antwort
            </Button>
          )}
        </div>
      </CardFooter>
      {deletion.dialog}
    </Card>
  );
}
