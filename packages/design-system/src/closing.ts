import type { MouseEvent } from 'react';

/** A layer that fades out takes no more presses: the second half of a double click would act once more. */
export const ignoreWhileClosing = {
  onClickCapture(event: MouseEvent<HTMLElement>) {
    if (event.currentTarget.dataset.state !== 'closed') return;
    event.preventDefault();
    event.stopPropagation();
  },
};
