/*
 * Shows a small numbered button whose tooltip holds the excerpt and, if given, the part it comes
 * from.
 */
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';

type ChatCitationProps = {
  number: number;
  excerpt: string;
  /** Where the excerpt stands. */
  part?: string;
  /** Leads there. */
  onFollow?: () => void;
};

/** Stands behind a statement and shows what it relies on. */
export function ChatCitation({ number, excerpt, part, onFollow }: ChatCitationProps) {
  // A press does one thing: with onFollow it leads to the passage and the excerpt is left to the
  // tooltip's other triggers, without it the press opens the tooltip. On small screens the after
  // element widens the target by 8 px on each side, so a mark 18 px high can be hit on 34 px; it
  // is placed against the button, which therefore has to stay relative.
  return (
    <Tooltip opensOnPress={!onFollow}>
      <TooltipTrigger asChild>
        <button
          type="button"
          data-slot="chat-citation"
          aria-label={`Quelle ${number}`}
          onClick={onFollow}
          className={[
            'bg-selected text-selected outline-ring relative mx-0.5 inline-flex h-4.5 min-w-4.5 items-center justify-center',
            'rounded-full px-1 align-[0.125em] text-xs font-medium tabular-nums outline-offset-2 transition-colors',
            'focus-visible:outline-2 max-lg:after:absolute max-lg:after:inset-[-8px]',
            onFollow ? 'hover:bg-selected-active' : 'cursor-default',
          ].join(' ')}
        >
          {number}
        </button>
      </TooltipTrigger>
      <TooltipContent className="text-pretty">
        {part && <span className="block text-xs opacity-80">{part}</span>}
        <span className="line-clamp-3">{excerpt}</span>
      </TooltipContent>
    </Tooltip>
  );
}
