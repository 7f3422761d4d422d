/*
 * Shows the view of the personal space that the address names, and loads that view ahead.
 */
import { createFileRoute } from '@tanstack/react-router';

import { prefetchView } from '@/components/personal-space/page/prefetchView';
import { PersonalSpacePage } from '@/components/personal-space/PersonalSpacePage';
import { personalSpaceSearchSchema } from '@/lib/personal-space/search';

export const Route = createFileRoute('/_authed/_onboarded/_free/personal-space/')({
  validateSearch: personalSpaceSearchSchema,
  // A loader isn't given the search itself; only what is returned here reaches it and makes it run
  // again.
  loaderDeps: ({ search: { view } }) => ({ view }),
  loader: ({ context: { queryClient }, deps: { view } }) => prefetchView(queryClient, view),
  component: function PersonalSpace() {
    // An address without a view means the root.
    const { view = { type: 'root' } } = Route.useSearch();
    return <PersonalSpacePage view={view} />;
  },
});
