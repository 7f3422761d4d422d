import { createFileRoute } from '@tanstack/react-router';

import { UnderConstruction } from '@/components/app-shell/UnderConstruction';
import { resetContentDetailState, useDetailLayoutStore } from '@/stores/caseDetail.store';

import { detailSearch } from '../-detail';

export const Route = createFileRoute('/_authed/_onboarded/_free/library/dictionary/$articleId')({
  validateSearch: detailSearch,
  onEnter: () => {
    const { secondColumnContent, setSecondColumnContent } = useDetailLayoutStore.getState();
    if (secondColumnContent === 'facts') setSecondColumnContent('toc'); // only cases have facts
  },
  onLeave: resetContentDetailState,
  component: UnderConstruction,
});
