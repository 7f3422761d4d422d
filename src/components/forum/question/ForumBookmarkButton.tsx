/*
 * Shows whether one question is bookmarked and lets the reader change that. The loaded bookmarks
 * give the known state, and useForumQuestionBookmark makes of it the state to show and the toggle.
 */
import { Button } from '@veltrana/design-system/button';
import { Bookmark } from 'lucide-react';

import { useForumQuestionBookmark } from '@/lib/forum/useForumQuestionBookmark';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { useBookmarks } from '@/lib/library/queries';

export function ForumBookmarkButton({ questionId }: { questionId: string }) {
  const { bookmarks, hasArrived } = useBookmarks('forumQuestion');
  // Before the bookmarks arrive this is undefined and not false: the button is then disabled, so
  // that nobody toggles a state that is not known yet.
  const isBookmarked = hasArrived ? bookmarks.some(({ resourceId }) => resourceId === questionId) : undefined;
  const { isShownBookmarked, toggle } = useForumQuestionBookmark(questionId, isBookmarked);

  return (
    <Button
      type="button"
      variant="ghost"
      size="sm"
      aria-label={isShownBookmarked ? 'Frage nicht mehr merken' : 'Frage merken'}
      aria-pressed={isShownBookmarked}
      disabled={isBookmarked === undefined}
      onClick={toggle}
      {...firstStepsHint('forum-question-bookmark')}
    >
      <Bookmark aria-hidden className={isShownBookmarked ? 'fill-current' : undefined} />
      {isShownBookmarked ? 'Gemerkt' : 'Merken'}
    </Button>
  );
}
