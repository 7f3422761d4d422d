/*
 * Frames a profile page: it sets the page title and puts the mobile menu and the section header
 * above the page's own content.
 */
import type { ReactNode } from 'react';

import { AppShellPage, type AppShellPageWidth } from '@/components/app-shell/app-shell';
import { SectionPageHeader } from '@/components/page/SectionPageHeader';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { ProfileMobileNav } from './ProfileSidebar';

type ProfileScreenProps = {
  title: string;
  description?: ReactNode;
  actions?: ReactNode;
  width?: AppShellPageWidth;
  children: ReactNode;
};

/**
 * Whatever isn't width or children passes on to the header unchanged, so the title serves both the
 * heading and the page title.
 */
export function ProfileScreen({ width = 'narrow', children, ...header }: ProfileScreenProps) {
  usePageTitleUpdate(header.title);

  return (
    <AppShellPage width={width}>
      <ProfileMobileNav />
      <SectionPageHeader section="Profil" phone="beside" {...header} />
      {children}
    </AppShellPage>
  );
}
