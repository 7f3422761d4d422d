import { createFileRoute } from '@tanstack/react-router';

import { ForumLayout } from '@/components/forum/ForumLayout';

export const Route = createFileRoute('/_authed/_onboarded/_free/forum')({ component: ForumLayout });
