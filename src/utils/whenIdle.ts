const LONGEST_WAIT_MS = 5_000;

let announce = () => {};
const firstPage = new Promise<void>((resolve) => {
  announce = resolve;
  setTimeout(resolve, LONGEST_WAIT_MS); // an error that stands in its place is no page
});

/** Runs what can wait once the first page is there and the browser has nothing better to do. */
export function whenIdle(callback: () => void) {
  void firstPage.then(() => {
    if ('requestIdleCallback' in window) requestIdleCallback(callback, { timeout: LONGEST_WAIT_MS });
    else setTimeout(callback, 2_000); // Safari
  });
}

/** Lets what waits for the first page come. */
export function announceFirstPage() {
  announce();
}
