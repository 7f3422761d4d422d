import { Empty, EmptyDescription, EmptyHeader, EmptyTitle } from '@veltrana/design-system/empty';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown, ChevronRight } from 'lucide-react';
import { useState } from 'react';

import { joinReferences } from '@/lib/content/statuteReferences';

export type OutlineItem = {
  /** Of the heading's element in the page. */
  id: string;
  label: string;
  children: readonly OutlineItem[];
};

type OutlineNavProps = {
  items: readonly OutlineItem[];
  /** Where the reader is. */
  activeId?: string;
  onSelect: (id: string) => void;
  /** Whether entries of the first level tell which of how many they are. */
  showRootPosition?: boolean;
  'aria-label'?: string;
};

/** The outline of a text. The way to the present section unfolds by itself. */
export function OutlineNav({
  items,
  activeId,
  onSelect,
  showRootPosition = true,
  'aria-label': label = 'Gliederung',
}: OutlineNavProps) {
  if (items.length === 0) {
    return (
      <Empty size="compact">
        <EmptyHeader>
          <EmptyTitle>Keine Gliederung</EmptyTitle>
          <EmptyDescription>Dieser Text hat keine Überschriften.</EmptyDescription>
        </EmptyHeader>
      </Empty>
    );
  }
  return (
    <nav aria-label={label}>
      <ul className="flex flex-col gap-0.5">
        {items.map((item, index) => (
          <OutlineEntry
            key={item.id}
            item={item}
            activeId={activeId}
            onSelect={onSelect}
            position={showRootPosition ? `${index + 1}/${items.length}` : undefined}
          />
        ))}
      </ul>
    </nav>
  );
}

type OutlineEntryProps = Pick<OutlineNavProps, 'activeId' | 'onSelect'> & {
  item: OutlineItem;
  position?: string;
};

function OutlineEntry({ item, activeId, onSelect, position }: OutlineEntryProps) {
  const [choice, setChoice] = useState<boolean | null>(null);
  const { id, label, children } = item;
  const isActive = id === activeId;
  const isOpen = choice ?? (activeId !== undefined && holds(item, activeId));

  return (
    <li>
      <div className="flex items-start">
        {children.length > 0 ? (
          <button
            type="button"
            aria-expanded={isOpen}
            aria-label={isOpen ? 'Unterpunkte zuklappen' : 'Unterpunkte aufklappen'}
            className={mergeClassNames(
              TOGGLE_CLASS,
              'text-icon hover:bg-accent rounded-md transition-colors',
            )}
            onClick={() => setChoice(!isOpen)}
          >
            {isOpen ? <ChevronDown aria-hidden /> : <ChevronRight aria-hidden />}
          </button>
        ) : (
          <span className={TOGGLE_CLASS} />
        )}
        <button
          type="button"
          aria-current={isActive ? 'location' : undefined}
          className={mergeClassNames(
            'flex min-w-0 flex-1 items-baseline gap-3 rounded-md px-2 py-1.5 text-left text-sm transition-colors max-lg:py-3',
            'outline-ring hover:bg-accent focus-visible:outline-2 focus-visible:-outline-offset-2',
            isActive && 'bg-selected text-selected hover:bg-selected-active font-medium',
          )}
          onClick={() => onSelect(id)}
        >
          <span className="min-w-0 flex-1 wrap-anywhere">{joinReferences(label)}</span>
          {position && <span className="text-muted-foreground text-xs tabular-nums">{position}</span>}
        </button>
      </div>
      {isOpen && children.length > 0 && (
        <ul className="border-subtle my-0.5 ml-3.5 flex flex-col gap-0.5 border-l pl-1">
          {children.map((child) => (
            <OutlineEntry key={child.id} item={child} activeId={activeId} onSelect={onSelect} />
          ))}
        </ul>
      )}
    </li>
  );
}

const TOGGLE_CLASS =
  'flex h-8 w-7 shrink-0 items-center justify-center outline-ring focus-visible:outline-2 max-lg:h-11 max-lg:w-9 [&_svg]:size-4';

function holds(item: OutlineItem, id: string): boolean {
  return item.id === id || item.children.some((child) => holds(child, id));
}
