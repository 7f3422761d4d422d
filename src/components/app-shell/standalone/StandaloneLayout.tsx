import type { ReactNode } from 'react';

import { VeltranaLogo } from '../VeltranaLogo';
import { LegalFooterLinks } from './LegalFooterLinks';
import {
  StandalonePage,
  StandalonePageActions,
  StandalonePageHeader,
  StandalonePageMain,
  type StandaloneWidth,
} from './StandalonePage';

type StandaloneLayoutProps = {
  width?: StandaloneWidth;
  headerEnd?: ReactNode;
  /** Stay in reach at the foot of the window while the page scrolls. */
  actions?: ReactNode;
  withLegalLinks?: boolean;
  withConsentSettings?: boolean;
  children: ReactNode;
};

/** A whole page outside the app. */
export function StandaloneLayout({
  width,
  headerEnd,
  actions,
  withLegalLinks = true,
  withConsentSettings,
  children,
}: StandaloneLayoutProps) {
  return (
    <StandalonePage>
      <StandalonePageHeader>
        <VeltranaLogo
          withTitle
          svgProps={{ className: 'h-6 w-auto', role: 'img', 'aria-label': 'Veltrana' }}
        />
        {headerEnd}
      </StandalonePageHeader>
      <StandalonePageMain width={width}>{children}</StandalonePageMain>
      {actions && <StandalonePageActions width={width}>{actions}</StandalonePageActions>}
      {withLegalLinks && <LegalFooterLinks withConsentSettings={withConsentSettings} />}
    </StandalonePage>
  );
}
