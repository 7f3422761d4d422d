import { UpvoteToggle } from '@/components/content/UpvoteToggle';
import { showVote, useRemoveCommentUpvote, useUpvoteComment } from '@/lib/comments/mutations';

type CommentUpvoteToggleProps = {
  commentId: string;
  isOwn: boolean;
  isUpvoted: boolean;
  upvotesCount: number;
};

export function CommentUpvoteToggle({ commentId, ...upvotes }: CommentUpvoteToggleProps) {
  const { isUpvoted, upvotesCount } = upvotes;
  const add = useUpvoteComment({
    onSuccess: () => showVote(commentId, { isUpvoted: true, upvotesCount: upvotesCount + 1 }),
  });
  const remove = useRemoveCommentUpvote({
    onSuccess: () => showVote(commentId, { isUpvoted: false, upvotesCount: upvotesCount - 1 }),
  });

  return (
    <UpvoteToggle
      {...upvotes}
      isPending={add.isPending || remove.isPending}
      onToggle={() => (isUpvoted ? remove : add).mutate({ commentId })}
    />
  );
}
