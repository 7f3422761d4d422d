/*
 * Lays out a centred message with optional media, title, text and actions. The size is given once,
 * on the root, which writes it to `data-size`; the parts read it in CSS through the group named
 * `empty`, without any React context.
 */
import type { ComponentProps } from 'react';

import { part, slottedPart } from './part';
import { mergeClassNames } from './utils';

/** What stands where a list or a page has nothing to show. Its parts follow the root's size. */
export function Empty({
  size = 'default',
  className,
  ...props
}: ComponentProps<'div'> & { size?: 'default' | 'compact' }) {
  // Both the group name and `data-size` are needed for the parts to turn compact. A part outside
  // of such a root keeps its default look.
  return (
    <div
      data-slot="empty"
      data-size={size}
      className={mergeClassNames(
        'group/empty flex min-w-0 flex-col items-center justify-center gap-6 p-6 text-center text-balance',
        'data-[size=compact]:gap-4 data-[size=compact]:p-4',
        className,
      )}
      {...props}
    />
  );
}

/**
 * Compact narrows the text column from `max-w-md` to `max-w-80`, 28rem to 20rem by Tailwind's
 * defaults.
 */
export const EmptyHeader = part(
  'div',
  'empty-header',
  'flex max-w-md flex-col items-center gap-2 group-data-[size=compact]/empty:max-w-80',
);

export const EmptyMedia = part('div', 'empty-media', 'mb-2 flex items-center justify-center');

export const EmptyTitle = slottedPart(
  'div',
  'empty-title',
  'type-section-title text-foreground',
  'group-data-[size=compact]/empty:text-base group-data-[size=compact]/empty:font-medium',
  'group-data-[size=compact]/empty:tracking-normal',
);

export const EmptyDescription = part(
  'p',
  'empty-description',
  'text-base text-foreground-secondary',
  'group-data-[size=compact]/empty:text-sm group-data-[size=compact]/empty:text-muted-foreground',
);

export const EmptyContent = part(
  'div',
  'empty-content',
  'flex max-w-md flex-wrap items-center justify-center gap-2',
);
