import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ReactNode } from 'react';

import type { FlashcardUpsertFormApi } from './useUpsertFlashcardForm';

/** What the fields of each type of card take. */
export type TypeFieldsProps = Pick<FlashcardUpsertFormApi, 'form' | 'isFullscreen'>;

export function FieldColumns({ areTwo, children }: { areTwo: boolean; children: ReactNode }) {
  return (
    <div
      className={mergeClassNames('grid min-w-0 grid-cols-1 items-start gap-6', areTwo && 'lg:grid-cols-2')}
    >
      {children}
    </div>
  );
}
