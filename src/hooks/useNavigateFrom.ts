import { deepEqual, type NavigateOptions, useRouter } from '@tanstack/react-router';

type Page = Pick<NavigateOptions, 'params' | 'search' | 'to'>;

/**
 * Leads from a page to the next once an answer has come: after a deletion, away from what is gone. Whoever has left the
 * page by themselves, or is about to, is not called back. What lies below an address belongs to it.
 */
export function useNavigateFrom() {
  const router = useRouter();

  return async (page: Page, next: NavigateOptions) => {
    const { pathname, search } = router.buildLocation(page);
    const here = router.latestLocation; // where they are going, once they have pressed a link
    const isThere = `${here.pathname}/`.startsWith(`${pathname}/`) && deepEqual(here.search, search, true);
    if (isThere) await router.navigate(next);
  };
}
