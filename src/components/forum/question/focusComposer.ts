import { scrollBehavior } from '@veltrana/design-system/motion';
/** Leads to the text field of a composer, wherever on the page it is. */
export function focusComposer(composerId: string) {
  const composer = document.getElementById(composerId);
  if (!composer) return;
  const scrollThere = () => composer.scrollIntoView({ behavior: scrollBehavior(), block: 'center' });

  const text = composer.querySelector<HTMLElement>('[contenteditable="true"]');
  if (!text || text === document.activeElement) return scrollThere();

  // The editor scrolls to its caret once it has one, which would end a scroll that had begun.
  document.addEventListener('selectionchange', () => requestAnimationFrame(scrollThere), { once: true });
  text.focus({ preventScroll: true });
}
