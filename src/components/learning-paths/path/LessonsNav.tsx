/*
 * Lists the lessons as numbered links to their cards and marks the current and the completed ones.
 * A click goes through jumpToUnit, which unfolds the card and scrolls to it; if no element with
 * that id is on the page, the plain fragment link takes effect. Numbers come from the position in
 * the array, so the units have to arrive in the order of the path.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';

import { formatUnitTitle, type LearningPathPageUnit } from '@/lib/learning-paths/pageProgress';

import { jumpToUnit } from './scrollToUnit';
import { UnitNumberBadge } from './UnitNumberBadge';

type LessonsNavProps = {
  units: readonly LearningPathPageUnit[];
  /** Of a path that was started. */
  currentUnitId: string | undefined;
};

/** All lessons at one look, where the page is wide enough to have a column for them. */
export function LessonsNav({ units, currentUnitId }: LessonsNavProps) {
  return (
    <nav aria-labelledby="learning-path-lessons-nav" className="@page-xl/page:block hidden px-4 pb-2">
      <h2 id="learning-path-lessons-nav" className="type-label text-muted-foreground mb-3">
        Lektionen
      </h2>
      <ol>
        {units.map((unit, index) => {
          // A unit without an id must not count as current while currentUnitId is undefined too,
          // as it is before the start.
          const isCurrent = Boolean(unit.id) && unit.id === currentUnitId;
          // Being completed outranks being current in the badge. The badge is hidden from screen
          // readers, so a text for them repeats it: the completed unit at index 2 reads "Lektion
          // 3, abgeschlossen: " before its title.
          const isCompleted = unit.progressState === 'completed';
          return (
            <li key={unit.id ?? index} className="group/lesson relative pb-3 last:pb-0">
              <span
                aria-hidden
                className="bg-border absolute top-7 bottom-0 left-3.5 w-px group-last/lesson:hidden"
              />
              <a
                href={`#${unit.id ?? ''}`}
                aria-current={isCurrent ? 'step' : undefined}
                className={mergeClassNames(
                  'group/link outline-ring flex items-start gap-3 rounded-md text-sm outline-offset-2 focus-visible:outline-2',
                  isCurrent ? 'font-medium' : 'text-foreground-secondary',
                )}
                onClick={(event) => jumpToUnit(event, unit.id ?? '')}
              >
                <UnitNumberBadge
                  size="sm"
                  number={index + 1}
                  state={isCompleted ? 'completed' : isCurrent ? 'open' : 'upcoming'}
                />
                <span className="line-clamp-2 min-w-0 pt-1 hyphens-auto group-hover/link:underline">
                  <span className="sr-only">
                    {`Lektion ${index + 1}${isCompleted ? ', abgeschlossen' : ''}: `}
                  </span>
                  {formatUnitTitle(unit.title)}
                </span>
              </a>
            </li>
          );
        })}
      </ol>
    </nav>
  );
}
