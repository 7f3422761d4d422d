import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';

export const Route = createFileRoute('/support-view/start')({ component: UnderConstruction });
