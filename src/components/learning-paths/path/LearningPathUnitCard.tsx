/*
 * Shows one lesson as a collapsible card: the header carries number, title, figures and status,
 * the body its content pieces, its tests and, where allowed, a row for starting early. The unit's
 * progress state decides what the header shows and whether rows and tests are handed on as open.
 * Whether the card starts unfolded is settled once, on mount; from then on the collapsible keeps
 * that state itself. scrollToUnit.ts unfolds it from outside by finding the card through its id
 * and clicking the element marked data-unit-trigger, so both have to stay in the markup.
 */
import { Button } from '@veltrana/design-system/button';
import { Card } from '@veltrana/design-system/card';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { Progress } from '@veltrana/design-system/progress';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ChevronDown } from 'lucide-react';
import { useEffect, useId, useState } from 'react';

import { insistOnProgress } from '@/lib/cases/insistOnProgress';
import { isProduction } from '@/lib/environment';
import { useStartUnitEarlyMutation } from '@/lib/learning-paths/mutations';
import { formatUnitTitle, type LearningPathPageUnit } from '@/lib/learning-paths/pageProgress';
import type { ContentPieceWithProgress } from '@/lib/learning-paths/unitProgress';

import { UnitStatusBadge } from '../kit/statusBadges';
import { UnitTestBlock } from '../test/UnitTestBlock';
import { useOpenUnitTestId } from '../test/unitTestEntry';
import { ContentPieceRow } from './ContentPieceRow';
import { DevUnitTools } from './DevUnitTools';
import { focusUnit } from './scrollToUnit';
import { UnitNumberBadge } from './UnitNumberBadge';

/**
 * The two optional callbacks also steer the card itself: with onStartFromPiece it starts unfolded,
 * with onDeadClick its title is muted.
 */
type LearningPathUnitCardProps = {
  /** Before the path was started, each is upcoming. */
  unit: LearningPathPageUnit;
  /**
   * Shown in the badge as given, until the lesson is completed and a check mark takes its place.
   */
  number: number;
  isLast: boolean;
  learningPathId: string;
  /**
   * Goes along with an early start as the count at that moment, next to the id of the lesson that
   * was current.
   */
  completedUnitsCount: number;
  /** Of a path that was started. */
  currentUnitId: string | undefined;
  /**
   * Null or undefined marks no row as next, since a piece also needs an id of its own to match.
   */
  nextPieceId: string | null | undefined;
  /** In the first lesson, before the path was started. */
  onStartFromPiece?: (piece: ContentPieceWithProgress) => void;
  /** In all others. */
  onDeadClick?: () => void;
};

