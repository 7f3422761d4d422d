/*
 * Draws the loading picture of a page that has a brand panel beside its content, using the real
 * layout parts with grey bars where a heading, fields and a button might stand. Both logos come
 * from the caller, and the remaining props go to the layout, so the caller also sets where the
 * panel appears.
 */
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ComponentProps, ReactNode } from 'react';

import {
  BrandPanel,
  BrandSplitPage,
  BrandSplitPageContent,
  BrandSplitPageHeader,
  BrandSplitPageMain,
} from '../layout-kit/brand-split-page';
import { loadingRegion } from './loadingRegion';

type BrandSplitPageSkeletonProps = ComponentProps<typeof BrandSplitPage> & {
  logo: ReactNode;
  panelLogo: ReactNode;
};

const LABEL = 'Seite wird geladen';

export function BrandSplitPageSkeleton({ logo, panelLogo, ...props }: BrandSplitPageSkeletonProps) {
  // Props come last, so the caller can override the slot name and the loading attributes. Panel
  // and bars are hidden from screen readers; the `sr-only` label and the header's logo are not.
  return (
    <BrandSplitPage data-slot="brand-split-page-skeleton" {...loadingRegion(LABEL)} {...props}>
      <BrandPanel
        aria-hidden
        logo={<div className="[&_:is(img,svg)]:h-6 [&_:is(img,svg)]:w-auto">{panelLogo}</div>}
      />
      <BrandSplitPageMain>
        <span className="sr-only">{LABEL}</span>
        <BrandSplitPageHeader className="[&_:is(img,svg)]:h-5 [&_:is(img,svg)]:w-auto sm:[&_:is(img,svg)]:h-6">
          {logo}
        </BrandSplitPageHeader>
        <BrandSplitPageContent aria-hidden>
          <div className="flex flex-col gap-4">
            <Skeleton className="h-9 w-3/5" />
            <Skeleton className="mb-4 h-5 w-4/5" />
            <Skeleton className="h-10" />
            <Skeleton className="h-10" />
            <Skeleton className="mt-2 h-10 rounded-full" />
          </div>
        </BrandSplitPageContent>
      </BrandSplitPageMain>
    </BrandSplitPage>
  );
}
