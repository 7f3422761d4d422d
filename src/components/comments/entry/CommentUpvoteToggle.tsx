import { UpvoteToggle } from '@/components/content/UpvoteToggle';
import { useRemoveCommentUpvote, useUpvoteComment } from '@/lib/comments/mutations';

type CommentUpvoteToggleProps = {
  commentId: string;
  isOwn: boolean;
  isUpvoted: boolean;
  upvotesCount: number;
};

export function CommentUpvoteToggle({ commentId, ...upvotes }: CommentUpvoteToggleProps) {
  const add = useUpvoteComment();
  const remove = useRemoveCommentUpvote();

  return (
    <UpvoteToggle
      {...upvotes}
      isPending={add.isPending || remove.isPending}
      onToggle={() => (upvotes.isUpvoted ? remove : add).mutate({ commentId })}
    />
  );
}
