import { observeElementRect, useVirtualizer } from '@tanstack/react-virtual';
import {
  type ComponentProps,
  Fragment,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
} from 'react';

import { type ComboboxOption, groupComboboxOptions } from './combobox-options';
import { CommandGroup, CommandItem, CommandList, CommandSeparator } from './command';
import { Spinner } from './spinner';

/** At most this high in a popover; a key's page and the first view reckon with it everywhere. */
export const COMBOBOX_LIST_HEIGHT = 288;
const COMBOBOX_LIST_INSET = 4;

type ListProps = {
  options: readonly ComboboxOption[];
  renderRow: (option: ComboboxOption, props?: Partial<ComponentProps<typeof CommandItem>>) => ReactNode;
  listRef: RefObject<HTMLDivElement | null>;
  /** Brings the row that a key has led to into view. */
  revealRef: Ref<(position: number) => void>;
} & Omit<ComponentProps<typeof CommandList>, 'ref'>;

/** Every row, under the headings of its groups. */
export function ComboboxPlainList({ options, renderRow, listRef, revealRef, ...props }: ListProps) {
  useLayoutEffect(() => {
    const list = listRef.current;
    const active = list?.querySelector<HTMLElement>('[data-selected]');
    if (list && active) list.scrollTop = active.offsetTop - (list.clientHeight - active.offsetHeight) / 2;
  }, [listRef]);

  useImperativeHandle(revealRef, () => (position) => {
    const rows = listRef.current?.querySelectorAll('[role=option]:not([aria-disabled])');
    rows?.[position]?.scrollIntoView({ block: 'nearest' });
  });

  return (
    <CommandList ref={listRef} {...props}>
      {groupComboboxOptions(options).map((group, position) => (
        <Fragment key={group.heading ?? ''}>
          {position > 0 && <CommandSeparator />}
          <CommandGroup heading={group.heading}>
            {group.options.map((option, row) =>
              // The first row brings the heading above it along.
              renderRow(option, { className: row === 0 ? 'scroll-mt-9' : 'scroll-my-1' }),
            )}
          </CommandGroup>
        </Fragment>
      ))}
    </CommandList>
  );
}

type VirtualListProps = ListProps & {
  rowHeight: number;
  activeIndex: number;
  hasMore: boolean;
  loading: boolean;
  onLoadMore: (() => void) | undefined;
};

/** Only the rows in view and a few around them, so that ten thousand options cost no more than twenty. */
export function ComboboxVirtualList({
  options,
  renderRow,
  listRef,
  revealRef,
  rowHeight,
  activeIndex,
  hasMore,
  loading,
  onLoadMore,
  ...props
}: VirtualListProps) {
  // oxlint-disable-next-line react/incompatible-library -- it matters to the React Compiler only, which is not in use
  const virtualizer = useVirtualizer({
    count: options.length,
    estimateSize: () => rowHeight,
    getScrollElement: () => listRef.current,
    overscan: OVERSCAN,
    scrollMargin: COMBOBOX_LIST_INSET,
    initialOffset: () =>
      Math.max(0, COMBOBOX_LIST_INSET + activeIndex * rowHeight - (COMBOBOX_LIST_HEIGHT - rowHeight) / 2),
    initialRect: FULL_VIEW,
    // Before its first layout a list has no height; it counts as full, so the rows are there at once.
    observeElementRect: (instance, report) =>
      observeElementRect(instance, (rect) => report(rect.height > 0 ? rect : FULL_VIEW)),
  });
  const rows = virtualizer.getVirtualItems();
  const lastRow = rows.at(-1)?.index ?? -1;

  function loadMoreNearEnd() {
    if (hasMore && !loading && lastRow >= options.length - LOAD_MORE_MARGIN) onLoadMore?.();
  }

  // Not when `loading` ends: after a failed request that would ask again and again. Scrolling does.
  const handleNewRows = useEffectEvent(loadMoreNearEnd);
  useEffect(() => handleNewRows(), [lastRow, options.length]);

  useImperativeHandle(revealRef, () => (position) => {
    if (position === 0) virtualizer.scrollToOffset(0);
    else if (position === options.length - 1 && !hasMore)
      listRef.current?.scrollTo({ top: listRef.current.scrollHeight });
    else virtualizer.scrollToIndex(position);
  });

  return (
    <CommandList ref={listRef} onScroll={loadMoreNearEnd} {...props}>
      <div role="presentation" className="relative" style={{ height: virtualizer.getTotalSize() }}>
        {rows.map(({ index, start, size }) => {
          const option = options[index];
          return (
            option &&
            renderRow(option, {
              'aria-posinset': index + 1,
              'aria-setsize': hasMore ? -1 : options.length,
              className: 'absolute inset-x-0 top-0',
              style: { height: size, transform: `translateY(${start - COMBOBOX_LIST_INSET}px)` },
            })
          );
        })}
      </div>
      {loading && options.length > 0 && (
        <div aria-hidden className="text-muted-foreground flex h-9 items-center justify-center">
          <Spinner />
        </div>
      )}
    </CommandList>
  );
}

const OVERSCAN = 6;
const LOAD_MORE_MARGIN = 8;
const FULL_VIEW = { width: 0, height: COMBOBOX_LIST_HEIGHT };
