import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { IconListDetails } from './IconListDetails';
import { useShowOnScrollUp } from './second-column/useShowOnScrollUp';

type OutlineButtonProps = {
  isDrawerOpen: boolean;
  onOpen: () => void;
  /** Finds the head of the page. */
  headSelector?: string;
  /** Hides it where the outline stands beside the text. */
  className: string;
};

/** Floats over a text that stands alone. Below the open drawer it stays mounted, which gives the focus back to it. */
export function OutlineButton({ isDrawerOpen, onOpen, headSelector, className }: OutlineButtonProps) {
  const isShown = useShowOnScrollUp(headSelector);

  return (
    <div
      data-slot="outline-button"
      inert={!isShown}
      className={mergeClassNames(
        'fixed right-4 bottom-[calc(var(--app-bottom-bar-height,0px)+1rem)] z-20 print:hidden',
        'transition-[translate,opacity] duration-200 motion-reduce:transition-none starting:opacity-0',
        !isShown && 'translate-y-4 opacity-0',
        isDrawerOpen && 'invisible',
        className,
      )}
    >
      <Button type="button" variant="elevated" onClick={onOpen}>
        <IconListDetails />
        Gliederung
      </Button>
    </div>
  );
}
