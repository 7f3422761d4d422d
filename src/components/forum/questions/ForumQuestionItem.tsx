/*
 * Renders a question as a list row, with its title as the link, a line of facts below and the
 * bookmark toggle beside it. The parent passes in the names and the bookmark state, so that a row
 * loads neither by itself. A skeleton of similar shape stands in while questions load.
 */
import { Link } from '@tanstack/react-router';
import { Item, ItemActions, ItemContent, ItemLink, ItemTitle } from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { pluralize } from '@veltrana/utils/pluralize';
import { memo } from 'react';

import { usePassingTime } from '@/hooks/usePassingTime';
import { type ForumListColumn, type ForumNames, forumSecondColumnValue } from '@/lib/forum/texts';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { formatForumRelativeTime } from '@/utils/relativeTime';

import { ForumStatusBadge } from '../kit/ForumStatusBadge';
import { ForumBookmarkToggle } from './ForumBookmarkToggle';

type ForumQuestionItemProps = {
  question: ForumQuestion;
  column: ForumListColumn;
  names: ForumNames;
  /**
   * Undefined until the bookmarks are known, which keeps the toggle disabled.
   */
  isBookmarked: boolean | undefined;
};

/**
 * memo compares props by identity, so question and names should stay the same objects between
 * renders; otherwise all rows render again.
 */
export const ForumQuestionItem = memo(function ForumQuestionItem({
  question,
  column,
  names,
  isBookmarked,
}: ForumQuestionItemProps) {
  // memo holds back renders of the parent as long as the props are the same, so the relative time
  // below needs this hook in the row itself to move on.
  usePassingTime();
  const { answersCount, createdAt, id, status, title, upvotesCount } = question;
  // A row has no columns, so the value of the second column moves into the line of facts. For
  // "lastAnswer" it is left out, and an empty value leaves no gap either.
  const place = column === 'lastAnswer' ? undefined : forumSecondColumnValue(question, column, names);

  return (
    <Item data-question-id={id}>
      <ItemContent className="gap-1.5">
        <ItemTitle>
          <ItemLink asChild lines={3}>
            <Link
              to="/forum/$questionId"
              params={{ questionId: id }}
              title={title}
              {...firstStepsHint('forum-question')}
            >
              {title}
            </Link>
          </ItemLink>
        </ItemTitle>
        <div className="type-meta flex flex-wrap items-center gap-x-2 gap-y-1">
          {place && <span className="max-w-full truncate">{place}</span>}
          <ForumStatusBadge status={status} />
          <Meta>
            {pluralize(answersCount, 'Antwort', 'Antworten')}
            {pluralize(upvotesCount, 'Upvote', 'Upvotes')}
            {formatForumRelativeTime(createdAt)}
          </Meta>
        </div>
      </ItemContent>
      <ItemActions>
        <ForumBookmarkToggle questionId={id} questionTitle={title} isBookmarked={isBookmarked} />
      </ItemActions>
    </Item>
  );
});

/**
 * Two bars for title and facts and a small square where the toggle will be.
 */
export function ForumQuestionItemSkeleton() {
  return (
    <Item>
      <ItemContent className="gap-2.5">
        <Skeleton className="h-4 w-4/5" />
        <Skeleton className="h-3.5 w-3/5" />
      </ItemContent>
      <Skeleton className="size-4" />
    </Item>
  );
}
