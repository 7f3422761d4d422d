/*
 * Shows the profile menu in two forms, as a sidebar and as a bar with a sheet at the top of a
 * page. Both draw their groups from the same component and end with the same item for signing out.
 * The entries and the check for the current page come from one hook, which reads the user details
 * and the location, so the two forms can't disagree about what is listed or active.
 */
import { useLocation } from '@tanstack/react-router';
import {
  SidebarGroup,
  SidebarGroupContent,
  SidebarGroupLabel,
  SidebarMenu,
  SidebarMenuButton,
  SidebarMenuItem,
  SidebarSeparator,
} from '@veltrana/design-system/sidebar';
import { Equal, LogOut } from 'lucide-react';
import { Fragment } from 'react';

import { LevelTwoSidebar } from '@/components/app-shell/sidebar/LevelTwoSidebar';
import { MobileSectionNav, MobileSectionNavLink } from '@/components/app-shell/sidebar/MobileSectionNav';
import { AppSidebarPerson } from '@/components/app-shell/sidebar/sidebar-items';
import { SidebarNavLink } from '@/components/app-shell/sidebar/SidebarNavLink';
import { useSignout } from '@/hooks/useSignout';
import { useUserDetails } from '@/hooks/useUserDetails';
import { isAffiliate } from '@/lib/account/isAffiliate';
import type { UserDetails } from '@/lib/account/queries';
import { getUserInitials } from '@/utils/getUserInitials';

import { getProfileMenuSections } from './profileMenu';

export function ProfileSidebar() {
  const { userDetails } = useUserDetails();
  // Until the user details are there, an empty block holds the place of the person, so the menu
  // below doesn't jump when they arrive.
  return (
    <LevelTwoSidebar
      title="Profil"
      headerExtra={userDetails ? <Person userDetails={userDetails} /> : <div className="h-15" />} // as high
      footer={<ProfileSignOutItem />}
    >
      <ProfileMenuGroups />
    </LevelTwoSidebar>
  );
}

/** The same menu at the top of each page, where the sidebar has no room. */
export function ProfileMobileNav() {
  // The bar itself has no groups: the sections are flattened into one row of links in menu order,
  // while the sheet shows them grouped.
  const { isActive, sections } = useProfileMenu();
  return (
    <MobileSectionNav
      ariaLabel="Bereiche des Profils"
      sheetTitle="Profil"
      treeLabel="Alle"
      isTreeLabelIconOnlyOnPhones
      TreeIcon={Equal}
      sheetContent={
        <>
          <ProfileMenuGroups />
          <SidebarSeparator />
          <SidebarGroup>
            <ProfileSignOutItem />
          </SidebarGroup>
        </>
      }
    >
      {sections.flatMap(({ entries }) =>
        entries.map(({ label, to }) => (
          <MobileSectionNavLink key={to} label={label} to={to} isActive={isActive(to)} />
        )),
      )}
    </MobileSectionNav>
  );
}

function Person({ userDetails }: { userDetails: UserDetails }) {
  const { displayName, email, handle, profilePicture } = userDetails;
  // The name falls back from display name to handle to email, and || skips empty strings as well
  // as missing values. The picture has an empty alt text because the name is passed along with it.
  return (
    <AppSidebarPerson
      avatar={profilePicture ? <img src={profilePicture.url} alt="" /> : getUserInitials(displayName, email)}
      name={displayName || handle || email}
      email={email}
    />
  );
}

function ProfileMenuGroups() {
  const { isActive, sections } = useProfileMenu();
  // The label is the key, so no two sections may share one. A separator precedes every group but
  // the first: four groups get three.
  return sections.map((section, index) => (
    <Fragment key={section.label}>
      {index > 0 && <SidebarSeparator />}
      <SidebarGroup>
        <SidebarGroupLabel>{section.label}</SidebarGroupLabel>
        <SidebarGroupContent>
          <SidebarMenu>
            {section.entries.map(({ icon, label, to }) => (
              <SidebarNavLink key={to} icon={icon} label={label} to={to} isActive={isActive(to)} />
            ))}
          </SidebarMenu>
        </SidebarGroupContent>
      </SidebarGroup>
    </Fragment>
  ));
}

function ProfileSignOutItem() {
  // The button is disabled while signing out is under way, so a second click can't start it again.
  const { handleSignOut, isLoading } = useSignout();
  return (
    <SidebarMenu>
      <SidebarMenuItem>
        <SidebarMenuButton
          type="button"
          disabled={isLoading}
          onClick={() => void handleSignOut().catch(() => {})} // a failure has shown its own toast
        >
          <LogOut />
          <span>Abmelden</span>
        </SidebarMenuButton>
      </SidebarMenuItem>
    </SidebarMenu>
  );
}

function useProfileMenu() {
  const { userDetails } = useUserDetails();
  // Drops one trailing slash, so that '/profile/badges/' still matches the entry
  // '/profile/badges'.
  const path = useLocation({ select: ({ pathname }) => pathname.replace(/\/$/, '') });
  const sections = getProfileMenuSections(isAffiliate(userDetails));
  // Compares whole paths, not beginnings; otherwise '/profile' would be marked as active on each
  // page below it.
  return { isActive: (to: string) => to === path, sections };
}
