import { Badge } from '@veltrana/design-system/badge';
import { Checkbox } from '@veltrana/design-system/checkbox';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { approxPrefix, formatDuration } from '@veltrana/shared/planner/formats';
import { pluralize } from '@veltrana/utils/pluralize';
import { Check } from 'lucide-react';
import { useId } from 'react';

import type { Effort, LessonChoice } from '@/lib/planner/picker/learningPathOptions';

type LessonRowProps = LessonChoice & { onToggle: (lessonId: string) => void };

export function LessonRow({ lesson, state, onToggle, ...effort }: LessonRowProps) {
  const id = useId();
  const isInGoal = state === 'inGoal';
  return (
    <li
      className={mergeClassNames(
        'relative flex items-center gap-3 rounded-md p-2',
        !isInGoal && 'hover:bg-accent',
      )}
    >
      <Checkbox
        id={id}
        checked={isInGoal || state === 'selected'}
        disabled={isInGoal}
        onCheckedChange={() => onToggle(lesson.id)}
      />
      <label
        htmlFor={id}
        className={mergeClassNames(
          'min-w-0 flex-1 text-sm after:absolute after:inset-0',
          isInGoal ? 'text-muted-foreground' : 'cursor-pointer',
        )}
      >
        {lesson.title && <span className="text-muted-foreground block text-xs">{lesson.label}</span>}
        {lesson.title ?? lesson.label}
      </label>
      {isInGoal && (
        <Badge>
          <Check />
          Im Lernziel
        </Badge>
      )}
      <span className="text-muted-foreground text-xs whitespace-nowrap tabular-nums">
        {effortText(effort)}
      </span>
    </li>
  );
}

/** "12 Inhalte · ≈ 5 h 30 min" */
export function effortText({ count, estimated, minutes }: Effort) {
  return `${pluralize(count, 'Inhalt', 'Inhalte')} · ${approxPrefix(estimated)}${formatDuration(minutes)}`;
}
