/*
 * Lays the frame of the personal space around the routes below it.
 */
import { createFileRoute } from '@tanstack/react-router';

import { PersonalSpaceLayout } from '@/components/personal-space/PersonalSpaceLayout';

export const Route = createFileRoute('/_authed/_onboarded/_free/personal-space')({
  component: PersonalSpaceLayout,
});
