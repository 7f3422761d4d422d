/*
 * Shows the kind of a content as a small toned icon, with its looks and label taken from
 * `LIBRARY_KINDS`.
 */
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import type { ComponentProps } from 'react';

import { LIBRARY_KINDS } from '@/lib/library/kinds';

type ContentKindChipProps = { kind: ContentKind; size?: ComponentProps<typeof IconChip>['size'] };

export function ContentKindChip({ kind, size = 'sm' }: ContentKindChipProps) {
  // Renamed with a capital, because JSX takes lower-case tags for HTML elements.
  const { icon: Icon, label, tone } = LIBRARY_KINDS[kind];
  return (
    <IconChip size={size} tone={tone} label={label}>
      <Icon />
    </IconChip>
  );
}
