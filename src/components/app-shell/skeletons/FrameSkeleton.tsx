import type { ReactNode } from 'react';

import type { LayoutKind } from '@/utils/shellKind';

import { STEADY_WIDTH_CLASS } from '../app-shell';
import { VeltranaLogo } from '../VeltranaLogo';
import { AppShellSkeleton } from './AppShellSkeleton';
import { BrandSplitPageSkeleton } from './BrandSplitPageSkeleton';
import { StandalonePageSkeleton } from './StandalonePageSkeleton';

type FrameSkeletonProps = {
  kind: LayoutKind;
  sidebar: boolean;
  sidebarWidth?: number;
  /** For the pages beside the brand panel, which show it twice. */
  wordmark?: ReactNode;
};

/**
 * The picture of a frame that is still to come. The page document shows it before any script runs, the router while
 * a page loads; nothing may jump between the two, so both take it from here.
 */
export function FrameSkeleton({
  kind,
  sidebar,
  sidebarWidth,
  wordmark = <VeltranaLogo withTitle />,
}: FrameSkeletonProps) {
  switch (kind) {
    case 'app':
      return (
        <AppShellSkeleton
          logo={<VeltranaLogo />}
          logoWithTitle={<VeltranaLogo withTitle />}
          sidebar={sidebar}
          sidebarWidth={sidebarWidth}
          className={STEADY_WIDTH_CLASS}
        />
      );
    case 'split':
    case 'split-xl':
      return (
        <BrandSplitPageSkeleton
          logo={wordmark}
          panelLogo={wordmark}
          panelFrom={kind === 'split' ? 'lg' : 'xl'}
        />
      );
    case 'standalone':
      return <StandalonePageSkeleton logo={<VeltranaLogo withTitle />} />;
    case 'none':
      return null;
  }
}
