import type { MouseEvent } from 'react';

import { mergeClassNames } from './utils';

/** While a layer fades out, the second half of a double click would act on it once more. */
export const ignoreWhileClosing = {
  onClickCapture(event: MouseEvent<HTMLElement>) {
    if (event.currentTarget.dataset.state !== 'closed') return;
    event.preventDefault();
    event.stopPropagation();
  },
};

let isSecondPress = false;

/**
 * People open things by a double click, too. Its second half meets the overlay, and must not close what has just
 * opened: the overlay tells of the press, the content lets it pass.
 */
export const tellSecondPress = {
  onMouseDown(event: MouseEvent) {
    isSecondPress = event.detail === 2;
    if (isSecondPress) event.preventDefault(); // nor take the focus out of it
  },
};
export const ignoreSecondPress = {
  onPointerDownOutside(event: Event) {
    if (isSecondPress) event.preventDefault();
    isSecondPress = false;
  },
};

/** Opening and closing of every floating panel: it grows out of its trigger and shrinks back. */
export const FLOATING_ANIMATION_CLASSES = mergeClassNames(
  'data-[state=open]:animate-in data-[state=open]:fade-in-0 data-[state=open]:zoom-in-95',
  'data-[state=closed]:animate-out data-[state=closed]:fade-out-0 data-[state=closed]:zoom-out-95',
  'data-[side=bottom]:slide-in-from-top-2 data-[side=top]:slide-in-from-bottom-2',
  'data-[side=left]:slide-in-from-right-2 data-[side=right]:slide-in-from-left-2',
  'motion-reduce:animate-none!',
);
