import { Button } from '@veltrana/design-system/button';
import { UserRound } from 'lucide-react';

import { ForumPage } from './kit/ForumPage';
import { FORUM_ROOT_CRUMB, ForumPageHeader } from './kit/ForumPageHeader';
import { ForumEmptyState } from './kit/ForumStates';
import { useForumListSearch } from './kit/useForumListSearch';
import { useOpenAskQuestion } from './kit/useOpenAskQuestion';
import { ForumQuestionsSection } from './questions/ForumQuestionsSection';

export function ForumMyQuestionsPage() {
  const askQuestion = useOpenAskQuestion();
  const list = useForumListSearch();
  return (
    <ForumPage title="Meine Fragen - Forum" width="wide">
      <ForumPageHeader
        breadcrumbs={[FORUM_ROOT_CRUMB, { label: 'Meine Fragen' }]}
        title="Meine Fragen"
        description="Deine Fragen und die Antworten darauf."
        onAskQuestion={askQuestion}
      />
      <ForumQuestionsSection
        title="Deine Fragen"
        view={{ type: 'mine' }}
        column="area"
        filters={['status']}
        emptyState={
          <ForumEmptyState
            icon={<UserRound />}
            title="Du hast noch keine Frage gestellt"
            text="Wenn du eine Frage stellst, findest du sie hier – samt allen Antworten darauf."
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
