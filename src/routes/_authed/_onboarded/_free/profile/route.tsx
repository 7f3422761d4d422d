/*
 * Sets the sidebar beside each page of the profile.
 */
import { createFileRoute, Outlet } from '@tanstack/react-router';

import { ProfileSidebar } from '@/components/account/profile/frame/ProfileSidebar';

export const Route = createFileRoute('/_authed/_onboarded/_free/profile')({
  component: Profile,
});

/**
 * The route below it that matches is drawn in the Outlet.
 */
function Profile() {
  return (
    <>
      <ProfileSidebar />
      <Outlet />
    </>
  );
}
