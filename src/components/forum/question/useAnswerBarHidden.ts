/*
 * Combines two signals into one answer: an IntersectionObserver tells whether the composer is in
 * view, and focus events tell whether a text field has the focus. Either one is enough to hide the
 * bar.
 */
import { type RefObject, useEffect, useState, useSyncExternalStore } from 'react';

import { cssLength } from '@/utils/cssLength';
import { listen } from '@/utils/listen';

/** Whether the way to the composer would be in the way: people see it, or write already. */
export function useAnswerBarHidden(
  composerId: string,
  barRef: RefObject<HTMLElement | null>,
  enabled: boolean,
) {
  // Starts as true, so that the bar does not flash up before the observer has first reported.
  const [isComposerInView, setIsComposerInView] = useState(true);
  const isTyping = useSyncExternalStore(enabled ? followFocus : followNothing, hasTextFocus);

  useEffect(() => {
    const composer = document.getElementById(composerId);
    if (!enabled || !composer) return;

    // Bars cover part of the viewport, so the observed area shrinks by them. A top bar of 56px, a
    // bottom bar of 50px and an answer bar of 60px give "-56px 0px -110px".
    const top = cssLength('var(--app-top-bar-height)');
    const bottom = cssLength('var(--app-bottom-bar-height)') + (barRef.current?.offsetHeight ?? 0);
    const observer = new IntersectionObserver(
      (entries) => setIsComposerInView(entries.at(-1)!.isIntersecting),
      { rootMargin: `${-top}px 0px ${-bottom}px` },
    );
    observer.observe(composer);
    return () => observer.disconnect();
  }, [barRef, composerId, enabled]);

  return isComposerInView || isTyping;
}

/**
 * These functions live outside the hook because useSyncExternalStore subscribes anew whenever it
 * gets a different subscribe function.
 */
const followFocus = (onChange: () => void) => listen(document, ['focusin', 'focusout'], onChange);
const followNothing = () => () => {};
const hasTextFocus = () => isTextEntryElement(document.activeElement);

export function isTextEntryElement(element: EventTarget | null) {
  return (
    element instanceof HTMLElement &&
    (element.isContentEditable ||
      element instanceof HTMLTextAreaElement ||
      element instanceof HTMLInputElement)
  );
}
