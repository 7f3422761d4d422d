import { Button } from '@veltrana/design-system/button';
import { approxPrefix, formatDuration, formatNumber } from '@veltrana/shared/planner/formats';
import { MAX_TASKS_PER_LERNPAKET } from '@veltrana/shared/planner/material';
import { Layers, X } from 'lucide-react';
import { type Dispatch, memo, type MouseEvent, type SetStateAction } from 'react';

import type { ContentPickerItem } from '@/lib/planner/picker/pickerItems';

import { keepTaskListFocus } from '../frame/focusReturn';
import { ContentTile } from '../tasks/ContentTile';
import { PICKER_LIST_LIMIT } from './ContentList';
import { PickerSelectionEmpty } from './PickerSelection';

type ContentSelectionProps = {
  picked: readonly ContentPickerItem[];
  setSelected: Dispatch<SetStateAction<readonly ContentPickerItem[]>>;
};

export const ContentSelection = memo(function ContentSelection({
  picked,
  setSelected,
}: ContentSelectionProps) {
  if (picked.length === 0) {
    return (
      <PickerSelectionEmpty icon={<Layers />}>
        Hake in der Liste an, was du lernen möchtest.
      </PickerSelectionEmpty>
    );
  }

  const excess = picked.length - MAX_TASKS_PER_LERNPAKET;
  const rest = picked.length - PICKER_LIST_LIMIT;
  return (
    <>
      {excess > 0 && (
        <p role="alert" className="text-destructive pb-3 text-sm">
          Höchstens {formatNumber(MAX_TASKS_PER_LERNPAKET)} Inhalte je Lernpaket. Entferne{' '}
          {formatNumber(excess)} aus der Auswahl.
        </p>
      )}
      <ul data-task-list tabIndex={-1} className="flex flex-col gap-2 outline-none">
        {picked.slice(0, PICKER_LIST_LIMIT).map((item) => (
          <PickedContent key={item.id} item={item} setSelected={setSelected} />
        ))}
      </ul>
      {rest > 0 && <p className="text-muted-foreground pt-3 text-sm">… und {rest} weitere</p>}
    </>
  );
});

type PickedContentProps = Pick<ContentSelectionProps, 'setSelected'> & { item: ContentPickerItem };

const PickedContent = memo(function PickedContent({ item, setSelected }: PickedContentProps) {
  function remove(event: MouseEvent<HTMLButtonElement>) {
    keepTaskListFocus(event.currentTarget, item.id);
    setSelected((current) => current.filter(({ id }) => id !== item.id));
  }
  return (
    <li data-task-row={item.id} className="flex items-center gap-2 text-sm">
      <ContentTile kind={item.kind} size="sm" />
      <span className="line-clamp-2 min-w-0 flex-1">{item.title}</span>
      <span className="text-muted-foreground text-xs whitespace-nowrap tabular-nums">
        {approxPrefix(item.estimated)}
        {formatDuration(item.minutes)}
      </span>
      <Button
        type="button"
        variant="ghost"
        size="icon-sm"
        className="text-icon -mr-2"
        aria-label={`${item.title} aus der Auswahl entfernen`}
        onClick={remove}
      >
        <X />
      </Button>
    </li>
  );
});
