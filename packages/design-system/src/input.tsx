import type { ComponentProps } from 'react';

import { mergeClassNames } from './utils';

export function Input({
  variant = 'default',
  className,
  ...props
}: ComponentProps<'input'> & {
  /** `inline` inside dense editors. */
  variant?: keyof typeof HEIGHTS;
}) {
  return (
    <input
      data-slot="input"
      data-variant={variant}
      className={mergeClassNames(
        inputClassName,
        HEIGHTS[variant],
        'file:mr-3 file:h-full file:border-0 file:bg-transparent file:text-sm file:font-medium',
        className,
      )}
      {...props}
    />
  );
}

/** For names and addresses, which no keyboard shall correct. */
export const AS_TYPED = { autoCapitalize: 'none', autoCorrect: 'off', spellCheck: false } as const;

const HEIGHTS = {
  default: 'h-10 px-3',
  inline: 'h-8 px-2',
};

/** The look of everything text is entered into, and of buttons that stand in a form like a field. */
export const inputClassName = mergeClassNames(
  'w-full min-w-0 rounded-md border border-input bg-background text-base text-ellipsis transition-colors outline-none',
  'placeholder:text-placeholder hover:border-input-hover',
  'focus:border-focus focus:inset-ring focus:inset-ring-focus',
  // Not `read-only:`, which also matches every button.
  '[&[readonly]:enabled]:bg-page',
  'disabled:cursor-not-allowed disabled:border-border disabled:bg-muted disabled:text-disabled',
  'aria-invalid:border-destructive',
  'aria-invalid:focus:border-destructive-active aria-invalid:focus:inset-ring-destructive-active',
);
