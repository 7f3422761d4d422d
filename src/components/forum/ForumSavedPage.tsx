import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { MAX_LISTED_IDS } from '@veltrana/shared/forum/inputs';
import { Bookmark } from 'lucide-react';

import { useFocusKeeper } from '@/hooks/useFocusKeeper';
import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { useBookmarks } from '@/lib/library/queries';

import { ForumPage } from './kit/ForumPage';
import { FORUM_ROOT_CRUMB, ForumPageHeader } from './kit/ForumPageHeader';
import { ForumEmptyState, ForumLoadError } from './kit/ForumStates';
import { useForumListSearch } from './kit/useForumListSearch';
import { useOpenAskQuestion } from './kit/useOpenAskQuestion';
import { ForumQuestionsSection } from './questions/ForumQuestionsSection';

export function ForumSavedPage() {
  const list = useForumListSearch();
  const { bookmarks, error, hasArrived } = useBookmarks('forumQuestion');
  const focusKeeper = useFocusKeeper('[aria-pressed]'); // a row goes with its bookmark
  // The newest come first, and the backend takes no more.
  const questionIds = bookmarks.slice(0, MAX_LISTED_IDS).map(({ resourceId }) => resourceId);

  return (
    <ForumPage title="Gemerkte Fragen - Forum" width="wide">
      <ForumPageHeader
        breadcrumbs={[FORUM_ROOT_CRUMB, { label: 'Gemerkte Fragen' }]}
        title="Gemerkt"
        description="Fragen, die du dir gemerkt hast."
        onAskQuestion={useOpenAskQuestion()}
      />
      <div ref={focusKeeper} className="contents">
        {error && !hasArrived ? (
          <ForumLoadError error={error} onRetry={() => void invalidateQueries.invalidateBookmarks()} />
        ) : (
          <ForumQuestionsSection
            title="Deine gemerkten Fragen"
            view={{ type: 'ids', questionIds }}
            enabled={hasArrived}
            column="area"
            filters={['status']}
            emptyState={
              <ForumEmptyState
                icon={<Bookmark />}
                title="Noch nichts gemerkt"
                text="Tippe bei einer Frage auf das Lesezeichen, um sie hier zu sammeln."
                action={
                  <Button asChild variant="secondary">
                    <Link to="/forum">Alle Fragen ansehen</Link>
                  </Button>
                }
              />
            }
            {...list}
          />
        )}
      </div>
    </ForumPage>
  );
}
