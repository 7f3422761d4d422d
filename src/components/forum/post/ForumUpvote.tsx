import { useQueryClient } from '@tanstack/react-query';
import { Toggle } from '@veltrana/design-system/toggle';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import type { ForumAnswerParent } from '@veltrana/shared/forum/inputs';
import { pluralize } from '@veltrana/shared/planner/formats';
import { ThumbsUp } from 'lucide-react';

import { useUserDetails } from '@/hooks/useUserDetails';
import { toast } from '@/lib/errorHandling/toast';
import {
  applyOptimisticAnswerUpvote,
  applyOptimisticQuestionUpvote,
  optimisticUpvoteOptions,
} from '@/lib/forum/cache';
import {
  useRemoveAnswerUpvote,
  useRemoveQuestionUpvote,
  useUpvoteAnswer,
  useUpvoteQuestion,
} from '@/lib/forum/mutations';

type Upvotes = { authorId: string; isUpvoted: boolean; upvotesCount: number };

export function QuestionUpvoteButton({ questionId, ...upvotes }: Upvotes & { questionId: string }) {
  const queryClient = useQueryClient();
  const showAs = (isUpvoted: boolean) =>
    optimisticUpvoteOptions(() => applyOptimisticQuestionUpvote(queryClient, { isUpvoted, questionId }));
  const add = useUpvoteQuestion(showAs(true));
  const remove = useRemoveQuestionUpvote(showAs(false));

  return (
    <ForumUpvoteToggle
      {...upvotes}
      isPending={add.isPending || remove.isPending}
      onToggle={() => (upvotes.isUpvoted ? remove : add).mutate({ questionId })}
    />
  );
}

type AnswerUpvoteButtonProps = Upvotes & {
  answerId: string;
  /** Of the answer. */
  parent: ForumAnswerParent;
};

export function AnswerUpvoteButton({ answerId, parent, ...upvotes }: AnswerUpvoteButtonProps) {
  const queryClient = useQueryClient();
  const showAs = (isUpvoted: boolean) =>
    optimisticUpvoteOptions(() => applyOptimisticAnswerUpvote(queryClient, { answerId, isUpvoted, parent }));
  const add = useUpvoteAnswer(showAs(true));
  const remove = useRemoveAnswerUpvote(showAs(false));

  return (
    <ForumUpvoteToggle
      {...upvotes}
      isPending={add.isPending || remove.isPending}
      onToggle={() => (upvotes.isUpvoted ? remove : add).mutate({ answerId })}
    />
  );
}

const OWN_UPVOTE_MESSAGE = 'Du kannst deine eigenen Beiträge nicht upvoten';

type ForumUpvoteToggleProps = Upvotes & { isPending: boolean; onToggle: () => void };

export function ForumUpvoteToggle({
  authorId,
  isPending,
  isUpvoted,
  onToggle,
  upvotesCount,
}: ForumUpvoteToggleProps) {
  const { userDetails, isLoading } = useUserDetails();
  const isOwn = userDetails?.id === authorId;

  const toggle = (
    <Toggle
      pressed={isUpvoted}
      aria-label={isUpvoted ? 'Upvote zurücknehmen' : 'Beitrag upvoten'}
      disabled={isOwn || isLoading}
      // Disabled for this moment, it would lose the focus of those who vote by keyboard.
      aria-disabled={isPending || undefined}
      className="tabular-nums"
      onPressedChange={() => isPending || onToggle()}
    >
      <ThumbsUp aria-hidden className={isUpvoted ? 'fill-current' : undefined} />
      {upvotesCount}
    </Toggle>
  );
  if (!isOwn) return toggle;

  return (
    <Tooltip>
      <TooltipTrigger asChild>
        {/* What is disabled shows no tooltip and takes no focus. */}
        <span
          role="group"
          tabIndex={0}
          aria-label={OWN_UPVOTE_MESSAGE}
          className="outline-ring rounded-full outline-offset-2 focus-visible:outline-2"
          onClick={explainOwnUpvote}
        >
          {toggle}
        </span>
      </TooltipTrigger>
      <TooltipContent>{OWN_UPVOTE_MESSAGE}</TooltipContent>
    </Tooltip>
  );
}

/** Where nothing can hover, there is no tooltip. */
function explainOwnUpvote() {
  if (!window.matchMedia('not all and (hover: hover) and (pointer: fine)').matches) return;
  toast.info(OWN_UPVOTE_MESSAGE, { id: 'forum-own-upvote' });
}

/** For posts that the reader may not vote on. */
export function UpvoteCount({ upvotesCount }: Pick<Upvotes, 'upvotesCount'>) {
  return (
    <span className="text-muted-foreground text-sm tabular-nums">
      {pluralize(upvotesCount, 'Upvote', 'Upvotes')}
    </span>
  );
}
