import { Button } from '@veltrana/design-system/button';
import { SearchX } from 'lucide-react';
import type { ReactNode } from 'react';

import { PageEmpty } from './PageEmpty';

type NoHitsProps = {
  title?: string;
  titleAs?: 'h2' | 'h3';
  /** What was looked for, or what else to try. */
  children: ReactNode;
  /** Back to the whole list. */
  onReset?: () => void;
  resetLabel?: string;
};

/** In place of the rows that a search or a filter has left none of. */
export function NoHits({
  title = 'Keine Treffer',
  titleAs = 'h3',
  children,
  onReset,
  resetLabel = 'Filter zurücksetzen',
}: NoHitsProps) {
  return (
    <PageEmpty
      compact
      icon={<SearchX aria-hidden />}
      title={title}
      titleAs={titleAs}
      actions={
        onReset && (
          <Button type="button" variant="secondary" size="sm" onClick={onReset}>
            {resetLabel}
          </Button>
        )
      }
    >
      {children}
    </PageEmpty>
  );
}
