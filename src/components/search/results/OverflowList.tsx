/*
 * Lays entries out inline on a limited number of lines and moves the rest into a popover behind a
 * "+n" button. The hook reads the widths of the elements marked data-measure, fitOverflowEntries
 * turns them into a count, and that count splits the entries on the next render. Visible entries
 * are measured where they stand and hidden ones in an invisible last item, so each entry has a
 * width however the list is split. The copies in the popover carry no mark and are not counted
 * twice.
 */
import {
  Popover,
  PopoverContent,
  PopoverHeader,
  PopoverTitle,
  PopoverTrigger,
} from '@veltrana/design-system/popover';
import { TAG_LIST_MORE_CLASS } from '@veltrana/design-system/tag-list';
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  type ComponentProps,
  type ReactNode,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';

import { fitOverflowEntries } from './fitOverflowEntries';

/**
 * The key has to be unique within one list, since it serves as the React key.
 */
export type OverflowEntry = { key: string; content: ReactNode };

type OverflowListProps = {
  entries: readonly OverflowEntry[];
  label?: string;
  maxLines?: number;
  defaultOpen?: boolean;
  /**
   * Spread after the button's own attributes, so it can replace the aria-label; only className is
   * merged.
   */
  triggerProps?: ComponentProps<typeof PopoverTrigger>;
};

/** Facts in a few lines, joined by "·". Those without room wait behind a button. */
export function OverflowList({
  entries,
  label = 'Weitere Einträge',
  maxLines = 2,
  defaultOpen,
  triggerProps,
}: OverflowListProps) {
  const { listRef, visibleCount } = useFittingCount(entries.length, maxLines);
  // Visible before hidden keeps the marked elements in the order of the entries, which the
  // measuring relies on.
  const [visible, hidden] = [entries.slice(0, visibleCount), entries.slice(visibleCount)];
  const title = `${label} (${hidden.length})`;

  return (
    <ul ref={listRef} data-slot="overflow-list" className="type-meta">
      {visible.map(({ content, key }, index) => (
        <li key={key} className="inline">
          <span className="inline-block whitespace-nowrap">
            <span data-measure="entry">{content}</span>
            {index < visible.length - 1 && <span aria-hidden> ·</span>}
          </span>{' '}
        </li>
      ))}
      {hidden.length > 0 && (
        <li className="inline">
          <Popover defaultOpen={defaultOpen}>
            <PopoverTrigger
              type="button"
              data-slot="overflow-list-more"
              aria-label={`${title} anzeigen`}
              {...triggerProps}
              className={mergeClassNames(TAG_LIST_MORE_CLASS, triggerProps?.className)}
            >
              +{hidden.length}
            </PopoverTrigger>
            <PopoverContent align="start" className="max-h-80 overflow-y-auto">
              <PopoverHeader>
                <PopoverTitle>{title}</PopoverTitle>
              </PopoverHeader>
              <ul className="flex flex-col gap-1 wrap-break-word">
                {hidden.map(({ content, key }) => (
                  <li key={key}>{content}</li>
                ))}
              </ul>
            </PopoverContent>
          </Popover>
        </li>
      )}
      {/* To be measured: what is hidden, and what stands between and after the entries. */}
      <li aria-hidden className="invisible absolute size-0 overflow-hidden whitespace-pre">
        {hidden.map(({ content, key }) => (
          <span key={key} data-measure="entry" className="inline-block">
            {content}
          </span>
        ))}
        <span data-measure="separator"> ·</span>
        <span data-measure="blank"> </span>
        <span data-measure="more" className={TAG_LIST_MORE_CLASS}>
          +{entries.length}
        </span>
      </li>
    </ul>
  );
}

/** Measures before the list is painted, so that nobody sees it unfitted. */
function useFittingCount(entryCount: number, maxLines: number) {
  const listRef = useRef<HTMLUListElement>(null);
  // Starts with everything visible; the first layout effect corrects this.
  const [fittingCount, setFittingCount] = useState(entryCount);

  // The observer is set up once, yet through the effect event it calls the version with the
  // current maxLines.
  const fit = useEffectEvent(() => {
    const list = listRef.current;
    if (!list) return;
    const widthsOf = (part: string) =>
      Array.from(
        list.querySelectorAll(`[data-measure="${part}"]`),
        (element) => element.getBoundingClientRect().width,
      );
    const [separator = 0] = widthsOf('separator');
    const [blank = 0] = widthsOf('blank');
    const [more = 0] = widthsOf('more');
    // Half a pixel is held back against rounding, so that an entry that just fits by calculation
    // does not wrap. A list without width gives -0.5, which fitOverflowEntries answers with all
    // entries.
    const line = list.getBoundingClientRect().width - 0.5;
    setFittingCount(
      fitOverflowEntries({ entries: widthsOf('entry'), line, separator, blank, more }, maxLines),
    );
  });

  // Runs after every render, because new content can change widths while the list keeps its size.
  // It does not loop: the same widths give the same count, and setting an equal state ends there.
  useLayoutEffect(() => fit());
  useLayoutEffect(() => {
    const observer = new ResizeObserver(() => fit());
    const list = listRef.current!;
    observer.observe(list);
    // The sample of the button is rendered unconditionally, so the query finds it. Watching it
    // catches a change of its size that leaves the list's own size alone.
    observer.observe(list.querySelector('[data-measure="more"]')!);
    return () => observer.disconnect();
  }, []);

  // The count may stem from a longer list: 5 measured before and 3 entries now gives 3.
  return { listRef, visibleCount: Math.min(fittingCount, entryCount) };
}
