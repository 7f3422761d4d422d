import { useEffect } from 'react';

import { useFindInPageStore } from '@/stores/findInPage.store';

import { FindInPageBar } from './FindInPageBar';

/** The search bar at work on the page that it lies over. */
export function FindInPageController({ path }: { path: string }) {
  const {
    activeIndex,
    close,
    focusRequest,
    hide,
    isCapped,
    isPending,
    matchCount,
    query,
    search,
    setQuery,
    step,
  } = useFindInPageStore();

  useEffect(() => {
    const timer = setTimeout(search); // the query may be older than the page, which is there only now
    return () => {
      clearTimeout(timer);
      hide(path);
    };
  }, [path, search, hide]);

  // Before anybody else, or the key would close something of the page as well.
  useEffect(() => {
    const closeOnEscape = (event: KeyboardEvent) => {
      const isOurs = event.target instanceof Element && event.target.closest('[data-find-ignore]');
      if (event.key !== 'Escape' || event.isComposing || !isOurs) return;
      event.preventDefault();
      event.stopPropagation();
      close();
    };
    window.addEventListener('keydown', closeOnEscape, { capture: true });
    return () => window.removeEventListener('keydown', closeOnEscape, { capture: true });
  }, [close]);

  return (
    <FindInPageBar
      key={focusRequest}
      className="fixed top-[calc(var(--app-top-bar-height)+var(--app-title-bar-height,0px)+1rem)] right-4 z-50 max-w-[calc(100vw-2rem)]"
      query={query}
      pending={isPending}
      total={matchCount}
      activeIndex={activeIndex}
      capped={isCapped}
      onQueryChange={setQuery}
      onNext={() => step(1)}
      onPrevious={() => step(-1)}
      onClose={close}
      inputProps={{ ref: focusFindInput }}
    />
  );
}

/** Ready to be typed over. */
function focusFindInput(input: HTMLInputElement | null) {
  input?.focus();
  input?.select();
}
