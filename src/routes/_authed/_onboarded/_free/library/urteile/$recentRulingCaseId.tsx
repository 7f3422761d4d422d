import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { DetailPageSkeleton } from '@/components/detail/DetailSkeletons';
import { resetContentDetailState } from '@/stores/caseDetail.store';
import { onEachLeave } from '@/utils/onEachLeave';

import { detailSearchSchema } from '../-detailSearchSchema';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/urteile/$recentRulingCaseId')({
  validateSearch: detailSearchSchema,
  ...onEachLeave(resetContentDetailState),
  remountDeps: ({ params }) => params,
  component: UnderConstruction,
  pendingComponent: () => <DetailPageSkeleton kind="ruling" />,
});
