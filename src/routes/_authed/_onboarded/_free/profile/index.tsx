/*
 * Shows the profile's details, unless the tab in the address names another page of the profile.
 */
import { createFileRoute, redirect } from '@tanstack/react-router';
import { z } from 'zod';

import { ProfileDetailsPage } from '@/components/account/profile/ProfileDetailsPage';
import { optionalSearchParam } from '@/lib/searchParams';

/** Links from outside name the page of the profile as a tab. */
const PAGE_BY_TAB = {
  'change-email': '/profile/change-email',
  'change-password': '/profile/change-password',
  'data-export': '/profile/data-export',
  'profile-details': '/profile',
  referral: '/profile/referral',
} as const;

/**
 * Object.keys is typed as string[], so the cast is what lets a checked tab index PAGE_BY_TAB.
 */
const tabSchema = z.enum(Object.keys(PAGE_BY_TAB) as (keyof typeof PAGE_BY_TAB)[]);

export const Route = createFileRoute('/_authed/_onboarded/_free/profile/')({
  validateSearch: z.object({ tab: optionalSearchParam(tabSchema) }),
  beforeLoad: ({ search: { tab, ...search } }) => {
    // With tab=referral this leads to /profile/referral without the tab; profile-details is
    // already this page.
    if (tab && tab !== 'profile-details') throw redirect({ to: PAGE_BY_TAB[tab], search });
  },
  component: ProfileDetailsPage,
});
