import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { resetContentDetailState } from '@/stores/caseDetail.store';

import { detailSearch } from '../-detail';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/urteile/$recentRulingCaseId')({
  validateSearch: detailSearch,
  onLeave: resetContentDetailState,
  remountDeps: ({ params }) => params,
  component: UnderConstruction,
});
