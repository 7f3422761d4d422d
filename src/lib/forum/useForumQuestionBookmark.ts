import { useAddBookmark, useRemoveBookmark } from '@/lib/library/mutations';

/** `isBookmarked` is absent while nobody knows; until then a press does nothing. */
export function useForumQuestionBookmark(questionId: string, isBookmarked: boolean | undefined) {
  const add = useAddBookmark();
  const remove = useRemoveBookmark();

  return {
    isShownBookmarked: isBookmarked ?? false,
    toggle: () => {
      if (isBookmarked === undefined || add.isPending || remove.isPending) return;
      const { mutate } = isBookmarked ? remove : add;
      mutate({ resourceId: questionId, resourceType: 'forumQuestion' });
    },
  };
}
