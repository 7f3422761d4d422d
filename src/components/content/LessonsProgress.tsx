/*
 * Shows the finished units of a learning path as a bar and as words, both from the same two
 * counts.
 */
import { CardFooter } from '@veltrana/design-system/card';
import { Progress } from '@veltrana/design-system/progress';

type LessonsProgressProps = {
  path: { title: string; completedUnitsCount: number; unitsCount: number };
};

/** How far somebody is, at the foot of a learning path's card. */
export function LessonsProgress({ path: { completedUnitsCount, title, unitsCount } }: LessonsProgressProps) {
  // Used twice: seen below the bar, and heard as part of its label behind the path's title.
  const lessons = `${completedUnitsCount} von ${unitsCount} Lektionen`;
  // A path without units gets a maximum of 1, so the bar stands empty at 0 of 1 while the text
  // still says 0 von 0.
  return (
    <CardFooter className="mt-auto flex-col items-stretch gap-2">
      <Progress
        size="sm"
        value={completedUnitsCount}
        max={Math.max(unitsCount, 1)}
        aria-label={`${title}: ${lessons}`}
      />
      <p className="text-muted-foreground text-xs tabular-nums">{lessons}</p>
    </CardFooter>
  );
}
