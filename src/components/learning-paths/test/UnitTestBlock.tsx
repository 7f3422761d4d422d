/*
 * Shows a lesson's test as a row with its description, its results and the buttons that open it,
 * along with the overlay it is taken in. The outer component only checks for an id; the inner one
 * calls useUnitTest and hands the resulting object to both the buttons and the overlay, so that
 * they work on the same test. The progress state picks the texts and disables the main button
 * while the test is 'upcoming'.
 */
import { Button } from '@veltrana/design-system/button';
import { IconChip } from '@veltrana/design-system/icon-chip';
import type { Case } from '@veltrana/shared/library/records';
import { useRef } from 'react';

import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import type { UnitTestProgressState } from '@/lib/learning-paths/unitProgress';

import { UNIT_TEST_ICON as UnitTestIcon } from './unitTestIcon';
import { UnitTestOverlay } from './UnitTestOverlay';
import { useUnitTest } from './useUnitTest';

type UnitTestBlockProps = {
  unitTest: Case;
  progressState: UnitTestProgressState;
  /** Contents and tests of the lesson are all done. */
  isUnitCompleted: boolean;
  isLastUnit: boolean;
  learningPathId: string;
  unitId: string | null | undefined;
  /** As the CMS has it. */
  unitTitle: string;
  /**
   * Passed on to the main button only, as the condition for the first-steps hint.
   */
  isFirstStepsHint: boolean;
};

/** The test at the end of a lesson. One without an id could not be recorded. */
export function UnitTestBlock(props: UnitTestBlockProps) {
  // The check sits outside TestBlock so that useUnitTest never runs for a test without an id.
  return props.unitTest.id ? <TestBlock {...props} /> : null;
}

/**
 * Typed over all progress states, so a new state won't compile until it has its words. The button
 * of 'upcoming' is visible too, just disabled, and so needs a label.
 */
const WORDS: Readonly<Record<UnitTestProgressState, { button: string; description: string }>> = {
  upcoming: {
    button: 'Test starten',
    description: 'Wird freigeschaltet, sobald du alle Inhalte der Lektion erledigt hast.',
  },
  'not-started': {
    button: 'Test starten',
    description: 'Teste dein Wissen und schließe die Lektion ab.',
  },
  'in-progress': {
    button: 'Test fortsetzen',
    description: 'Teste dein Wissen und schließe die Lektion ab.',
  },
  completed: {
    button: 'Ganzen Test ansehen',
    description: 'Super! Du hast diesen Test erfolgreich abgeschlossen.',
  },
};

/**
 * isFirstStepsHint is split off because it concerns the button alone; everything else goes on to
 * useUnitTest.
 */
function TestBlock({ isFirstStepsHint, ...props }: UnitTestBlockProps) {
  const { isUnitCompleted, progressState, unitTest } = props;
  // Points to the row itself and is handed to useUnitTest, so it must stay attached to the list
  // item.
  const block = useRef<HTMLLIElement>(null);
  const test = useUnitTest({ ...props, block });
  const { games, hasNothingWrong, summary } = test;
  // Without a summary this is 0, which hides the button for solving wrong ones again. In a
  // completed lesson, 10 games with 7 correct and 3 wrong give "7/10 richtig" and "Falsche erneut
  // lösen (3)".
  const wrongCount = summary?.incorrectCompletedGamesCount ?? 0;

  // goToUnitTest looks for the data-testid of this row and for data-unit-test-start on the main
  // button: it clicks the button if the lesson is unfolded and the button enabled, and otherwise
  // scrolls to the row. Renaming either mark breaks that way in.
  return (
    <li
      ref={block}
      data-testid="learning-path-unit-test"
      className="flex flex-wrap items-center gap-3 px-4 py-3 text-sm"
    >
      <IconChip size="compact" tone={progressState === 'completed' ? 'clover' : 'neutral'}>
        <UnitTestIcon />
      </IconChip>
      <div className="flex min-w-0 flex-1 basis-48 flex-col gap-0.5">
        <h4 className={progressState === 'upcoming' ? 'text-muted-foreground' : 'font-medium'}>
          Abschlusstest
        </h4>
        <p className="text-muted-foreground text-xs">{WORDS[progressState].description}</p>
        {hasNothingWrong && (
          <p role="status" className="text-destructive text-xs">
            Aktuell gibt es keine falschen Aufgaben zum erneuten Lösen.
          </p>
        )}
      </div>
      <div className="@max-page-sm/page:w-full @max-page-sm/page:pl-12 flex flex-wrap items-center gap-2">
        {isUnitCompleted && summary && (
          <span className="text-muted-foreground mr-1 text-xs tabular-nums">
            {summary.correctCompletedGamesCount}/{games.length} richtig
          </span>
        )}
        {isUnitCompleted && wrongCount > 0 && (
          <Button type="button" variant="secondary" size="sm" onClick={test.openWrongOnly}>
            Falsche erneut lösen ({wrongCount})
          </Button>
        )}
        <Button
          type="button"
          variant="secondary"
          size="sm"
          disabled={progressState === 'upcoming'}
          data-unit-test-start={unitTest.id}
          onClick={test.openTest}
          {...firstStepsHint('learning-path-test', isFirstStepsHint)}
        >
          {WORDS[progressState].button}
        </Button>
      </div>
      <UnitTestOverlay testId={unitTest.id ?? ''} test={test} />
    </li>
  );
}
