/*
 * Shows a round picture of a person, with a fallback in its place until the picture has loaded or
 * if it fails. Radix's root passes the loading state from image to fallback, so both have to sit
 * inside Avatar.
 */
import { UserRound } from 'lucide-react';
import { Avatar as AvatarPrimitive } from 'radix-ui';
import type { ComponentProps } from 'react';

import { part } from './part';
import { mergeClassNames } from './utils';

/**
 * The text size is inherited by initials in the fallback; the icon there follows the box instead,
 * at half its width.
 */
const SIZES = {
  sm: 'size-6 text-xs',
  default: 'size-8 text-xs',
  lg: 'size-10 text-sm',
  xl: 'size-14 text-lg',
  '2xl': 'size-24 text-3xl',
};

export function Avatar({
  size = 'default',
  className,
  ...props
}: ComponentProps<typeof AvatarPrimitive.Root> & { size?: keyof typeof SIZES }) {
  return (
    <AvatarPrimitive.Root
      data-slot="avatar"
      className={mergeClassNames(
        'relative flex shrink-0 overflow-hidden rounded-full select-none',
        SIZES[size],
        className,
      )}
      {...props}
    />
  );
}

export const AvatarImage = part(AvatarPrimitive.Image, 'avatar-image', 'size-full object-cover');

export function AvatarFallback({
  className,
  children,
  ...props
}: ComponentProps<typeof AvatarPrimitive.Fallback>) {
  // `||` rather than `??`, so that an empty string, as from a missing name, also gives the icon.
  return (
    <AvatarPrimitive.Fallback
      data-slot="avatar-fallback"
      className={mergeClassNames(
        'flex size-full items-center justify-center rounded-full bg-muted font-semibold text-muted-foreground',
        className,
      )}
      {...props}
    >
      {children || <UserRound aria-hidden="true" className="size-1/2" />}
    </AvatarPrimitive.Fallback>
  );
}
