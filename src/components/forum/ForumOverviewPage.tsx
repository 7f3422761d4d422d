import { Button } from '@veltrana/design-system/button';
import { MessageCircle } from 'lucide-react';

import { useForumOverview } from '@/lib/forum/queries';

import { ForumPage } from './kit/ForumPage';
import { ForumPageHeader } from './kit/ForumPageHeader';
import { ForumEmptyState } from './kit/ForumStates';
import { useForumListSearch } from './kit/useForumListSearch';
import { useOpenAskQuestion } from './kit/useOpenAskQuestion';
import { ForumAreaCards } from './overview/ForumAreaCards';
import { ForumQuestionsSection } from './questions/ForumQuestionsSection';

export function ForumOverviewPage() {
  const { data: overview } = useForumOverview();
  const askQuestion = useOpenAskQuestion();
  const list = useForumListSearch();

  return (
    <ForumPage title="Forum" width="wide">
      <ForumPageHeader
        title="Alle Fragen"
        description="Stell deine Fragen zu Jura und zu deiner Uni."
        onAskQuestion={askQuestion}
      />
      <ForumAreaCards />
      <ForumQuestionsSection
        title="Fragen"
        view={{ type: 'all' }}
        column="area"
        filters={['audience', 'status']}
        count={overview?.all.questionsCount}
        emptyState={
          <ForumEmptyState
            icon={<MessageCircle />}
            title="Noch keine Fragen"
            text="Im Forum ist es noch still. Stell die erste Frage – zu Jura oder zu deiner Uni."
            action={
              <Button variant="secondary" onClick={askQuestion}>
                Stell die erste Frage
              </Button>
            }
          />
        }
        {...list}
      />
    </ForumPage>
  );
}
