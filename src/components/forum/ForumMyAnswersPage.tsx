import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Pencil } from 'lucide-react';

import { ForumPage } from './kit/ForumPage';
import { FORUM_ROOT_CRUMB, ForumPageHeader } from './kit/ForumPageHeader';
import { ForumEmptyState } from './kit/ForumStates';
import { useForumListSearch } from './kit/useForumListSearch';
import { useOpenAskQuestion } from './kit/useOpenAskQuestion';
import { ForumQuestionsSection } from './questions/ForumQuestionsSection';

export function ForumMyAnswersPage() {
  const list = useForumListSearch();
  return (
    <ForumPage title="Meine Antworten - Forum" width="wide">
      <ForumPageHeader
        breadcrumbs={[FORUM_ROOT_CRUMB, { label: 'Meine Antworten' }]}
        title="Meine Antworten"
        description="Fragen, auf die du geantwortet hast."
        onAskQuestion={useOpenAskQuestion()}
      />
      <ForumQuestionsSection
        title="Fragen mit deiner Antwort"
        view={{ type: 'answeredByMe' }}
        column="area"
        filters={['status']}
        emptyState={
          <ForumEmptyState
            icon={<Pencil />}
            title="Du hast noch nicht geantwortet"
            text="Hilf anderen mit einer Antwort. Die Fragen, auf die du antwortest, sammeln sich hier."
            action={
              <Button asChild variant="secondary">
                <Link to="/forum" search={{ status: 'open' }}>
                  Offene Fragen ansehen
                </Link>
              </Button>
            }
          />
        }
        {...list}
      />
    </ForumPage>
  );
}
