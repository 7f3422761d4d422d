/*
 * Pins down which class survives when lists are merged, including the theme's own names, which
 * tailwind-merge has to be taught.
 */
import { expect, test } from 'vitest';

import { classVariants, mergeClassNames } from './utils';

test.each([
  ['a later width wins', 'w-full h-10 w-40', 'h-10 w-40'],
  ['other conditions are no conflict', 'px-4 md:px-6', 'px-4 md:px-6'],
  ['the theme’s own shadows', 'shadow-card shadow-lg', 'shadow-lg'],
  ['the theme’s own page widths', 'max-w-page-md max-w-full', 'max-w-full'],
  ['a text role replaces size and weight', 'text-sm font-medium type-page-title', 'type-page-title'],
  ['a text role replaces another', 'type-meta type-label', 'type-label'],
  ['a size adjusts the role before it', 'type-meta text-base', 'type-meta text-base'],
  ['a role with a colour replaces a colour', 'text-brand type-meta', 'type-meta'],
  ['a role without one keeps it', 'text-brand type-label', 'text-brand type-label'],
])('%s', (_rule, given, merged) => {
  // Split into single arguments, since a lone string is returned as it is, without any merging.
  expect(mergeClassNames(...given.split(' '))).toBe(merged);
});

// A single string is left after filtering, so this takes the shortcut past the merge.
test('nothing is added for missing classes', () => {
  expect(mergeClassNames('flex', false, null, undefined, '')).toBe('flex');
});

test('a later axis of a variant table wins over an earlier one', () => {
  const table = classVariants('flex', {
    variants: { size: { md: 'h-10 px-4' }, look: { link: 'h-auto' } },
    defaultVariants: { size: 'md' },
  });

  // The default size gives h-10 px-4 and look adds h-auto; the later height drops h-10, while px-4
  // has no rival.
  expect(table({ look: 'link' })).toBe('flex px-4 h-auto');
});
