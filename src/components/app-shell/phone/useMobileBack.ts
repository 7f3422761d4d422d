import { useCanGoBack, useRouter } from '@tanstack/react-router';

import { useIsMobileApp } from './useIsMobileApp';

/** The way back for the phone app, which has no button of its own for it. */
export function useMobileBack() {
  const router = useRouter();
  const hasEarlierPage = useCanGoBack();
  return { canGoBack: useIsMobileApp() && hasEarlierPage, goBack: () => router.history.back() };
}
