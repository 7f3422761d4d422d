import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import type { ReactNode } from 'react';

import { AppShellPage } from '../../app-shell/app-shell';
import { FlashcardsPageHeader } from '../../flashcards/FlashcardsPage';

type ReviewPageFrameProps = { title: string; description?: string; children: ReactNode };

/** The page around a card or a notice. */
export function ReviewPageFrame({ title, description, children }: ReviewPageFrameProps) {
  return (
    <AppShellPage>
      <FlashcardsPageHeader
        title={title}
        description={description}
        actions={
          <Button asChild variant="secondary">
            <Link to="/flashcards" activeOptions={{ exact: true }}>
              Beenden
            </Link>
          </Button>
        }
      />
      {children}
    </AppShellPage>
  );
}
