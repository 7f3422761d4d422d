import type { MouseEvent } from 'react';

/**
 * The second half of a double click on what closes a layer would act once more: on the layer while it fades out, or on
 * what lay below it, once it is gone.
 */
export const ignoreWhileClosing = {
  onClickCapture(event: MouseEvent<HTMLElement>) {
    const layer = event.currentTarget;
    if (layer.dataset.state === 'closed') return drop(event);

    const dropSecondHalf = (next: globalThis.MouseEvent) => {
      if (next.detail > 1 && !layer.isConnected) drop(next);
    };
    document.addEventListener('click', dropSecondHalf, { capture: true, once: true });
  },
};

function drop(event: Pick<Event, 'preventDefault' | 'stopPropagation'>) {
  event.preventDefault();
  event.stopPropagation();
}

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