/** A lesson: what to read and solve, and the test at its end. */
export function LearningPathUnitCard({
  unit,
  number,
  isLast,
  learningPathId,
  completedUnitsCount,
  currentUnitId,
  nextPieceId,
  onStartFromPiece,
  onDeadClick,
}: LearningPathUnitCardProps) {
  // The first is about the whole lesson, the second only keeps the first-steps hint on the tests
  // until it is 'completed'.
  const { progressState, testProgressState } = unit;
  // Open in the sense of available, not unfolded: a reader can unfold an upcoming lesson too, but
  // gets no progress bar, and its tests are all passed on as 'upcoming'.
  const isContentOpen = progressState !== 'upcoming';
  // A completed lesson is available but no longer in turn, so it starts folded unless the address,
  // an open test or onStartFromPiece unfolds it.
  const isInTurn = progressState === 'in-progress' || progressState === 'not-started';
  // The overlay of a test is rendered within the card's content, so a card whose test is already
  // open has to start unfolded for it to show.
  const openTestId = useOpenUnitTestId();
  // The initializer runs on mount only, so a lesson that gets completed while it is being read
  // doesn't fold up. The check on id keeps a test without one from counting as the open test when
  // both values are undefined.
  const [startsOpen] = useState(
    () =>
      isAddressed(unit.id) ||
      unit.caseLearningTests.some(({ id }) => id && id === openTestId) ||
      isInTurn ||
      Boolean(onStartFromPiece),
  );
  // Labels the heading with the title alone; otherwise the figures and the status badge inside the
  // trigger would be read as part of its name.
  const titleId = useId();

  // A test's state is looked up by its id and falls back to 'upcoming' if the content isn't open
  // or no state is found, because UnitTestBlock picks its texts by that state and can't do without
  // one.
  return (
    <li>
      <Collapsible asChild defaultOpen={startsOpen}>
        <Card
          size="sm"
          id={unit.id ?? undefined}
          data-slot="card" // and not the collapsible's, by which dark sheets could not be told
          data-testid="learning-path-unit"
          selected={Boolean(unit.id) && unit.id === currentUnitId}
          className="scroll-mt-[calc(var(--app-top-bar-height,0px)+var(--app-title-bar-height,0px)+1rem)] gap-0 py-0"
        >
          <h3 aria-labelledby={titleId}>
            <CollapsibleTrigger data-unit-trigger variant="row" className="rounded-lg py-4 text-base">
              <UnitNumberBadge
                number={number}
                state={progressState === 'completed' ? 'completed' : isInTurn ? 'open' : 'upcoming'}
              />
              <span className="flex min-w-0 flex-1 flex-col gap-1">
                <span
                  id={titleId}
                  className={mergeClassNames(
                    'type-card-title hyphens-auto',
                    onDeadClick && 'text-muted-foreground',
                  )}
                >
                  {formatUnitTitle(unit.title)}
                </span>
                <UnitFigures unit={unit} hasBar={isContentOpen && unit.totalTasksCount > 0} />
              </span>
              <span className="@page-sm/page:block hidden">
                <UnitStatusBadge state={progressState} />
              </span>
              <ChevronDown
                aria-hidden
                className="text-icon size-5 shrink-0 transition-transform group-data-[state=open]/trigger:rotate-180"
              />
            </CollapsibleTrigger>
          </h3>
          <CollapsibleContent>
            <ul className="divide-subtle border-subtle divide-y border-t">
              {unit.contentPieces.map((piece, index) => (
                <ContentPieceRow
                  key={piece.id ?? index}
                  piece={piece}
                  learningPathId={learningPathId}
                  unitId={unit.id}
                  isOpen={isContentOpen}
                  isNext={Boolean(piece.id) && piece.id === nextPieceId}
                  onStartFromPiece={onStartFromPiece}
                  onDeadClick={onDeadClick}
                />
              ))}
              {unit.caseLearningTests.map((unitTest, index) => (
                <UnitTestBlock
                  key={unitTest.id ?? index}
                  unitTest={unitTest}
                  progressState={(isContentOpen && unit.testStates[unitTest.id ?? '']) || 'upcoming'}
                  isUnitCompleted={isContentOpen && unit.isCompleted}
                  isLastUnit={isLast}
                  learningPathId={learningPathId}
                  unitId={unit.id}
                  unitTitle={unit.title ?? ''}
                  isFirstStepsHint={testProgressState !== 'completed'}
                />
              ))}
              {unit.canStartEarly && unit.id && currentUnitId && (
                <StartEarlyRow
                  start={{
                    learningPathId,
                    learningPathUnitId: unit.id,
                    completedUnitsCountAtStart: completedUnitsCount,
                    currentOpenSequentialUnitIdAtStart: currentUnitId,
                  }}
                />
              )}
              {!isProduction && !unit.isCompleted && (
                <DevUnitTools unit={unit} learningPathId={learningPathId} isContentOpen={isContentOpen} />
              )}
            </ul>
          </CollapsibleContent>
        </Card>
      </Collapsible>
    </li>
  );
}

/** Content pages link back to their lesson by the address's fragment. */
function isAddressed(unitId: string | null | undefined) {
  // Without the first check, a lesson lacking an id would be compared with "#undefined" or
  // "#null". With the id "u3", only the fragment "#u3" matches.
  return Boolean(unitId) && window.location.hash === `#${unitId}`;
}

/**
 * The caller asks for the bar only if there is at least one task, so max is never 0 here; the text
 * is shown regardless, as "0 von 0 erledigt" for a lesson without tasks. The bar is hidden from
 * screen readers because the text says the same.
 */
function UnitFigures({ unit, hasBar }: { unit: LearningPathPageUnit; hasBar: boolean }) {
  const { completedTasksCount, progressState, totalTasksCount } = unit;
  return (
    <span className="flex items-center gap-2">
      {hasBar && (
        <Progress
          aria-hidden
          size="sm"
          className="w-20"
          value={completedTasksCount}
          max={totalTasksCount}
          tone={progressState === 'completed' ? 'clover' : 'carmine'}
        />
      )}
      <span className="text-muted-foreground text-xs tabular-nums">
        {completedTasksCount} von {totalTasksCount} erledigt
      </span>
    </span>
  );
}

type StartEarlyRowProps = {
  /**
   * Taken from the mutation itself, so that a change to what it expects turns up as a type error
   * where the card builds this object.
   */
  start: Parameters<ReturnType<typeof useStartUnitEarlyMutation>['mutate']>[0];
};

function StartEarlyRow({ start }: StartEarlyRowProps) {
  const { isIdle, isPending, mutate } = useStartUnitEarlyMutation(insistOnProgress);
  // Only the cleanup moves the focus: once the button was pressed, the row's disappearance would
  // take the focus with it, so it goes to the lesson's trigger instead. While the mutation is idle
  // no cleanup is registered, and a row that vanishes without having been pressed leaves the focus
  // where it is.
  useEffect(() => {
    if (!isIdle) return () => focusUnit(start.learningPathUnitId);
  }, [isIdle, start.learningPathUnitId]);
  return (
    <li className="flex flex-wrap items-center justify-between gap-3 p-4 print:hidden">
      <p className="text-foreground-secondary text-sm">
        Du möchtest nicht warten? Starte diese Lektion schon jetzt.
      </p>
      <Button type="button" variant="secondary" size="sm" loading={isPending} onClick={() => mutate(start)}>
        {isPending ? 'Lektion wird freigeschaltet...' : 'Lektion freischalten'}
      </Button>
    </li>
  );
}
