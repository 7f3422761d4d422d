import { useToggleBookmark } from '@/lib/library/mutations';

/** `isBookmarked` is absent while nobody knows; until then a press does nothing. */
export function useForumQuestionBookmark(questionId: string, isBookmarked: boolean | undefined) {
  const toggle = useToggleBookmark();
  return {
    isShownBookmarked: isBookmarked ?? false,
    toggle: () => {
      if (isBookmarked !== undefined)
        toggle({ resourceId: questionId, resourceType: 'forumQuestion' }, isBookmarked);
    },
  };
}
