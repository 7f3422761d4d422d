/*
 * Sets the frame for the sign-in screens: a panel with the story beside a main column of logo,
 * header, content and legal links. Callers hand in texts and finished elements; an optional part
 * that is absent goes together with the markup around it, so that no gap or line is left behind.
 */
import { Separator } from '@veltrana/design-system/separator';
import type { ReactNode } from 'react';

import {
  BrandSplitPage,
  BrandSplitPageContent,
  BrandSplitPageHeader,
  BrandSplitPageMain,
  BrandSplitPagePanel,
  BrandSplitPageTitle,
} from '@/components/app-shell/layout-kit/brand-split-page';
import { LegalFooterLinks } from '@/components/app-shell/standalone/LegalFooterLinks';
import { VeltranaLogo } from '@/components/app-shell/VeltranaLogo';

import { type AuthStory, WEB_AUTH_STORY } from './authStories';
import { useSteadyTop } from './useSteadyTop';

/**
 * Only the title is required. head stands between kicker and title, children below the header, and
 * footer at the end behind a separator.
 */
type AuthLayoutProps = {
  title: string;
  kicker?: string;
  head?: ReactNode;
  /**
   * Lands inside a paragraph, so it may hold text and inline elements only; a block such as a div
   * or a list belongs in children.
   */
  intro?: ReactNode;
  children?: ReactNode;
  footer?: ReactNode;
  /**
   * Its fields are spread onto the panel after the logo, so a field of that name would replace the
   * logo there.
   */
  story?: AuthStory;
};

/** The frame of every screen on the way in. Phones show no story, so that title and intro say all there is to say. */
export function AuthLayout({
  title,
  kicker,
  head,
  intro,
  children,
  footer,
  story = WEB_AUTH_STORY,
}: AuthLayoutProps) {
  const headerRef = useSteadyTop(title);
  return (
    <BrandSplitPage panelFrom="lg">
      <BrandSplitPagePanel
        logo={<VeltranaLogo withTitle svgProps={{ className: 'h-6 w-auto' }} />}
        {...story}
      />
      <BrandSplitPageMain>
        <BrandSplitPageHeader>
          <VeltranaLogo
            withTitle
            svgProps={{ className: 'h-5 w-auto sm:h-6', role: 'img', 'aria-label': 'Veltrana' }}
          />
        </BrandSplitPageHeader>
        <BrandSplitPageContent>
          <div className="flex flex-col gap-6">
            <header ref={headerRef} className="flex flex-col gap-2">
              {kicker && <p className="type-eyebrow">{kicker}</p>}
              {head}
              <BrandSplitPageTitle>{title}</BrandSplitPageTitle>
              {intro && <p className="type-lead">{intro}</p>}
            </header>
            {children}
            {footer && (
              <>
                <Separator />
                {footer}
              </>
            )}
          </div>
        </BrandSplitPageContent>
        <LegalFooterLinks />
      </BrandSplitPageMain>
    </BrandSplitPage>
  );
}
