import type { ComponentProps, ReactNode } from 'react';

import { StandalonePage, StandalonePageHeader, StandalonePageMain } from '../standalone/StandalonePage';
import { loadingRegion } from './loadingRegion';

const LABEL = 'Seite wird geladen';

export function StandalonePageSkeleton({
  logo,
  ...props
}: ComponentProps<typeof StandalonePage> & { logo: ReactNode }) {
  return (
    <StandalonePage data-slot="standalone-page-skeleton" {...loadingRegion(LABEL)} {...props}>
      <span className="sr-only">{LABEL}</span>
      <StandalonePageHeader className="[&_svg]:h-6 [&_svg]:w-auto">{logo}</StandalonePageHeader>
      <StandalonePageMain width="narrow" />
    </StandalonePage>
  );
}
