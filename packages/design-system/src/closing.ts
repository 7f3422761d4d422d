import type { MouseEvent } from 'react';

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
