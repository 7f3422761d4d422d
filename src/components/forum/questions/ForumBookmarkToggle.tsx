/*
 * Draws the bookmark of one question in a list as an icon button. Unlike a component that loads
 * the bookmarks itself, it takes the known state from its parent and leaves the shown state and
 * the toggle to useForumQuestionBookmark.
 */
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { Bookmark } from 'lucide-react';
import { memo } from 'react';

import { useForumQuestionBookmark } from '@/lib/forum/useForumQuestionBookmark';

type ForumBookmarkToggleProps = {
  questionId: string;
  questionTitle: string;
  /** Absent until the bookmarks have come. */
  isBookmarked: boolean | undefined;
};

/** Stays clickable inside a row that is a link as a whole. */
export const ForumBookmarkToggle = memo(function ForumBookmarkToggle({
  questionId,
  questionTitle,
  isBookmarked,
}: ForumBookmarkToggleProps) {
  // An undefined isBookmarked is passed on as it is and also disables the button. The label names
  // the question, since many such buttons stand in one list.
  const { isShownBookmarked, toggle } = useForumQuestionBookmark(questionId, isBookmarked);

  return (
    <TooltipIconButton
      icon={<Bookmark aria-hidden className={isShownBookmarked ? 'fill-current' : 'text-icon'} />}
      label={`„${questionTitle}“ ${isShownBookmarked ? 'nicht mehr merken' : 'merken'}`}
      tooltip={isShownBookmarked ? 'Gemerkt' : 'Merken'}
      aria-pressed={isShownBookmarked}
      disabled={isBookmarked === undefined}
      className="z-10"
      onClick={toggle}
    />
  );
});
