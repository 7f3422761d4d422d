/*
 * Finds the element a hint should point at and keeps it current while the page changes. Document
 * changes, resizes and clicks all lead to `read`, which drops an outdated passed step, searches
 * the steps again and stores the result. The ref gives the listeners the latest target, while the
 * state makes the component render.
 */
import { useEffect, useRef, useState } from 'react';

import { buildFirstStepsHintSelector } from '@/lib/guidance/first-steps/firstStepsHint';
import { findFurthestHintStep } from '@/lib/guidance/first-steps/hints';
import type { FirstStepsHintStep } from '@/lib/guidance/first-steps/hintSteps';
import { watchDocument } from '@/lib/guidance/watchDocument';
import { isRendered } from '@/utils/isRendered';

import { findFloatingContent } from '../floatingContent';

type HintTarget = { element: HTMLElement; index: number };

/** All that decides whether a control can be used. */
const ATTRIBUTES = [
  'aria-disabled',
  'aria-hidden',
  'aria-modal',
  'class',
  'data-disabled',
  'data-first-steps-hint',
  'data-state',
  'disabled',
  'hidden',
  'inert',
  'open',
];

/** The control to point at now, as the page changes and the user goes on. */
export function useFirstStepsHintTarget(steps: readonly FirstStepsHintStep[]) {
  const [target, setTarget] = useState<HintTarget>();
  const current = useRef<HintTarget>(undefined);

  useEffect(() => {
    // The last target the user clicked. It tells the search how far the user has come, until its
    // element stops matching or being usable.
    let passed: HintTarget | undefined;
    let frame = 0;

    function read() {
      const isUsable = usableNow();
      // The selector is tested again because an element can stay in the document while its hint
      // attribute changes.
      const isStillThere =
        passed &&
        passed.element.matches(buildFirstStepsHintSelector(steps[passed.index]!.anchor)) &&
        isUsable(passed.element);
      if (!isStillThere) passed = undefined;

      const found = findFurthestHintStep(
        steps,
        ({ anchor }) =>
          [...document.querySelectorAll<HTMLElement>(buildFirstStepsHintSelector(anchor))].find(isUsable),
        passed?.index,
      );
      // A new object with the same element and index would cause a needless render on every
      // document change.
      if (found?.element === current.current?.element && found?.index === current.current?.index) return;
      current.current = found;
      setTarget(found);
    }

    // Several resize events before the next frame end in one read, as each cancels the one before.
    function readInNextFrame() {
      cancelAnimationFrame(frame);
      frame = requestAnimationFrame(read);
    }

    // A click on a child, such as an icon in a button, counts as a click on the target.
    function noteClick({ target: clicked }: MouseEvent) {
      if (!current.current?.element.contains(clicked as Node)) return;
      passed = current.current;
      read();
    }

    readInNextFrame();
    const stopWatching = watchDocument(ATTRIBUTES, read);
    window.addEventListener('resize', readInNextFrame);
    // Capturing lets this run before the control's own handlers, even if they stop the event from
    // bubbling.
    document.addEventListener('click', noteClick, true);
    return () => {
      cancelAnimationFrame(frame);
      stopWatching();
      window.removeEventListener('resize', readInNextFrame);
      document.removeEventListener('click', noteClick, true);
    };
  }, [steps]);

  return target;
}

/**
 * Looked for on the element and its ancestors, whereas `DISABLED` is tested on the element alone.
 */
const UNUSABLE = '[aria-hidden="true"], [inert]';
const DISABLED = ':disabled, [aria-disabled="true"], [data-disabled]';

/** While something lies over the page, only what is in it can be used. */
function usableNow() {
  const floating = findFloatingContent();
  // Floating content takes precedence over modals: a menu opened from a dialog limits the choice
  // to the menu.
  const scopes =
    floating.length > 0
      ? floating
      : [...document.querySelectorAll('[aria-modal="true"]:not([data-slot="coachmark"])')];

  return (element: HTMLElement) =>
    !element.closest(UNUSABLE) &&
    !element.matches(DISABLED) &&
    (scopes.length === 0 || scopes.some((scope) => scope.contains(element))) &&
    isRendered(element) &&
    getComputedStyle(element).visibility === 'visible';
}
