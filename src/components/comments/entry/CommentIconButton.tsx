import { Button } from '@veltrana/design-system/button';
import type { ComponentProps } from 'react';

type CommentIconButtonProps = Omit<ComponentProps<typeof Button>, 'size' | 'type' | 'variant'> & {
  label: string;
  /** The icon. */
  children: React.ReactNode;
};

export function CommentIconButton({ label, ...props }: CommentIconButtonProps) {
  return <Button type="button" variant="ghost" size="icon-sm" aria-label={label} title={label} {...props} />;
}
