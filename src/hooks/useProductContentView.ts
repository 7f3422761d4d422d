import { useEffect } from 'react';

import { type AccessTier, type ContentType, trackProductEvent } from '@/lib/analytics/productAnalytics';

type ContentView = { accessTier?: AccessTier; contentId?: string; contentType?: ContentType };

/** Counts the content on the screen as viewed, as soon as it is known. */
export function useProductContentView({ accessTier, contentId, contentType }: ContentView = {}) {
  useEffect(() => {
    if (!contentId || !contentType) return;
    trackProductEvent({ accessTier, contentId, contentType, eventName: 'content_viewed' });
  }, [accessTier, contentId, contentType]);
}
