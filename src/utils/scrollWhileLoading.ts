import { listen } from './listen';

/** What comes in late moves the place, or only then makes room for it; whoever scrolls or types by then has found it. */
export function scrollWhileLoading(scrollThere: (stop: () => void) => void) {
  const observer = new ResizeObserver(() => scrollThere(stop));
  const stopListening = listen(window, ['wheel', 'touchstart', 'pointerdown', 'keydown'], stop, {
    passive: true,
  });
  function stop() {
    observer.disconnect();
    stopListening();
  }

  observer.observe(document.body);
  scrollThere(stop);
  return stop;
}
