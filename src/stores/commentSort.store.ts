import type { CommentSortOrder } from '@veltrana/shared/comments/inputs';

import { createUserStore } from './userStore';

type CommentSort = {
  commentsCursorType: CommentSortOrder;
  setCommentsCursorType: (order: CommentSortOrder) => void;
};

/** One order for the comments below all contents, until the page is loaded anew. */
export const useCommentSortStore = createUserStore<CommentSort>((set) => ({
  commentsCursorType: 'newest',
  setCommentsCursorType: (commentsCursorType) => set({ commentsCursorType }),
}));
