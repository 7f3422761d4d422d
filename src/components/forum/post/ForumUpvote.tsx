/*
 * Vote buttons for questions and answers, and a plain count for readers who can't vote. Each
 * button prepares one mutation to add a vote and one to remove it, both with options that change
 * the cached post optimistically. `ForumUpvoteToggle` draws the result and adds what depends on
 * the reader. The buttons keep no state of their own: `isUpvoted` and the count come in as props.
 */
import { useQueryClient } from '@tanstack/react-query';
import type { ForumAnswerParent } from '@veltrana/shared/forum/inputs';
import { pluralize } from '@veltrana/utils/pluralize';

import { UpvoteToggle } from '@/components/content/UpvoteToggle';
import { useUserDetails } from '@/hooks/useUserDetails';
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
  // `isUpvoted` is the state after the click, hence true for adding and false for removing.
  const showAs = (isUpvoted: boolean) =>
    optimisticUpvoteOptions(() => applyOptimisticQuestionUpvote(queryClient, { isUpvoted, questionId }));
  const add = useUpvoteQuestion(showAs(true));
  const remove = useRemoveQuestionUpvote(showAs(false));

  // The current vote picks the mutation: an upvoted question gets `remove`, any other gets `add`.
  // Either one in flight makes the toggle pending.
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
  // The optimistic change takes the answer's `parent` besides its id, while the mutation below
  // sends the id alone.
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

type ForumUpvoteToggleProps = Upvotes & { isPending: boolean; onToggle: () => void };

/**
 * Until the reader's details are there, `isOwn` is false even for the reader's own post. Disabling
 * the toggle while they load keeps authors from voting in that time.
 */
export function ForumUpvoteToggle({ authorId, ...toggle }: ForumUpvoteToggleProps) {
  const { userDetails, isLoading } = useUserDetails();
  return <UpvoteToggle {...toggle} isOwn={userDetails?.id === authorId} disabled={isLoading} />;
}

/** For posts that the reader may not vote on. */
export function UpvoteCount({ upvotesCount }: Pick<Upvotes, 'upvotesCount'>) {
  return (
    <span className="text-muted-foreground text-sm tabular-nums">
      {pluralize(upvotesCount, 'Upvote', 'Upvotes')}
    </span>
  );
}
