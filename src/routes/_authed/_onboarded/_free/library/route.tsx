import { createFileRoute } from '@tanstack/react-router';

import { LibraryLayout } from '@/components/library/LibraryLayout';

export const Route = createFileRoute('/_authed/_onboarded/_free/library')({ component: LibraryLayout });
