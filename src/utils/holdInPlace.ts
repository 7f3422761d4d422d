import { findScrollableAncestor } from '@veltrana/design-system/scroll';

const FOLDING_MS = 250; // the transition takes 200

/** Keeps a button where it is on the screen while what it folds away above it shrinks, and its reader with it. */
export function holdInPlace(button: Element) {
  const topOf = () => button.getBoundingClientRect().top;
  const top = topOf();
  const end = performance.now() + FOLDING_MS;

  function follow() {
    if (!button.isConnected || performance.now() > end) return;
    const distance = topOf() - top;
    if (Math.abs(distance) >= 1) {
      (findScrollableAncestor(button) ?? window).scrollBy({ top: distance, behavior: 'instant' });
    }
    requestAnimationFrame(follow);
  }
  requestAnimationFrame(follow);
}
