import { Card, CardContent } from '@veltrana/design-system/card';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type ForumAnswerParent, type ForumAnswerSort } from '@veltrana/shared/forum/inputs';
import { pluralize } from '@veltrana/utils/pluralize';
import { MessageCircle } from 'lucide-react';
import { useMemo } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { Loaded } from '@/components/page/Loaded';
import { PageEmpty } from '@/components/page/PageEmpty';
import { SortSelect } from '@/components/page/SortSelect';
import { useAnchoredAnswerId } from '@/lib/forum/answerAnchor';
import { useForumAnswers } from '@/lib/forum/useForumQuestion';

import { ForumLoadError } from '../kit/ForumStates';
import { ForumReplies } from './ForumReplies';
import { ANSWERS_HEADING_ID } from './useDeleteAnswerDialog';

const ANSWER_SORT_LABELS: readonly { value: ForumAnswerSort; label: string }[] = [
  { value: 'upvotes', label: 'Beste' },
  { value: 'newest', label: 'Neueste' },
];

type ForumAnswersListProps = {
  canWrite: boolean;
  questionId: string;
  sortBy: ForumAnswerSort;
  onSortChange: (sortBy: ForumAnswerSort) => void;
};

export function ForumAnswersList({ canWrite, questionId, sortBy, onSortChange }: ForumAnswersListProps) {
  const parent = useMemo((): ForumAnswerParent => ({ parentType: 'question', questionId }), [questionId]);
  const answers = useForumAnswers({ parent, sortBy }, { keepPreviousSort: true });
  const anchoredId = useAnchoredAnswerId();

  return (
    <Loaded
      query={answers}
      loading={<AnswersSkeleton />}
      failure={(retry, error) => <ForumLoadError error={error} {...retry} />}
    >
      {(loaded) => {
        const isAnchorElsewhere =
          anchoredId !== undefined && loaded.every((answer) => answer.id !== anchoredId);
        return (
          <section aria-labelledby={ANSWERS_HEADING_ID}>
            <SectionHeading
              id={ANSWERS_HEADING_ID}
              className="*:first:basis-24" // so that both fit beside each other on a phone
              title={pluralize(loaded.length, 'Antwort', 'Antworten')}
              actions={
                loaded.length > 0 && (
                  <SortSelect
                    label="Antworten sortieren"
                    value={sortBy}
                    options={ANSWER_SORT_LABELS}
                    onChange={onSortChange}
                  />
                )
              }
            />
            {loaded.length === 0 ? (
              <PageEmpty
                compact
                icon={<MessageCircle />}
                tone="mustard"
                title="Es gibt noch keine Antworten"
                titleAs="h3"
              >
                {canWrite && 'Sei die erste Person, die diese Frage beantwortet – im Textfeld oben.'}
              </PageEmpty>
            ) : (
              <div
                aria-busy={answers.isPlaceholderData}
                className={mergeClassNames(
                  'flex flex-col gap-4 transition-opacity',
                  answers.isPlaceholderData && 'opacity-60',
                )}
              >
                {loaded.map((answer) => (
                  <ForumReplies
                    key={answer.id}
                    answer={answer}
                    canWrite={canWrite}
                    parent={parent}
                    shouldSearchAnchoredReply={isAnchorElsewhere}
                  />
                ))}
              </div>
            )}
          </section>
        );
      }}
    </Loaded>
  );
}

function AnswersSkeleton() {
  return (
    <section {...loadingRegion('Antworten werden geladen')} className="flex flex-col gap-4">
      <Skeleton className="h-6 w-32" />
      <ForumAnswerSkeleton />
      <ForumAnswerSkeleton />
    </section>
  );
}

function ForumAnswerSkeleton() {
  return (
    <Card size="sm">
      <CardContent className="flex flex-col gap-3">
        <Skeleton className="h-10 w-48" />
        <Skeleton className="h-4 w-full" />
        <Skeleton className="h-4 w-3/5" />
      </CardContent>
    </Card>
  );
}
