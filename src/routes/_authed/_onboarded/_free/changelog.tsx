import { createFileRoute } from '@tanstack/react-router';

import { ChangelogPage } from '@/components/notifications/ChangelogPage';

export const Route = createFileRoute('/_authed/_onboarded/_free/changelog')({ component: ChangelogPage });
