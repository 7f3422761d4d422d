/** Whether somebody asked their system for less motion. Styles say `motion-reduce:` for it. */
export function prefersStillness() {
  return window.matchMedia('(prefers-reduced-motion: reduce)').matches;
}

/** For a way that is worth seeing. */
export function scrollBehavior(): ScrollBehavior {
  return prefersStillness() ? 'instant' : 'smooth';
}
