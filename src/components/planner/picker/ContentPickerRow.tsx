import { Badge } from '@veltrana/design-system/badge';
import { Checkbox } from '@veltrana/design-system/checkbox';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { approxPrefix, formatDuration } from '@veltrana/shared/planner/formats';
import { Check, CircleMinus } from 'lucide-react';
import { memo, useId } from 'react';

import type { ContentPickerItem } from '@/lib/planner/picker/pickerItems';

import { ContentTile } from '../tasks/ContentTile';

type ContentPickerRowProps = {
  item: ContentPickerItem;
  selected: boolean;
  /** The goal has it already, so it can't be picked. */
  inGoal: boolean;
  /** It is there, but skipped. */
  deselected?: boolean;
  onToggle: (item: ContentPickerItem) => void;
};

export const ContentPickerRow = memo(function ContentPickerRow({
  item,
  selected,
  inGoal,
  deselected = false,
  onToggle,
}: ContentPickerRowProps) {
  const id = useId();
  return (
    <li
      className={mergeClassNames(
        'relative flex items-center gap-3 px-4 py-2.5 [contain-intrinsic-height:auto_3.5rem] [content-visibility:auto]',
        !inGoal && 'hover:bg-accent',
      )}
    >
      <Checkbox
        id={id}
        checked={selected || inGoal}
        disabled={inGoal}
        onCheckedChange={() => onToggle(item)}
      />
      <ContentTile kind={item.kind} size="sm" />
      <div className="min-w-0 flex-1">
        <label
          htmlFor={id}
          className={mergeClassNames(
            'line-clamp-2 text-sm font-medium after:absolute after:inset-0',
            inGoal ? 'text-muted-foreground' : 'cursor-pointer',
          )}
        >
          {item.title}
        </label>
        {item.detail && <p className="text-muted-foreground truncate text-xs">{item.detail}</p>}
      </div>
      {inGoal && (
        <Badge>
          {deselected ? <CircleMinus /> : <Check />}
          {deselected ? 'Übersprungen' : 'Im Lernziel'}
        </Badge>
      )}
      <span className="text-muted-foreground text-xs whitespace-nowrap tabular-nums">
        {approxPrefix(item.estimated)}
        {formatDuration(item.minutes)}
      </span>
    </li>
  );
});
