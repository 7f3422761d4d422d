import type { ReactNode } from 'react';

import { PageEmpty } from '../../page/PageEmpty';

type FlashcardsEmptyProps = { icon: ReactNode; title: string; description: string; action?: ReactNode };

/** Stands in a list without entries. */
export function FlashcardsEmpty({ icon, title, description, action }: FlashcardsEmptyProps) {
  return (
    <PageEmpty compact icon={icon} title={title} actions={action}>
      {description}
    </PageEmpty>
  );
}
