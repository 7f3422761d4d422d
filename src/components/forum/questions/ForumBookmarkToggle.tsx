import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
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
  const { isShownBookmarked, toggle } = useForumQuestionBookmark(questionId, isBookmarked);

  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button
          type="button"
          variant="ghost"
          size="icon-sm"
          aria-label={`„${questionTitle}“ ${isShownBookmarked ? 'nicht mehr merken' : 'merken'}`}
          aria-pressed={isShownBookmarked}
          disabled={isBookmarked === undefined}
          className="z-10"
          onClick={toggle}
        >
          <Bookmark aria-hidden className={isShownBookmarked ? 'fill-current' : 'text-icon'} />
        </Button>
      </TooltipTrigger>
      <TooltipContent>{isShownBookmarked ? 'Gemerkt' : 'Merken'}</TooltipContent>
    </Tooltip>
  );
});
