import { part } from '@veltrana/design-system/part';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

/** The plain frame of pages outside the app: a logo, a column and the legal links. */
export const StandalonePage = part(
  'div',
  'standalone-page',
  'flex min-h-[calc(100dvh-var(--app-title-bar-height,0px))] flex-col bg-page',
  'pt-[env(safe-area-inset-top,0px)] pb-[env(safe-area-inset-bottom,0px)]',
);

export const StandalonePageHeader = part(
  'header',
  'standalone-page-header',
  'flex h-16 shrink-0 items-center justify-between gap-4 px-4 sm:px-6',
);

const standaloneWidths = {
  narrow: 'max-w-[28rem]',
  medium: 'max-w-[36rem]',
  wide: 'max-w-[48rem]',
  xwide: 'max-w-[72rem]',
};

export type StandaloneWidth = keyof typeof standaloneWidths;

type WithWidth = { width?: StandaloneWidth };

export function StandalonePageMain({
  width = 'narrow',
  className,
  children,
  ...props
}: ComponentProps<'main'> & WithWidth) {
  return (
    <main
      data-slot="standalone-page-main"
      className={mergeClassNames('flex flex-1 flex-col px-4 py-6 sm:px-6 sm:py-10', className)}
      {...props}
    >
      <div
        data-width={width}
        className={mergeClassNames(
          'mx-auto mt-(--space-above,auto) mb-auto flex w-full flex-col justify-center gap-6',
          standaloneWidths[width],
        )}
      >
        {children}
      </div>
    </main>
  );
}

export function StandalonePageActions({
  width = 'narrow',
  className,
  children,
  ...props
}: ComponentProps<'div'> & WithWidth) {
  return (
    <div
      data-slot="standalone-page-actions"
      className={mergeClassNames(
        'sticky bottom-0 z-10 border-t bg-background px-4 pt-4 sm:px-6',
        'pb-[calc(1rem+env(safe-area-inset-bottom,0px))]',
        className,
      )}
      {...props}
    >
      <div
        className={mergeClassNames(
          'mx-auto flex w-full items-center justify-between gap-3',
          standaloneWidths[width],
        )}
      >
        {children}
      </div>
    </div>
  );
}

export const StandalonePageFooter = part(
  'footer',
  'standalone-page-footer',
  'flex shrink-0 flex-wrap items-center justify-center gap-x-6 gap-y-1 px-4 py-4 text-sm',
  'text-muted-foreground sm:py-6',
  '[&_:is(a,button)]:inline-flex [&_:is(a,button)]:items-center [&_:is(a,button)]:rounded-sm',
  'max-sm:[&_:is(a,button)]:min-h-11 [&_:is(a,button)]:hover:text-foreground',
  '[&_:is(a,button)]:hover:underline [&_:is(a,button)]:hover:underline-offset-2',
  '[&_:is(a,button)]:outline-ring [&_:is(a,button)]:focus-visible:outline-2',
  '[&_:is(a,button)]:focus-visible:outline-offset-2',
);
