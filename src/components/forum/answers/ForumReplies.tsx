import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import type { ForumAnswerParent } from '@veltrana/shared/forum/inputs';
import type { ForumAnswer } from '@veltrana/shared/forum/records';
import { pluralize } from '@veltrana/utils/pluralize';
import { ChevronDown } from 'lucide-react';
import { memo, useId, useMemo, useState } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { Loaded } from '@/components/page/Loaded';
import { useClearAnchor } from '@/hooks/useAnchoredPlace';
import { useAnchoredAnswerId } from '@/lib/forum/answerAnchor';
import { usePostAnswer } from '@/lib/forum/mutations';
import { useForumAnswers } from '@/lib/forum/useForumQuestion';
import { replyPlace } from '@/lib/replies';
import { unsavedTexts } from '@/lib/unsavedTexts';

import { ForumLoadError } from '../kit/ForumStates';
import { ForumAnswerItem } from './ForumAnswerItem';
import { ForumComposer } from './ForumComposer';

type ForumRepliesProps = {
  answer: ForumAnswer;
  canWrite: boolean;
  /** Of the answer. */
  parent: ForumAnswerParent;
  /** The address names somebody's reply, which may be one of these. */
  shouldSearchAnchoredReply: boolean;
};

/** An answer with what was said to it. A vote for one draws none of the others anew. */
export const ForumReplies = memo(function ForumReplies({
  answer,
  canWrite,
  parent,
  shouldSearchAnchoredReply,
}: ForumRepliesProps) {
  const { id: answerId, replyCount } = answer;
  const hasReplies = replyCount > 0;
  const ownParent = useMemo((): ForumAnswerParent => ({ parentType: 'answer', answerId }), [answerId]);
  const blockId = useId();

  const [isExpanded, setIsExpanded] = useState(true);
  const replies = useForumAnswers(
    { parent: ownParent, sortBy: 'newest' },
    {
      // The last one may be deleted while its author is changing it. The list knows, and keeps it for them.
      enabled: ({ state }) =>
        (hasReplies || Boolean(state.data?.length)) && (isExpanded || shouldSearchAnchoredReply),
    },
  );
  const isListed = hasReplies || Boolean(replies.data?.length);

  const anchoredId = useAnchoredAnswerId();
  const clearAnchor = useClearAnchor();
  const anchoredReplyId = replies.data?.find(({ id }) => id === anchoredId)?.id;
  const [lastAnchoredReplyId, setLastAnchoredReplyId] = useState<string>();
  if (anchoredReplyId !== lastAnchoredReplyId) {
    setLastAnchoredReplyId(anchoredReplyId);
    if (anchoredReplyId) setIsExpanded(true);
  }

  const draftPlace = replyPlace(answerId);
  const [isComposing, setIsComposing] = useState(() => unsavedTexts.read(draftPlace) !== undefined);
  const [replyButton, setReplyButton] = useState<HTMLElement | null>(null);
  const postAnswer = usePostAnswer();

  function toggle() {
    if (isExpanded && anchoredReplyId) clearAnchor();
    setIsExpanded(!isExpanded);
  }

  return (
    <ForumAnswerItem
      variant="answer"
      answer={answer}
      canWrite={canWrite}
      parent={parent}
      onReply={
        canWrite
          ? (event) => {
              setReplyButton(event.currentTarget);
              setIsExpanded(true);
              setIsComposing(true);
            }
          : undefined
      }
      repliesToggle={
        hasReplies && (
          <Button
            type="button"
            variant="ghost"
            size="sm"
            aria-expanded={isExpanded}
            aria-controls={blockId}
            className="group"
            onClick={toggle}
          >
            {pluralize(replyCount, 'Antwort', 'Antworten')}
            <ChevronDown
              aria-hidden
              className="transition-transform duration-200 group-aria-expanded:rotate-180 motion-reduce:transition-none"
            />
          </Button>
        )
      }
    >
      {(isListed || isComposing) && (
        // Folded it is hidden, not gone: somebody may be writing in it.
        <div
          id={blockId}
          hidden={!isExpanded}
          className="@page-lg/page:ml-5 @page-lg/page:pl-6 ml-1 flex flex-col gap-4 border-l pl-4 [[hidden]]:hidden"
        >
          {isListed && (
            <Loaded
              query={replies}
              loading={<RepliesSkeleton />}
              failure={(retry, error) => <ForumLoadError error={error} {...retry} />}
            >
              {(loaded) =>
                loaded.map((reply) => (
                  <ForumAnswerItem
                    key={reply.id}
                    variant="reply"
                    answer={reply}
                    canWrite={canWrite}
                    parent={ownParent}
                  />
                ))
              }
            </Loaded>
          )}
          {isComposing && (
            <ForumComposer
              ariaLabel="Antwort auf diese Antwort"
              placeholder="Schreib eine Antwort …"
              submitLabel="Antwort posten"
              autoFocus
              clearAfterSubmit
              isPending={postAnswer.isPending}
              onSubmit={async (text) => {
                await postAnswer.mutateAsync({ parent: ownParent, text });
                setIsComposing(false);
              }}
              onCancel={() => setIsComposing(false)}
              draftPlace={draftPlace}
              returnFocusTo={replyButton}
            />
          )}
        </div>
      )}
    </ForumAnswerItem>
  );
});

function RepliesSkeleton() {
  return (
    <div {...loadingRegion('Antworten werden geladen')} className="flex flex-col gap-2">
      <Skeleton className="h-4 w-2/5" />
      <Skeleton className="h-4 w-4/5" />
    </div>
  );
}
