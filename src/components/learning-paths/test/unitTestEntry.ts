import { useLocation, useRouter } from '@tanstack/react-router';

declare module '@tanstack/react-router' {
  interface HistoryState {
    /** The id of the unit test that is open over the page: going back closes it, a reload keeps it. */
    __learningPathTestOverlay?: string;
  }
}

export function useOpenUnitTestId() {
  return useLocation({ select: ({ state }) => state.__learningPathTestOverlay });
}

/** The page below stays where it is. */
const STAY = {
  to: '.',
  search: true,
  hashScrollIntoView: false,
  resetScroll: false,
  viewTransition: false,
} as const;

/** An open test is an entry of its own in the history, at the same address. */
export function useUnitTestEntry(learningPathId: string) {
  const router = useRouter();
  return {
    /** Whoever left the page by a link or the menu closed the test, too. */
    isOnPage: () => {
      const page = router.buildLocation({
        to: '/learning-paths/$learningPathId',
        params: { learningPathId },
      });
      return router.latestLocation.pathname === page.pathname;
    },
    push: (testId: string) =>
      void router.navigate({ ...STAY, hash: true, state: { __learningPathTestOverlay: testId } }),
    leave: () => {
      if (router.history.canGoBack()) router.history.back();
      else void router.navigate({ ...STAY, hash: true, state: {}, replace: true });
    },
    /** So that a reload opens the lesson again, and links to it are right. */
    nameUnit: (unitId: string) => void router.navigate({ ...STAY, hash: unitId, state: true, replace: true }),
  };
}
