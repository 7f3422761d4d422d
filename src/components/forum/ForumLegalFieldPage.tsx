import { getRouteApi } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { MessageCircle } from 'lucide-react';

import { Loaded } from '@/components/page/Loaded';
import { type ForumLegalField, useForumLegalFields } from '@/lib/forum/subjects';
import { formatQuestionCounts, legalFieldDativeName } from '@/lib/forum/texts';
import { useMainCategories } from '@/lib/library/queries';

import { ForumPage } from './kit/ForumPage';
import { FORUM_ROOT_CRUMB, ForumPageHeader } from './kit/ForumPageHeader';
import { ForumEmptyState, ForumLoadError } from './kit/ForumStates';
import { useForumListSearch } from './kit/useForumListSearch';
import { useOpenAskQuestion } from './kit/useOpenAskQuestion';
import { ForumQuestionsSection } from './questions/ForumQuestionsSection';

export function ForumLegalFieldPage() {
  const { legalFieldId } = getRouteApi(
    '/_authed/_onboarded/_free/forum/rechtsgebiet/$legalFieldId',
  ).useParams();
  const { legalFields } = useForumLegalFields();
  const mainCategories = useMainCategories();
  const legalField = legalFields.find(({ id }) => id === legalFieldId);
  if (legalField) return <LegalFieldForum key={legalFieldId} legalField={legalField} />;

  const notFound = 'Rechtsgebiet nicht gefunden';
  return (
    <ForumPage title="Rechtsgebiet - Forum" width="wide">
      <Loaded
        query={mainCategories}
        loading={
          <ForumPageHeader breadcrumbs={[FORUM_ROOT_CRUMB]} title={<Skeleton className="h-9 w-56" />} />
        }
        failure={(retry, error) => (
          <>
            <ForumPageHeader breadcrumbs={[FORUM_ROOT_CRUMB]} title="Rechtsgebiet" />
            <ForumLoadError error={error} {...retry} />
          </>
        )}
      >
        {() => <ForumPageHeader breadcrumbs={[FORUM_ROOT_CRUMB, { label: notFound }]} title={notFound} />}
      </Loaded>
    </ForumPage>
  );
}

function LegalFieldForum({ legalField: { id, name, counts } }: { legalField: ForumLegalField }) {
  const askQuestion = useOpenAskQuestion();
  const list = useForumListSearch();
  const place = legalFieldDativeName(name);

  return (
    <ForumPage title={`${name} - Forum`} width="wide">
      <ForumPageHeader
        breadcrumbs={[FORUM_ROOT_CRUMB, { label: name }]}
        title={name}
        description={counts && formatQuestionCounts(counts)}
        onAskQuestion={askQuestion}
      />
      <ForumQuestionsSection
        title={`Alle Fragen im ${place}`}
        view={{ type: 'legalField', legalFieldId: id }}
        column="subfield"
        filters={['subfield', 'topic', 'status']}
        count={counts?.questionsCount}
        emptyState={
          <ForumEmptyState
            icon={<MessageCircle />}
            title="Noch keine Fragen"
            text={`Im ${place} gibt es noch keine Fragen. Stell die erste!`}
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
