import type { ContentItemViewInput } from '@veltrana/shared/library/kinds';
import { useEffect } from 'react';

import { useProductContentView } from '@/hooks/useProductContentView';
import type { AccessTier } from '@/lib/analytics/productAnalytics';
import { useAddContentItemView } from '@/lib/library/mutations';

type ViewedType = ContentItemViewInput['itemType'];

/** The types of contents as product analytics spells them. */
export const CONTENT_TYPE_ANALYTICS_KEYS = {
  article: 'article',
  case: 'case',
  forumQuestion: 'forum_question',
  methodSchool: 'method_school',
  recentRulingCase: 'recent_ruling_case',
} as const satisfies Record<ViewedType, string>;

/** Remembers that the user looked at a content, once a visit. Without a type, nothing is said. */
export function useContentViewTracking(
  contentId: string,
  contentType: ViewedType | undefined,
  accessTier?: AccessTier,
) {
  const { mutate: addView } = useAddContentItemView();

  useEffect(() => {
    if (contentType) addView({ itemId: contentId, itemType: contentType });
  }, [addView, contentId, contentType]);

  useProductContentView({
    accessTier,
    contentId,
    contentType: contentType && CONTENT_TYPE_ANALYTICS_KEYS[contentType],
  });
}
