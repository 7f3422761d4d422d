import { useEffect, useLayoutEffect } from 'react';

import { environment } from '@/lib/environment';

const APP_NAME = environment.NEXT_PUBLIC_WEBAPP_APP_NAME;

/** Names the page in the window's title. A layout's `fallback` gives way to the title of the page inside it. */
export function usePageTitleUpdate(pageTitle: string, { fallback = false } = {}) {
  // Layout effects run first, so the page's own title is written last.
  useLayoutEffect(() => (fallback ? showTitle(pageTitle) : undefined), [pageTitle, fallback]);
  useEffect(() => (fallback ? undefined : showTitle(pageTitle)), [pageTitle, fallback]);
}

function showTitle(pageTitle: string) {
  const title = `${pageTitle} - ${APP_NAME}`;
  document.title = title;
  return () => {
    // The next page may have set its own already.
    if (document.title === title) document.title = APP_NAME;
  };
}
