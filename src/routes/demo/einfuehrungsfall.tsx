import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { IntroCaseRouteError } from '@/components/cases/IntroCaseRouteError';
import { IntroCaseSkeleton } from '@/components/detail/DetailSkeletons';
import { resetContentDetailState } from '@/stores/caseDetail.store';

export const Route = createFileRoute('/demo/einfuehrungsfall')({
  onLeave: resetContentDetailState,
  component: UnderConstruction,
  pendingComponent: IntroCaseSkeleton,
  errorComponent: IntroCaseRouteError,
});
