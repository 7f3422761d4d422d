import { Button } from '@veltrana/design-system/button';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { pluralize } from '@veltrana/utils/pluralize';
import { GalleryVerticalEnd } from 'lucide-react';
import { type Dispatch, memo, type SetStateAction, useCallback, useEffect, useMemo, useRef } from 'react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { NoHits } from '@/components/page/NoHits';
import { PageEmpty } from '@/components/page/PageEmpty';
import type { ContentPickerItem } from '@/lib/planner/picker/pickerItems';
import type { PickerStatus } from '@/lib/planner/picker/usePickerItems';

import { ContentPickerRow } from './ContentPickerRow';
import { PickerLoadError } from './PickerLoadError';

/** Nobody reads further than this, and every row takes its time to draw. */
export const PICKER_LIST_LIMIT = 150;

type ContentListProps = {
  heading: string;
  isTopic: boolean;
  /** The person has no flashcard sets at all. */
  isWithoutSets: boolean;
  matches: readonly ContentPickerItem[];
  picked: readonly ContentPickerItem[];
  setSelected: Dispatch<SetStateAction<readonly ContentPickerItem[]>>;
  existingContentIds: readonly string[];
  deselectedContentIds: readonly string[];
  onRetry: () => Promise<unknown>;
} & PickerStatus;

export function ContentList({ hasError, isPending, onRetry, ...list }: ContentListProps) {
  if (hasError) {
    return (
      <div className="px-4">
        <PickerLoadError title="Die Inhalte konnten nicht geladen werden" onRetry={onRetry} />
      </div>
    );
  }
  if (isPending) {
    return (
      <div {...loadingRegion('Inhalte werden geladen')} className="flex flex-col gap-3 overflow-hidden px-4">
        {skeletonKeys(8).map((key) => (
          <Skeleton key={key} className="h-12 shrink-0" />
        ))}
      </div>
    );
  }
  return <LoadedContentList {...list} />;
}

const LoadedContentList = memo(function LoadedContentList({
  heading,
  isTopic,
  isWithoutSets,
  matches,
  picked,
  setSelected,
  existingContentIds,
  deselectedContentIds,
}: Omit<ContentListProps, keyof PickerStatus | 'onRetry'>) {
  const existing = useMemo(() => new Set(existingContentIds), [existingContentIds]);
  const deselected = useMemo(() => new Set(deselectedContentIds), [deselectedContentIds]);
  const pickedIds = useMemo(() => new Set(picked.map(({ id }) => id)), [picked]);
  const selectable = useMemo(() => matches.filter(({ id }) => !existing.has(id)), [matches, existing]);
  const scroller = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (scroller.current) scroller.current.scrollTop = 0; // another list begins at its top
  }, [matches]);
  const isAllPicked = selectable.every(({ id }) => pickedIds.has(id));

  const toggle = useCallback(
    (item: ContentPickerItem) =>
      setSelected((current) =>
        current.some(({ id }) => id === item.id)
          ? current.filter(({ id }) => id !== item.id)
          : [...current, item],
      ),
    [setSelected],
  );

  function toggleAll() {
    const ids = new Set(selectable.map(({ id }) => id));
    setSelected((current) => {
      if (isAllPicked) return current.filter(({ id }) => !ids.has(id));
      const known = new Set(current.map(({ id }) => id));
      return [...current, ...selectable.filter(({ id }) => !known.has(id))];
    });
  }

  return (
    <>
      <div className="border-subtle flex min-h-11 items-center justify-between gap-3 border-b px-4 pb-2 text-sm">
        <p aria-live="polite" className="min-w-0 tabular-nums">
          <strong className="font-semibold">{heading}</strong> ·{' '}
          {pluralize(matches.length, 'Inhalt', 'Inhalte')}
        </p>
        {selectable.length > 0 && (
          <Button type="button" variant="ghost" size="sm" className="-mr-3" onClick={toggleAll}>
            {isAllPicked ? 'Alle entfernen' : isTopic ? 'Alle in diesem Thema aufnehmen' : 'Alle aufnehmen'}
          </Button>
        )}
      </div>
      <div ref={scroller} className="lg:min-h-0 lg:flex-1 lg:overflow-y-auto">
        {matches.length === 0 && <NoMatches isWithoutSets={isWithoutSets} />}
        <ul className="divide-subtle divide-y">
          {matches.slice(0, PICKER_LIST_LIMIT).map((item) => (
            <ContentPickerRow
              key={item.id}
              item={item}
              selected={pickedIds.has(item.id)}
              inGoal={existing.has(item.id)}
              deselected={deselected.has(item.id)}
              onToggle={toggle}
            />
          ))}
        </ul>
        {matches.length > PICKER_LIST_LIMIT && (
          <p className="text-muted-foreground border-subtle border-t p-4 text-sm">
            Es werden die ersten {PICKER_LIST_LIMIT} von {matches.length} Inhalten gezeigt. Suche oder wähle
            ein Thema, um die Liste zu kürzen. „Alle aufnehmen“ gilt für alle {matches.length}.
          </p>
        )}
      </div>
    </>
  );
});

function NoMatches({ isWithoutSets }: { isWithoutSets: boolean }) {
  return isWithoutSets ? (
    <PageEmpty compact icon={<GalleryVerticalEnd />} title="Noch keine Karteikarten-Sets" titleAs="h3">
      Sobald du eigene Sets anlegst, kannst du sie hier aufnehmen.
    </PageEmpty>
  ) : (
    <NoHits title="Keine Inhalte gefunden">Ändere den Suchbegriff oder wähle ein anderes Thema.</NoHits>
  );
}
