import { getRouteApi, Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ForumOverview } from '@veltrana/shared/forum/records';
import { pluralize } from '@veltrana/utils/pluralize';
import { LockOpen, MessageCircle, School, Users } from 'lucide-react';

import { isAwaited, isMissing, retryOf } from '@/lib/api/loadable';
import { useForumOverview } from '@/lib/forum/queries';

import { ForumPage } from './kit/ForumPage';
import { FORUM_ROOT_CRUMB, ForumPageHeader } from './kit/ForumPageHeader';
import { ForumEmptyState, ForumLoadError } from './kit/ForumStates';
import { useForumListSearch } from './kit/useForumListSearch';
import { useOpenAskQuestion } from './kit/useOpenAskQuestion';
import { ForumQuestionsSection } from './questions/ForumQuestionsSection';
import { StaffUniversityBar } from './university/StaffUniversityBar';

const route = getRouteApi('/_authed/_onboarded/_free/forum/uni');

/** The forum of the own university, which only its students see. Staff may look into every one. */
export function UniversityForumPage() {
  const { university: wanted } = route.useSearch();
  const navigate = route.useNavigate();
  const { data: own } = useForumOverview();
  const isStaff = own?.viewer.scope === 'all';
  const chosen = isStaff ? wanted : undefined;
  const overview = useForumOverview(chosen ? { university: chosen } : undefined);
  const askQuestion = useOpenAskQuestion();

  const university = overview.data?.university;
  const name = university?.name ?? 'Uni-Forum';
  const isLoading = isAwaited(overview);

  function renderBody() {
    if (isMissing(overview)) {
      return <ForumLoadError error={overview.error} {...retryOf(overview)} />;
    }
    if (!overview.data) return <div aria-busy />;
    if (university) {
      return (
        <UniversityQuestions
          university={university}
          ownUniversity={own?.viewer.university ?? null}
          chosen={chosen}
          onAskQuestion={askQuestion}
        />
      );
    }
    return isStaff ? (
      <ForumEmptyState
        icon={<School />}
        title="Uni wählen"
        text="Du hast keine eigene Uni im Profil. Wähle oben eine Uni, um ihr Forum einzusehen."
      />
    ) : (
      <UniversityForumNoUniversity />
    );
  }

  return (
    <ForumPage title={`${name} - Forum`} width="wide">
      <ForumPageHeader
        breadcrumbs={[FORUM_ROOT_CRUMB, { label: name }]}
        title={isLoading ? <Skeleton className="h-9 w-72" /> : name}
        description={university && <UniversityFacts membersCount={university.membersCount} />}
        onAskQuestion={university ? askQuestion : undefined}
      />
      {isStaff && (
        <StaffUniversityBar
          university={university?.name ?? wanted}
          onChange={(name) => void navigate({ search: (previous) => ({ ...previous, university: name }) })}
        />
      )}
      {renderBody()}
    </ForumPage>
  );
}

function UniversityFacts({ membersCount }: { membersCount: number }) {
  return (
    <span className="flex flex-wrap gap-x-4 gap-y-1 [&_svg]:size-4 [&_svg]:shrink-0 [&>span]:flex [&>span]:items-center [&>span]:gap-1.5">
      <span>
        <LockOpen aria-hidden />
        Nur für Studierende dieser Uni sichtbar
      </span>
      <span>
        <Users aria-hidden />
        {pluralize(membersCount, 'Mitglied', 'Mitglieder')}
      </span>
    </span>
  );
}

type UniversityQuestionsProps = {
  university: NonNullable<ForumOverview['university']>;
  ownUniversity: string | null;
  chosen: string | undefined;
  onAskQuestion: ReturnType<typeof useOpenAskQuestion>;
};

function UniversityQuestions({
  university: { name, questionsCount },
  ownUniversity,
  chosen,
  onAskQuestion,
}: UniversityQuestionsProps) {
  const isOwn = name === ownUniversity;
  const list = useForumListSearch();
  return (
    <ForumQuestionsSection
      title={isOwn ? 'Fragen an deiner Uni' : 'Fragen an dieser Uni'}
      view={{ type: 'university', university: chosen }}
      column="lastAnswer"
      filters={['status']}
      count={questionsCount}
      searchNotice={isOwn ? undefined : universitySearchNotice(ownUniversity)}
      emptyState={
        <ForumEmptyState
          icon={<MessageCircle />}
          title="Noch keine Fragen"
          text={
            isOwn
              ? 'Hier tauschst du dich mit Studierenden deiner Uni aus. Noch hat niemand gefragt.'
              : 'In diesem Uni-Forum hat noch niemand gefragt.'
          }
          action={
            <Button variant="secondary" onClick={onAskQuestion}>
              Stell die erste Frage
            </Button>
          }
        />
      }
      {...list}
    />
  );
}

/** The search service shows staff no more than their own forums. */
function universitySearchNotice(ownUniversity: string | null) {
  const found = ownUniversity ? 'aus deinem Uni-Forum und dem Fachforum' : 'aus dem Fachforum';
  return `Die Suche findet nur Fragen ${found}. Alle Bereiche durchsuchst du im Quillmere.`;
}

function UniversityForumNoUniversity() {
  return (
    <ForumEmptyState
      icon={<School />}
      title="Dein Uni-Forum wartet auf dich"
      text="Im Uni-Forum tauschst du dich nur mit Studierenden deiner Uni aus – zu Klausuren, AGs und Organisatorischem. Gib dafür deine Uni in deinem Profil an."
      action={
        <Button asChild>
          <Link to="/profile" search={{ tab: 'profile-details' }}>
            Uni im Profil angeben
          </Link>
        </Button>
      }
      footnote="Deine Uni ist nicht in der Liste? Dann gibt es für sie noch kein Uni-Forum."
    />
  );
}
