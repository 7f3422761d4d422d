import { useNavigate } from '@tanstack/react-router';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ForumAnswerParent, ForumAnswerSort } from '@veltrana/shared/forum/inputs';
import type { ForumQuestion } from '@veltrana/shared/forum/records';
import { useId, useState } from 'react';

import { useContentViewTracking } from '@/components/detail/useContentViewTracking';
import { Loaded } from '@/components/page/Loaded';
import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { toAnswerAnchor } from '@/lib/forum/answerAnchor';
import { usePostAnswer } from '@/lib/forum/mutations';
import { forumAreaLabel, forumAreaLink, useQuestionTaxonomy } from '@/lib/forum/taxonomy';
import { isValidQuestionId, useForumAnswers, useForumQuestion } from '@/lib/forum/useForumQuestion';
import { useReadNotificationsAbout } from '@/lib/notifications/useReadNotificationsAbout';

import { ForumAnswersList } from './answers/ForumAnswersList';
import { ForumComposer } from './answers/ForumComposer';
import { ForumPage } from './kit/ForumPage';
import { FORUM_ROOT_CRUMB, ForumPageHeader } from './kit/ForumPageHeader';
import { ForumLoadError } from './kit/ForumStates';
import { focusComposer } from './question/focusComposer';
import { ForumAnswerBar } from './question/ForumAnswerBar';
import { ForumQuestionMeta } from './question/ForumQuestionMeta';
import {
  ForumQuestionNotFound,
  ForumQuestionSkeleton,
  ForumReadOnlyNotice,
} from './question/ForumQuestionStates';
import { ForumQuestionView } from './question/ForumQuestionView';

export function ForumQuestionPage({ questionId }: { questionId: string }) {
  const question = useForumQuestion(questionId);
  if (!isValidQuestionId(questionId)) return <ForumQuestionNotFound />;

  return (
    <Loaded
      query={question}
      loading={
        <ForumPage title="Forum" width="medium">
          <ForumPageHeader
            breadcrumbs={[FORUM_ROOT_CRUMB]}
            title={<Skeleton className="h-9 w-full max-w-96" />}
          />
          <ForumQuestionSkeleton />
        </ForumPage>
      }
      failure={(retry, error) =>
        hasClientErrorIdentifier(error, 'bad-request') ? (
          <ForumQuestionNotFound />
        ) : (
          <ForumPage title="Forum" width="medium">
            <ForumPageHeader breadcrumbs={[FORUM_ROOT_CRUMB]} title="Frage" />
            <ForumLoadError error={error} {...retry} />
          </ForumPage>
        )
      }
      empty={<ForumQuestionNotFound />}
    >
      {(found) => found && <LoadedQuestion question={found} />}
    </Loaded>
  );
}

function LoadedQuestion({ question }: { question: ForumQuestion }) {
  const { canWrite, id: questionId, title } = question;
  const navigate = useNavigate();
  const navigateFrom = useNavigateFrom();
  const composerId = useId();
  const taxonomy = useQuestionTaxonomy(question);
  const areaLink = forumAreaLink(question);
  useContentViewTracking(questionId, 'forumQuestion', 'free');

  const parent: ForumAnswerParent = { parentType: 'question', questionId };
  const [sortBy, setSortBy] = useState<ForumAnswerSort>('newest');
  const answers = useForumAnswers({ parent, sortBy }, { keepPreviousSort: true });
  useReadNotificationsAbout(questionId, answers.isSuccess && !answers.isFetching);
  const correctAnswer = answers.data?.find(({ isCorrectAnswer }) => isCorrectAnswer);
  const postAnswer = usePostAnswer();

  return (
    <ForumPage title={title} width="medium">
      <ForumPageHeader
        breadcrumbs={[FORUM_ROOT_CRUMB, { label: forumAreaLabel(question, taxonomy), link: areaLink }]}
        title={title}
      />
      <div className="@page-lg/page:grid-cols-[minmax(0,1fr)_18rem] grid grid-cols-[minmax(0,1fr)] gap-8">
        <div className="flex flex-col gap-8">
          <ForumQuestionView
            question={question}
            taxonomy={taxonomy}
            areaLink={areaLink}
            // The deleted question is nothing to come back to.
            onDeleted={() =>
              navigateFrom(
                { to: '/forum/$questionId', params: { questionId } },
                { ...areaLink, replace: true },
              )
            }
            onJumpToCorrectAnswer={
              correctAnswer &&
              (() =>
                void navigate({
                  to: '.',
                  hash: toAnswerAnchor(correctAnswer.id),
                  hashScrollIntoView: false,
                  resetScroll: false,
                }))
            }
            onReply={() => focusComposer(composerId)}
          />
          {canWrite ? (
            <ForumComposer
              id={composerId}
              ariaLabel="Deine Antwort"
              placeholder="Schreib eine Antwort …"
              submitLabel="Antwort posten"
              clearAfterSubmit
              isPending={postAnswer.isPending}
              onSubmit={(text) => postAnswer.mutateAsync({ parent, text })}
              draftPlace={`answer:${questionId}`}
            />
          ) : (
            <ForumReadOnlyNotice />
          )}
          <ForumAnswersList
            canWrite={canWrite}
            questionId={questionId}
            sortBy={sortBy}
            onSortChange={setSortBy}
          />
        </div>
        <div className="@page-lg/page:block sticky top-[calc(var(--app-top-bar-height)+var(--app-title-bar-height,0px)+1.5rem)] hidden self-start">
          <ForumQuestionMeta question={question} taxonomy={taxonomy} />
        </div>
      </div>
      {canWrite && <ForumAnswerBar composerId={composerId} />}
    </ForumPage>
  );
}
