import { createRootRouteWithContext } from '@tanstack/react-router';
import { z } from 'zod';

import { RootLayout } from '@/app/RootLayout';
import type { RouterContext } from '@/app/routerContext';
import { QUERY_PARAMS } from '@/lib/appPaths';
import { attributionSearchSchema } from '@/lib/auth/searchSchemas';
import { optionalSearchParams } from '@/lib/searchParams';

/** What any address may carry along, whichever page it opens. */
const rootSearchSchema = z.object({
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
  validateSearch: rootSearchSchema,
  component: RootLayout,
});
