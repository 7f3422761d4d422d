import { FilterBarRow, FilterSearch } from '@veltrana/design-system/filter-bar';
import { Segmented } from '@veltrana/design-system/toggle-group';
import { MAX_TASKS_PER_LERNPAKET } from '@veltrana/shared/planner/material';
import { type Dispatch, type SetStateAction, useCallback, useDeferredValue, useMemo, useState } from 'react';

import {
  buildContentGroupTree,
  CONTENT_PICKER_KINDS,
  contentSelectionSummary,
  filterContentItems,
  kindTexts,
} from '@/lib/planner/picker/contentSelection';
import type { ContentPickerItem, ContentPickerKind } from '@/lib/planner/picker/pickerItems';
import { useContentPickerItems } from '@/lib/planner/picker/usePickerItems';

import { ContentGroupNav } from './ContentGroupNav';
import { ContentList } from './ContentList';
import { ContentSelection } from './ContentSelection';
import { PickerSelectionPanel } from './PickerSelection';

type ContentPickerProps = {
  /** In the order of picking. */
  selected: readonly ContentPickerItem[];
  setSelected: Dispatch<SetStateAction<readonly ContentPickerItem[]>>;
  existingContentIds: readonly string[];
  deselectedContentIds?: readonly string[];
  onSubmit: (items: readonly ContentPickerItem[]) => void;
  submitLabel?: string;
  submitting: boolean;
};

const NO_IDS: readonly string[] = [];

export function ContentPicker({
  selected,
  setSelected,
  existingContentIds,
  deselectedContentIds = NO_IDS,
  onSubmit,
  submitLabel,
  submitting,
}: ContentPickerProps) {
  const [kind, setKind] = useState<ContentPickerKind>('case');
  const [place, setPlace] = useState<{ legalAreaId?: string; topicId?: string }>({});
  const [search, setSearch] = useState('');
  const choosePlace = useCallback(
    (legalAreaId?: string, topicId?: string) => setPlace({ legalAreaId, topicId }),
    [],
  );

  const { items, status, retry } = useContentPickerItems();
  const itemsOfKind = useMemo(() => items.filter((item) => item.kind === kind), [items, kind]);
  const tree = useMemo(() => buildContentGroupTree(itemsOfKind), [itemsOfKind]);
  // Kinds share legal areas; a place that this one doesn't have waits for the return to the other.
  const group = tree.find(({ id }) => id === place.legalAreaId);
  const topic = group?.topics.find(({ id }) => id === place.topicId);
  const legalAreaId = group?.id;
  const topicId = topic?.id;
  const matches = useMemo(
    () => filterContentItems(itemsOfKind, { legalAreaId, topicId, search }),
    [itemsOfKind, legalAreaId, topicId, search],
  );

  const { allLabel, groupHeading } = kindTexts(kind);
  const heading = topic?.name ?? group?.name ?? allLabel;
  const isTopic = topic !== undefined;
  const isWithoutSets = kind === 'set' && itemsOfKind.length === 0;
  const { hasError, isPending } = status[kind];
  // Hundreds of rows follow a moment later: the next key need not wait for them.
  const list = useDeferredValue(
    useMemo(
      () => ({ heading, isTopic, isWithoutSets, matches, hasError, isPending }),
      [heading, isTopic, isWithoutSets, matches, hasError, isPending],
    ),
  );

  const isComplete = Object.values(status).every(({ hasError, isPending }) => !hasError && !isPending);
  const picked = useMemo(() => {
    if (!isComplete) return selected;
    const offered = new Set(items.map(({ id }) => id)); // editors may have taken something back meanwhile
    return selected.filter(({ id }) => offered.has(id));
  }, [isComplete, items, selected]);

  const listedPicks = useDeferredValue(picked);

  return (
    <>
      {/* On narrow screens groups and contents scroll as one: neither would have room beside the other. */}
      <div className="flex min-h-0 min-w-0 flex-1 flex-col max-lg:overflow-y-auto lg:flex-row">
        {groupHeading && (
          <ContentGroupNav
            heading={groupHeading}
            tree={tree}
            legalAreaId={legalAreaId}
            topicId={topicId}
            total={itemsOfKind.length}
            onSelect={choosePlace}
          />
        )}
        <div className="flex min-w-0 flex-col lg:min-h-0 lg:flex-1">
          <div className="flex flex-col gap-3 p-4">
            <FilterBarRow scroll>
              <Segmented
                label="Inhaltstyp"
                variant="pill"
                value={kind}
                options={CONTENT_PICKER_KINDS}
                onChange={setKind}
              />
            </FilterBarRow>
            <FilterSearch
              aria-label="Inhalte durchsuchen"
              placeholder="Titel oder Thema suchen"
              className="w-full"
              value={search}
              onValueChange={setSearch}
            />
          </div>
          <ContentList
            {...list}
            picked={listedPicks}
            setSelected={setSelected}
            existingContentIds={existingContentIds}
            deselectedContentIds={deselectedContentIds}
            onRetry={retry}
          />
        </div>
      </div>
      <PickerSelectionPanel
        summary={contentSelectionSummary(picked)}
        submitLabel={submitLabel}
        disabled={submitting || picked.length === 0 || picked.length > MAX_TASKS_PER_LERNPAKET}
        onSubmit={() => onSubmit(picked)}
      >
        <ContentSelection picked={listedPicks} setSelected={setSelected} />
      </PickerSelectionPanel>
    </>
  );
}
