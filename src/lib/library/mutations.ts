import { trackContentEventWithKnownTier } from '@/lib/analytics/productAnalytics';
import { api } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';

const { bookmarks, views } = api;

export const useAddBookmark = createMutation(bookmarks.addBookmark, {
  toast: { mode: 'error-only', errorTitle: 'Lesezeichen konnte nicht hinzugefügt werden' },
});

export const useRemoveBookmark = createMutation(bookmarks.removeBookmark, {
  toast: { mode: 'error-only', errorTitle: 'Lesezeichen konnte nicht entfernt werden' },
});

/** Remembers that the user looked at something. */
export const useAddContentItemView = createMutation(views.addContentItemView, {
  toast: { mode: 'silent' },
  invalidateQueries: [
    views.getSeenArticles.queryKey(),
    views.getLastViewedContentItems.queryKey(),
    views.getContentItemViewsCount.queryKey(),
  ],
});

const READ_MARKS = [
  views.getArticleHasRead.queryKey(),
  views.getReadArticles.queryKey(),
  api.learningPath.getAllLearningPathsProgressForOverview.queryKey(),
];

export const useSetArticleHasReadMutation = createMutation(views.setArticleHasRead, {
  toast: { mode: 'silent' },
  invalidateQueries: READ_MARKS,
  onSuccess: (hasRead, { articleId }) => trackReading(hasRead, articleId),
});

/** @public */
export const useToggleArticleHasRead = createMutation(views.toggleArticleHasRead, {
  toast: { mode: 'silent' },
  invalidateQueries: READ_MARKS,
  onSuccess: trackReading,
});

function trackReading(hasRead: boolean, articleId: string) {
  if (hasRead) trackContentEventWithKnownTier('learning_action_completed', 'article', articleId);
}
