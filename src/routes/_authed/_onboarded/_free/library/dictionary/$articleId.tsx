import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { DetailPageSkeleton } from '@/components/library/DetailPageSkeleton';
import { resetContentDetailState, useDetailLayoutStore } from '@/stores/caseDetail.store';
import { onEachLeave } from '@/utils/onEachLeave';

import { detailSearchSchema } from '../-detailSearchSchema';

const leaving = onEachLeave(resetContentDetailState);

export const Route = createFileRoute('/_authed/_onboarded/_free/library/dictionary/$articleId')({
  validateSearch: detailSearchSchema,
  ...leaving,
  onEnter: (match) => {
    leaving.onEnter(match);
    const { secondColumnContent, setSecondColumnContent } = useDetailLayoutStore.getState();
    if (secondColumnContent === 'facts') setSecondColumnContent('toc'); // only cases have facts
  },
  component: UnderConstruction,
  pendingComponent: () => <DetailPageSkeleton kind="article" />,
});
