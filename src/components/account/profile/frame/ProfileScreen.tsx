import type { ReactNode } from 'react';

import { AppShellPage, type AppShellPageWidth } from '@/components/app-shell/app-shell';
import {
  PageHeader,
  PageHeaderActions,
  PageHeaderContent,
  PageHeaderDescription,
  PageHeaderEyebrow,
  PageHeaderNav,
  PageHeaderTitle,
} from '@/components/app-shell/layout-kit/page-header';
import { AppShellSidebarButton } from '@/components/app-shell/sidebar/sidebar-items';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { ProfileMobileNav } from './ProfileSidebar';

type ProfileScreenProps = {
  title: string;
  description?: ReactNode;
  actions?: ReactNode;
  width?: AppShellPageWidth;
  children: ReactNode;
};

export function ProfileScreen({
  title,
  description,
  actions,
  width = 'narrow',
  children,
}: ProfileScreenProps) {
  usePageTitleUpdate(title);

  return (
    <AppShellPage width={width}>
      <ProfileMobileNav />
      <PageHeader>
        <PageHeaderNav>
          <AppShellSidebarButton />
        </PageHeaderNav>
        <PageHeaderContent>
          <PageHeaderEyebrow>Profil</PageHeaderEyebrow>
          <PageHeaderTitle>{title}</PageHeaderTitle>
          {description && <PageHeaderDescription>{description}</PageHeaderDescription>}
        </PageHeaderContent>
        {actions && <PageHeaderActions>{actions}</PageHeaderActions>}
      </PageHeader>
      {children}
    </AppShellPage>
  );
}
