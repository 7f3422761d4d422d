import { Toggle } from '@veltrana/design-system/toggle';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { pluralize } from '@veltrana/utils/pluralize';
import { ThumbsUp } from 'lucide-react';

import { toast } from '@/lib/errorHandling/toast';

const OWN_UPVOTE_MESSAGE = 'Du kannst deine eigenen Beiträge nicht upvoten';

type UpvoteToggleProps = {
  /** By the reader. */
  isOwn: boolean;
  isUpvoted: boolean;
  upvotesCount: number;
  /** The reader has just pressed it. */
  isPending: boolean;
  disabled?: boolean;
  onToggle: () => void;
};

/** The reader's vote for what somebody wrote, with those of all others. */
export function UpvoteToggle({
  disabled = false,
  isOwn,
  isPending,
  isUpvoted,
  onToggle,
  upvotesCount,
}: UpvoteToggleProps) {
  const toggle = (
    <Toggle
      pressed={isUpvoted}
      aria-label={isUpvoted ? 'Upvote zurücknehmen' : 'Beitrag upvoten'}
      // The name hides the number from those who listen.
      aria-description={pluralize(upvotesCount, 'Upvote', 'Upvotes')}
      disabled={isOwn || disabled}
      // Disabled for this moment, it would lose the focus of those who vote by keyboard.
      aria-disabled={isPending || undefined}
      // A browser tells nobody of a press on what is disabled, not even the one around it.
      className={mergeClassNames('tabular-nums', isOwn && 'pointer-events-none')}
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
          className="outline-ring cursor-not-allowed rounded-full outline-offset-2 focus-visible:outline-2"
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
