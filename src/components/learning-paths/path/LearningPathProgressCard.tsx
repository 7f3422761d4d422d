import './startButton.css';
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import {
  Card,
  CardContent,
  CardDescription,
  CardFooter,
  CardHeader,
  CardTitle,
} from '@veltrana/design-system/card';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { SegmentedProgress } from '@veltrana/design-system/progress';
import type { Tone } from '@veltrana/design-system/tone';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { type LucideIcon, Play } from 'lucide-react';

import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { contentPieceKind, contentPieceLink } from '@/lib/learning-paths/contentPieces';
import {
  formatUnitTitle,
  type LearningPathNextStep,
  type LearningPathPageProgress,
  progressSegments,
} from '@/lib/learning-paths/pageProgress';

import { UNIT_TEST_ICON } from '../test/unitTestIcon';
import { goToUnitTest } from './scrollToUnit';

type OpenStep = Exclude<LearningPathNextStep, { kind: 'done' }>;
type StartProps = { isStarting: boolean; deadClickCount: number; onStart: () => void };

type LearningPathProgressCardProps = StartProps & {
  title: string;
  learningPathId: string;
  progress: LearningPathPageProgress;
  nextStep: LearningPathNextStep | undefined;
};

/** How far somebody is, and the one thing to do next. */
export function LearningPathProgressCard({
  title,
  learningPathId,
  progress,
  nextStep,
  ...start
}: LearningPathProgressCardProps) {
  const { completedUnitsCount, units, wasStarted } = progress;
  const isDone = nextStep?.kind === 'done';
  const sum = (key: 'completedTasksCount' | 'totalTasksCount') =>
    units.reduce((total, unit) => total + unit[key], 0);

  return (
    <Card size="sm">
      <CardHeader>
        <CardTitle>Dein Fortschritt</CardTitle>
        <CardDescription>
          {!wasStarted
            ? 'Noch nicht gestartet'
            : isDone
              ? 'Alle Lektionen abgeschlossen'
              : `${completedUnitsCount} von ${units.length} Lektionen abgeschlossen`}
        </CardDescription>
      </CardHeader>
      <CardContent className="flex flex-col gap-2">
        <SegmentedProgress
          segments={progressSegments(progress)}
          tone={isDone ? 'clover' : 'carmine'}
          aria-label={`Abgeschlossene Lektionen im Lernpfad ${title}`}
        />
        <p className="text-muted-foreground text-sm">
          {wasStarted
            ? `${sum('completedTasksCount')} von ${sum('totalTasksCount')} Einheiten erledigt`
            : 'Du arbeitest dich Lektion für Lektion vor. Am Ende jeder Lektion prüft ein kurzer Test dein Wissen.'}
        </p>
      </CardContent>
      {nextStep && nextStep.kind !== 'done' && (
        <CardFooter className="flex-wrap justify-between gap-4 border-t">
          <NextStepSummary step={nextStep} />
          <NextStepAction step={nextStep} learningPathId={learningPathId} {...start} />
        </CardFooter>
      )}
    </Card>
  );
}

function NextStepSummary({ step }: { step: OpenStep }) {
  const { eyebrow, icon: Icon, meta, title, tone } = describeStep(step);
  return (
    <div className="flex min-w-0 flex-1 basis-56 items-start gap-3">
      <IconChip tone={tone}>
        <Icon />
      </IconChip>
      <div className="min-w-0">
        <p className="text-muted-foreground text-xs">{eyebrow}</p>
        <p className="font-medium hyphens-auto">{title}</p>
        <p className="text-muted-foreground text-xs">{meta}</p>
      </div>
    </div>
  );
}

type StepWords = { eyebrow: string; icon: LucideIcon; meta: string; title: string; tone: Tone };

function describeStep(step: OpenStep): StepWords {
  const unitTitle = formatUnitTitle(step.unit.title);
  const lesson = `Lektion ${step.number}`;
  switch (step.kind) {
    case 'start':
      return { eyebrow: 'Als Erstes', icon: Play, meta: lesson, title: unitTitle, tone: 'carmine' };
    case 'piece': {
      const { icon, label, tone } = contentPieceKind(step.piece);
      const title = step.piece.title || unitTitle;
      return { eyebrow: 'Als Nächstes', icon, meta: `${lesson} · ${label}`, title, tone };
    }
    case 'test':
      return {
        eyebrow: 'Abschlusstest',
        icon: UNIT_TEST_ICON,
        meta: lesson,
        title: unitTitle,
        tone: 'carmine',
      };
  }
}

type NextStepActionProps = StartProps & { step: OpenStep; learningPathId: string };

function NextStepAction({ step, learningPathId, ...start }: NextStepActionProps) {
  const { unit } = step;
  switch (step.kind) {
    case 'start':
      return <StartLearningPathButton {...start} />;
    case 'piece':
      return (
        <Button asChild variant="brand" className={ACTION_CLASS}>
          <Link {...contentPieceLink(step.piece, learningPathId, unit.id)}>Weiterlernen</Link>
        </Button>
      );
    case 'test':
      return (
        unit.id && (
          <Button
            type="button"
            variant="brand"
            className={ACTION_CLASS}
            onClick={() => goToUnitTest(unit.id ?? '', unit.nextTestId)}
          >
            Zum Abschlusstest
          </Button>
        )
      );
  }
}

const ACTION_CLASS = 'grow @page-sm/page:grow-0 @page-xl/page:grow';

function StartLearningPathButton({ isStarting, deadClickCount, onStart }: StartProps) {
  return (
    <Button
      key={deadClickCount} // each press on something closed shakes it once
      type="button"
      variant="brand"
      loading={isStarting}
      className={mergeClassNames(
        ACTION_CLASS,
        'hover:[animation-play-state:paused]',
        deadClickCount === 0
          ? 'motion-safe:animate-[start-attention_2.4s_ease-out_infinite]'
          : 'motion-safe:animate-[start-shake_0.4s,start-attention_2.4s_ease-out_0.4s_infinite]',
      )}
      onClick={onStart}
      {...firstStepsHint('learning-path-start')}
    >
      <Play aria-hidden />
      Lernpfad starten
    </Button>
  );
}
