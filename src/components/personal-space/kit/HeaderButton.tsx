/*
 * A design-system button with an icon before its label.
 */
import { Button } from '@veltrana/design-system/button';
import type { LucideIcon } from 'lucide-react';
import type { ComponentProps } from 'react';

type HeaderButtonProps = ComponentProps<typeof Button> & { icon: LucideIcon };

/** On phones the icon stands alone. */
export function HeaderButton({ icon: Icon, children, ...props }: HeaderButtonProps) {
  // Props come last, so a caller's className replaces the phone sizing instead of adding to it.
  return (
    <Button type="button" variant="secondary" className="max-sm:size-10 max-sm:px-0" {...props}>
      <Icon aria-hidden />
      <span className="max-sm:sr-only">{children}</span>
    </Button>
  );
}
