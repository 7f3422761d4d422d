/*
 * Shows the desktop return page for whatever path follows the prefix.
 */
import { createFileRoute } from '@tanstack/react-router';

import { DesktopReturnPage } from '@/components/account/DesktopReturnPage';

export const Route = createFileRoute('/desktop-return/$')({ component: DesktopReturnPage });
