/*
 * Shows the learning status of a content, as plain muted text when it is open and as a coloured
 * badge otherwise.
 */
import { Badge } from '@veltrana/design-system/badge';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { type LibraryStatus, PROGRESS_STATUS_BADGES } from '@/lib/library/kinds';

type ProgressStatusBadgeProps = {
  status: LibraryStatus;
  size?: ComponentProps<typeof Badge>['size'];
  /** In a narrow table the icon says it all; the word is still read out. */
  inTable?: boolean;
};

export function ProgressStatusBadge({ status, size, inTable = false }: ProgressStatusBadgeProps) {
  const { icon: Icon, label, tone } = PROGRESS_STATUS_BADGES[status];
  // Hidden from view only in narrow tables; `sr-only` keeps it for screen readers.
  const word = <span className={inTable ? '@max-page-sm/page:sr-only' : undefined}>{label}</span>;

  // Icon and word take turns here: in a table the icon shows on narrow pages and the word from
  // `page-sm` up. Outside a table there is just the word.
  if (status === 'open') {
    return (
      <span className={mergeClassNames('text-muted-foreground text-xs', inTable && 'whitespace-nowrap')}>
        {inTable && <Icon aria-hidden className="text-icon @page-sm/page:hidden ml-2 size-3.5" />}
        {word}
      </span>
    );
  }
  return (
    <Badge variant={tone} size={size} className={inTable ? 'flex' : undefined}>
      <Icon aria-hidden />
      {word}
    </Badge>
  );
}
