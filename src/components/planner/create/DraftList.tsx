/*
 * Lists drafts with icon, name and facts, for editing as well as for plain display. With onRemove
 * each row gets a delete button; without it the rows are read-only. A children function can add
 * content below the facts. The list keeps no copy of the drafts, so a row goes only when the
 * parent passes a new array.
 */
import { Button } from '@veltrana/design-system/button';
import { IconChip } from '@veltrana/design-system/icon-chip';
import {
  Item,
  ItemActions,
  ItemContent,
  ItemGroup,
  ItemMedia,
  ItemTitle,
} from '@veltrana/design-system/item';
import { Meta } from '@veltrana/design-system/meta';
import { draftArtLabel, draftName } from '@veltrana/shared/planner/drafts';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { CalendarClock, Trash2 } from 'lucide-react';
import { type MouseEvent, type ReactNode, useRef } from 'react';

import { draftFacts, draftsSummary } from '@/lib/planner/draftFacts';

import { PackageKindIcon } from '../forms/LernpaketTile';
import { restoreFocusAfterRemoval } from '../frame/focusReturn';

type DraftListProps = {
  drafts: readonly LernpaketDraft[];
  /** By its place, as drafts have no id yet. */
  onRemove?: (index: number) => void;
  /** Below the facts of a draft. */
  children?: (draft: LernpaketDraft, index: number) => ReactNode;
};

/** What a new goal will hold. */
export function DraftList({ drafts, onRemove, children }: DraftListProps) {
  const list = useRef<HTMLDivElement>(null);

  function remove(event: MouseEvent<HTMLButtonElement>, index: number) {
    // Runs before onRemove, while the row is still there. The target is a function since the last
    // row depends on the removal: without c, the last of [a, b, c] is b. It picks the first button
    // in that row, which may be one from children.
    restoreFocusAfterRemoval(event.currentTarget, () =>
      list.current?.querySelector<HTMLElement>('[role=listitem]:last-child button'),
    );
    onRemove?.(index);
  }

  // With the index as key, React matches rows by place: after the first of three is removed, the
  // last element goes and the others show new drafts. State kept inside a row would stay with the
  // place, not with the draft.
  return (
    <ItemGroup ref={list}>
      {drafts.map((draft, index) => (
        <Item key={index}>
          <ItemMedia>
            <DraftIcon draft={draft} />
          </ItemMedia>
          <ItemContent>
            <ItemTitle>
              <span className="truncate">{draftName(draft)}</span>
            </ItemTitle>
            <Meta data-slot="item-description">
              {draftArtLabel(draft)}
              {draftFacts(draft)}
              {draftsSummary([draft])}
            </Meta>
            {children?.(draft, index)}
          </ItemContent>
          {onRemove && (
            <ItemActions>
              <Button
                type="button"
                variant="ghost"
                size="icon-sm"
                className="text-icon hover:text-foreground"
                aria-label={`${draftName(draft)} entfernen`}
                onClick={(event) => remove(event, index)}
              >
                <Trash2 />
              </Button>
            </ItemActions>
          )}
        </Item>
      ))}
    </ItemGroup>
  );
}

function DraftIcon({ draft }: { draft: LernpaketDraft }) {
  // The art is checked first, so fixed is read only on an einzelaufgabe. One with fixed set gets
  // the calendar icon, all other drafts the icon of their art.
  if (draft.art !== 'einzelaufgabe' || !draft.fixed) return <PackageKindIcon art={draft.art} />;
  return (
    <IconChip tone="apricot">
      <CalendarClock />
    </IconChip>
  );
}
