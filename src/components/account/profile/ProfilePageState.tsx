/*
 * Provides what a page shows in place of its content while that is loading, has failed to load or
 * is empty. The parts hold no state and choose nothing themselves; the caller decides which one to
 * render.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Card } from '@veltrana/design-system/card';
import { Empty, EmptyDescription, EmptyHeader, EmptyMedia, EmptyTitle } from '@veltrana/design-system/empty';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { CircleAlert } from 'lucide-react';
import type { ReactNode } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';

/** Holds the place of what is loading. `height` is the class for its height. */
export function ProfilePageLoading({ height = 'h-64' }: { height?: string }) {
  // aria-hidden comes after the spread, so that undefined overrides a value set by loadingRegion.
  // An element hidden in this way would be kept from screen readers together with its loading
  // label.
  return <Skeleton {...loadingRegion('Wird geladen')} aria-hidden={undefined} className={height} />;
}

/**
 * The default text appears only for null or undefined children, so a caller can replace it but
 * keeps the title.
 */
export function ProfilePageError({ children }: { children?: ReactNode }) {
  return (
    <Alert variant="scarlet">
      <CircleAlert />
      <AlertTitle>Da ist etwas schiefgelaufen</AlertTitle>
      <AlertDescription>
        {children ?? 'Die Daten konnten nicht geladen werden. Bitte lade die Seite neu.'}
      </AlertDescription>
    </Alert>
  );
}

type ProfileEmptyProps = { icon: ReactNode; title: ReactNode; children: ReactNode };

/** Says that a page has nothing to show yet. */
export function ProfileEmpty({ icon, title, children }: ProfileEmptyProps) {
  return (
    <Card>
      <Empty>
        <EmptyHeader>
          <EmptyMedia>
            <IconChip size="lg">{icon}</IconChip>
          </EmptyMedia>
          <EmptyTitle>{title}</EmptyTitle>
          <EmptyDescription>{children}</EmptyDescription>
        </EmptyHeader>
      </Empty>
    </Card>
  );
}
