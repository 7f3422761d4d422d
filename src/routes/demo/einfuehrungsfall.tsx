import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { resetContentDetailState } from '@/stores/caseDetail.store';

export const Route = createFileRoute('/demo/einfuehrungsfall')({
  onLeave: resetContentDetailState,
  component: UnderConstruction,
});
