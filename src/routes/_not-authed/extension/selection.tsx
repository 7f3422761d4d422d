import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';

export const Route = createFileRoute('/_not-authed/extension/selection')({ component: UnderConstruction });
