import type { MouseEvent } from 'react';

/** A layer that fades out takes no more presses: the second half of a double click would act once more. */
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
  onMouseDown({ detail }: MouseEvent) {
    isSecondPress = detail === 2;
  },
};
export const ignoreSecondPress = {
  onPointerDownOutside(event: Event) {
    if (isSecondPress) event.preventDefault();
    isSecondPress = false;
  },
};
