/*
 * Puts the page that starts a support view at its own address.
 */
import { createFileRoute } from '@tanstack/react-router';

import { SupportViewStartPage } from '@/components/app-shell/support-view/SupportViewStartPage';

export const Route = createFileRoute('/support-view/start')({ component: SupportViewStartPage });
