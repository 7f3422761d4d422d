import { useEffect, useLayoutEffect } from 'react';

import { showPageTitle } from '@/lib/pageTitle';

/** Names the page in the window's title. A layout's `fallback` gives way to the title of the page inside it. */
export function usePageTitleUpdate(pageTitle: string, { fallback = false } = {}) {
  // Layout effects run first, so the page's own title is written last.
  useLayoutEffect(() => (fallback ? showPageTitle(pageTitle) : undefined), [pageTitle, fallback]);
  useEffect(() => (fallback ? undefined : showPageTitle(pageTitle)), [pageTitle, fallback]);
}
