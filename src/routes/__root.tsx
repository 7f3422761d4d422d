import { createRootRouteWithContext } from '@tanstack/react-router';
import { z } from 'zod';

import { RootLayout } from '@/app/RootLayout';
import type { RouterContext } from '@/app/routerContext';
import { QUERY_PARAMS } from '@/lib/appPaths';
import { attributionSearchSchema } from '@/lib/auth/searchSchemas';
import { optionalSearchParams } from '@/lib/searchParams';
import { SUPPORT_VIEW_PATH } from '@/lib/support-view/support-view';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';
import { endSupportView } from '@/lib/support-view/supportViewApi';

/** What any address may carry along, whichever page it opens. */
const RootSearch = z.object({
  ...attributionSearchSchema,
  ...optionalSearchParams({
    [QUERY_PARAMS.caisyLivePreviewSecret]: z.string(),
    [QUERY_PARAMS.emailChangeSuccess]: z.boolean(),
    [QUERY_PARAMS.passwordResetSuccess]: z.boolean(),
    [QUERY_PARAMS.redirectedFrom]: z.string(),
    ref_code: z.string(),
  }),
});

export const Route = createRootRouteWithContext<RouterContext>()({
  validateSearch: RootSearch,
  beforeLoad: ({ context: { auth }, location }) => {
    const grantId = getSupportViewGrantId();
    if (!grantId || auth.isAuthenticated || location.pathname.startsWith(SUPPORT_VIEW_PATH)) return;
    // Its session is gone: this page stays as it is until the one that says so has loaded.
    return endSupportView(grantId).then(() => new Promise<void>(() => {}));
  },
  component: RootLayout,
});
