import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown, ChevronRight, Layers } from 'lucide-react';
import { type ComponentProps, memo, type ReactNode } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import type { ContentGroup } from '@/lib/planner/picker/contentSelection';

import { FoldChevron } from '../kit/FoldChevron';

type ContentGroupTreeProps = {
  tree: readonly ContentGroup[];
  legalAreaId?: string;
  topicId?: string;
  /** Of all contents, also those without a group. */
  total: number;
  /** Without a group all contents are chosen. */
  onSelect: (legalAreaId?: string, topicId?: string) => void;
};

/** Narrows the list down: a column beside it, on narrow screens a row above it that unfolds. */
export const ContentGroupNav = memo(function ContentGroupNav({
  heading,
  ...tree
}: ContentGroupTreeProps & { heading: string }) {
  const isMobile = useIsMobile();
  if (!isMobile) {
    return (
      <nav aria-label={heading} className="border-subtle w-[250px] shrink-0 overflow-y-auto border-r p-3">
        <ContentGroupTree {...tree} />
      </nav>
    );
  }

  const group = tree.tree.find(({ id }) => id === tree.legalAreaId);
  const topic = group?.topics.find(({ id }) => id === tree.topicId);
  return (
    <Collapsible className="border-subtle shrink-0 border-b">
      <CollapsibleTrigger className="group/trigger outline-ring hover:bg-accent flex min-h-11 w-full items-center gap-2 px-4 text-left text-sm outline-offset-[-2px] focus-visible:outline-2">
        <FoldChevron />
        <strong className="font-semibold">{heading}</strong>
        <span className="text-muted-foreground min-w-0 truncate">
          {topic?.name ?? group?.name ?? 'Alle Inhalte'}
        </span>
      </CollapsibleTrigger>
      <CollapsibleContent>
        <nav aria-label={heading} className="border-subtle max-h-72 overflow-y-auto border-t p-3">
          <ContentGroupTree {...tree} />
        </nav>
      </CollapsibleContent>
    </Collapsible>
  );
});

export function ContentGroupTree({ tree, legalAreaId, topicId, total, onSelect }: ContentGroupTreeProps) {
  return (
    <ul className="flex flex-col gap-0.5">
      <li>
        <GroupButton icon={<Layers />} count={total} isCurrent={!legalAreaId} onClick={() => onSelect()}>
          Alle Inhalte
        </GroupButton>
      </li>
      {tree.map((group) => {
        const isChosen = group.id === legalAreaId;
        return (
          <li key={group.id}>
            <GroupButton
              icon={isChosen ? <ChevronDown /> : <ChevronRight />}
              count={group.count}
              isCurrent={isChosen && !topicId}
              aria-expanded={isChosen}
              onClick={() => onSelect(isChosen ? undefined : group.id)}
            >
              {group.name}
            </GroupButton>
            {isChosen && group.topics.length > 0 && (
              <ul className="flex flex-col gap-0.5 pt-0.5 pl-6">
                {group.topics.map((topic) => (
                  <li key={topic.id}>
                    <GroupButton
                      count={topic.count}
                      isCurrent={topic.id === topicId}
                      onClick={() => onSelect(group.id, topic.id)}
                    >
                      {topic.name}
                    </GroupButton>
                  </li>
                ))}
              </ul>
            )}
          </li>
        );
      })}
    </ul>
  );
}

type GroupButtonProps = ComponentProps<'button'> & { icon?: ReactNode; count: number; isCurrent: boolean };

function GroupButton({ icon, count, isCurrent, children, ...props }: GroupButtonProps) {
  return (
    <button
      type="button"
      aria-current={isCurrent || undefined}
      className={mergeClassNames(
        'outline-ring flex min-h-8 w-full items-center gap-2 rounded-md px-2 py-1 text-left text-sm focus-visible:outline-2',
        '[&_svg]:text-icon max-lg:min-h-11 [&_svg]:size-4 [&_svg]:shrink-0',
        isCurrent ? 'bg-selected text-selected font-medium' : 'hover:bg-accent',
      )}
      {...props}
    >
      {icon}
      <span className="min-w-0 flex-1 wrap-anywhere hyphens-auto">{children}</span>
      <span className="text-muted-foreground text-xs tabular-nums">{count}</span>
    </button>
  );
}
