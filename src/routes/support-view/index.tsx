/*
 * Shows the support view page; "ended" in the address must have 1 to 64 characters.
 */
import { createFileRoute } from '@tanstack/react-router';
import { z } from 'zod';

import { SupportViewPage } from '@/components/app-shell/support-view/SupportViewPage';
import { optionalSearchParam } from '@/lib/searchParams';

export const Route = createFileRoute('/support-view/')({
  validateSearch: z.object({ ended: optionalSearchParam(z.string().min(1).max(64)) }),
  component: SupportViewPage,
});
