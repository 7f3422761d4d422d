import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ReactNode } from 'react';

type StepActionsProps = {
  /** Where one is, or the way back. */
  start: ReactNode;
  /** The buttons that lead on. */
  children: ReactNode;
};

/** The end of each step of a longer form. Where the tab bar stands, it floats above it. */
export function StepActions({ start, children }: StepActionsProps) {
  return (
    <>
      <div aria-hidden className="h-16 lg:hidden" />
      <div
        className={mergeClassNames(
          'flex items-center justify-between gap-3',
          'max-lg:fixed max-lg:inset-x-0 max-lg:bottom-(--app-bottom-bar-height) max-lg:z-30',
          'max-lg:border-t max-lg:bg-background max-lg:px-4 max-lg:pt-3',
          'max-lg:[display:var(--app-bottom-bar-display,flex)]',
          'max-lg:pb-[calc(0.75rem+max(0px,var(--app-safe-area-bottom)-var(--app-bottom-bar-height)))]',
        )}
      >
        {start}
        <div className="flex items-center gap-2">{children}</div>
      </div>
    </>
  );
}
