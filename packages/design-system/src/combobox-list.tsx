import {
  type ComponentProps,
  Fragment,
  type ReactNode,
  type Ref,
  type RefObject,
  type UIEvent,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useState,
} from 'react';
import { flushSync } from 'react-dom';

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
    const list = listRef.current;
    const row = list?.querySelectorAll<HTMLElement>('[role=option]:not([aria-disabled])')[position];
    if (!list || !row) return;

    const { offsetHeight, offsetTop } = row;
    const top = position === 0 ? 0 : offsetTop - offsetHeight; // what stands above comes along, such as a heading
    // The row itself where there is no room for both.
    list.scrollTop = Math.max(topToShow(list, offsetTop, offsetHeight), Math.min(top, list.scrollTop));
  });

  return (
    <CommandList ref={listRef} {...props}>
      {groupComboboxOptions(options).map((group, position) => (
        <Fragment key={group.heading ?? ''}>
          {position > 0 && <CommandSeparator />}
          <CommandGroup heading={group.heading}>
            {group.options.map((option) => renderRow(option))}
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
  // The active row in the middle of a full list.
  const [start] = useState(() =>
    Math.max(0, COMBOBOX_LIST_INSET + activeIndex * rowHeight - (COMBOBOX_LIST_HEIGHT - rowHeight) / 2),
  );
  const [topRow, setTopRow] = useState(Math.floor(start / rowHeight));
  const [viewHeight, setViewHeight] = useState(COMBOBOX_LIST_HEIGHT);

  const rowsInView = Math.ceil(viewHeight / rowHeight) + 1;
  // A shorter answer may leave the list scrolled too far for a moment.
  const firstInView = Math.min(topRow, Math.max(0, options.length - rowsInView));
  const from = Math.max(0, firstInView - OVERSCAN);
  const to = Math.min(firstInView + rowsInView + OVERSCAN, options.length);

  useLayoutEffect(() => {
    const list = listRef.current;
    if (!list) return;
    list.scrollTop = start;

    // A list that has no layout yet counts as full.
    const observer = new ResizeObserver(() => setViewHeight(list.clientHeight || COMBOBOX_LIST_HEIGHT));
    observer.observe(list);
    return () => observer.disconnect();
  }, [listRef, start]);

  function scrollTo(list: HTMLElement, top: number) {
    list.scrollTop = top;
    setTopRow(Math.floor(list.scrollTop / rowHeight));
  }

  useImperativeHandle(revealRef, () => (position) => {
    const list = listRef.current;
    if (!list) return;

    const top = position * rowHeight;
    const bottom = topToShow(list, top + COMBOBOX_LIST_INSET, rowHeight);
    // The very end shows the row that is loading, too.
    if (position === options.length - 1 && !hasMore) scrollTo(list, list.scrollHeight);
    else scrollTo(list, Math.max(bottom, Math.min(top, list.scrollTop)));
  });

  function loadMoreNearEnd() {
    if (hasMore && !loading && to > options.length - LOAD_MORE_MARGIN) onLoadMore?.();
  }

  // Not when `loading` ends: after a failed request that would ask again and again. Scrolling does.
  const handleNewRows = useEffectEvent(loadMoreNearEnd);
  useEffect(() => handleNewRows(), [to, options.length, hasMore]);

  function follow(event: UIEvent<HTMLElement>) {
    const { scrollTop } = event.currentTarget;
    // At once: a frame later the reader would look at an empty list.
    flushSync(() => setTopRow(Math.floor(scrollTop / rowHeight)));
    loadMoreNearEnd();
  }

  return (
    <CommandList ref={listRef} onScroll={follow} {...props}>
      <div role="presentation" className="relative" style={{ height: options.length * rowHeight }}>
        {options.slice(from, to).map((option, offset) =>
          renderRow(option, {
            'aria-posinset': from + offset + 1,
            'aria-setsize': hasMore ? -1 : options.length,
            className: 'absolute inset-x-0 top-0',
            style: { height: rowHeight, transform: `translateY(${(from + offset) * rowHeight}px)` },
          }),
        )}
      </div>
      {loading && options.length > 0 && (
        <div aria-hidden className="text-muted-foreground flex h-9 items-center justify-center">
          <Spinner />
        </div>
      )}
    </CommandList>
  );
}

/** How far a list is scrolled at least when it shows a row whole or, where it is too low for one, the row's middle. */
function topToShow(list: HTMLElement, rowTop: number, rowHeight: number) {
  const room = list.clientHeight - rowHeight;
  return rowTop - Math.max(room - COMBOBOX_LIST_INSET, room / 2);
}

const OVERSCAN = 6;
const LOAD_MORE_MARGIN = 8;
