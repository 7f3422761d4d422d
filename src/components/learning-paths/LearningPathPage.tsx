/*
 * Shows one learning path with its progress, description and lessons, and lets the user start it.
 * The outer component loads the path and handles a missing one, and the body derives what is shown
 * from the path and its progress. Starting goes through one mutation, either directly from a
 * button or through a dialog when a content of the first lesson was chosen. In the second case the
 * content is opened once the start has succeeded.
 */
import { useSuspenseQuery } from '@tanstack/react-query';
import { notFound } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import type { LearningPath } from '@veltrana/shared/learning-paths/records';
import { PartyPopper } from 'lucide-react';
import { useState } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { LernplanBanner } from '@/components/content/goals/LernplanBanner';
import { CaisyRichtext } from '@/components/content/rich-text/CaisyRichtext';
import { Notice } from '@/components/page/Notice';
import { PageError } from '@/components/page/PageError';
import { useFocusKeeper } from '@/hooks/useFocusKeeper';
import { useNavigateFrom } from '@/hooks/useNavigateFrom';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useProductContentView } from '@/hooks/useProductContentView';
import { retryFailedQueries } from '@/lib/api/retryFailedQueries';
import { insistOnProgress } from '@/lib/cases/insistOnProgress';
import { contentPieceLink } from '@/lib/learning-paths/contentPieces';
import { pluralizeCount } from '@/lib/learning-paths/learningPathAreas';
import { useSetLearningPathProgressMutation } from '@/lib/learning-paths/mutations';
import { getNextLearningStep } from '@/lib/learning-paths/pageProgress';
import {
  learningPathQueries,
  useLearningPathPageProgress,
  useLearningPathsByLegalArea,
} from '@/lib/learning-paths/queries';
import type { ContentPieceWithProgress } from '@/lib/learning-paths/unitProgress';
import { askForFeedback } from '@/lib/survey/surveyTool';

import { LearningPathsPageHeader } from './kit/LearningPathsPageHeader';
import { LearningPathStatusBadge } from './kit/statusBadges';
import { FoldText } from './path/FoldText';
import { LearningPathProgressCard } from './path/LearningPathProgressCard';
import { LearningPathUnitCard } from './path/LearningPathUnitCard';
import { LessonsNav } from './path/LessonsNav';
import { StartLearningPathDialog } from './path/StartLearningPathDialog';
import { StartLearningPathHint } from './path/StartLearningPathHint';
import { LearningPathsMobileSectionNav } from './sidebar/LearningPathsMobileSectionNav';

export function LearningPathPage({ learningPathId }: { learningPathId: string }) {
  const { data: learningPath } = useSuspenseQuery(learningPathQueries.path(learningPathId));
  // Stands before the throw so that the hook runs on every completed render, with a fallback title
  // for a missing path.
  usePageTitleUpdate(learningPath?.title || 'Lernpfad');
  if (!learningPath) throw notFound();
  // The key remounts the body for another path, so a pending content or click count does not carry
  // over to it.
  return <LearningPathPageBody key={learningPath.id} learningPath={learningPath} />;
}

function LearningPathPageBody({ learningPath }: { learningPath: LearningPath }) {
  const progress = useLearningPathPageProgress(learningPath);
  const { completedUnitsCount, currentOpenSequentialUnitId, isCompleted, units, wasStarted } = progress;
  const pathId = learningPath.id ?? '';
  const title = learningPath.title || 'Lernpfad';
  // The path's own count comes first, and the loaded units are counted only if it is null or
  // undefined. A count of 0 is kept.
  const unitsCount = learningPath.unitsCount ?? units.length;
  // Before the start no lesson is marked as current, even if the progress already names an open
  // one.
  const currentUnitId = wasStarted ? currentOpenSequentialUnitId : undefined;
  // Until the path is started, every lesson is shown as upcoming, whatever state its progress
  // holds. The copies leave the original units untouched.
  const shownUnits = wasStarted
    ? units
    : units.map((unit) => ({ ...unit, progressState: 'upcoming' as const }));
  // Works on `units`, not `shownUnits`: the states overwritten for display must not decide the
  // next step.
  const nextStep = getNextLearningStep(units, currentOpenSequentialUnitId, wasStarted);
  // A next step of another kind has no content to mark in the lesson cards, so the id stays
  // undefined.
  const nextPieceId = nextStep?.kind === 'piece' ? nextStep.piece.id : undefined;
  useProductContentView({ contentId: pathId, contentType: 'learning_path' });

  const focusKeeper = useFocusKeeper();
  const navigateFrom = useNavigateFrom();
  const setProgress = useSetLearningPathProgressMutation(insistOnProgress);
  // Returns a promise that rejects on failure, so that `startAndOpen` can wait for the start and
  // skip the navigation if it fails.
  const start = () => setProgress.mutateAsync({ learningPathId: pathId, progressState: 'in-progress' });
  const startHere = () => void start().catch(() => undefined); // the button is there for another try

  /** Somebody wants to read a content before the path was started. */
  const [pendingStartPiece, setPendingStartPiece] = useState<ContentPieceWithProgress | null>(null);
  // A count and not a flag, so that the progress card gets a changed value for each dead click.
  // Two clicks on lessons that cannot be opened yet take it from 0 to 2.
  const [deadClickCount, setDeadClickCount] = useState(0);

  async function startAndOpen() {
    // The confirm handler has the same type whether or not a content is pending, so null is ruled
    // out here.
    if (!pendingStartPiece) return;
    try {
      // The start has to succeed before the content is opened. If it rejects, the navigation below
      // is skipped.
      await start();
      // The first unit is the right one for the link because only the card at index 0 gets
      // `setPendingStartPiece`, and only before the start.
      await navigateFrom(
        { to: '/learning-paths/$learningPathId', params: { learningPathId: pathId } },
        contentPieceLink(pendingStartPiece, pathId, units[0]?.id),
      );
    } catch {
      // The page is as it was.
    }
    // Reached after success and failure alike, so the dialog loses its content in both cases and
    // the user can choose again.
    setPendingStartPiece(null);
  }

  // A progress error removes the progress column and replaces the lessons with a retry, while
  // header and description stay readable. While progress is pending, the start hint is held back,
  // since `wasStarted` is not settled yet. Before the start, a card at index 0 can ask to start
  // from a content, and later cards count dead clicks instead. After it, neither handler is
  // passed.
  return (
    <AppShellPage width="medium">
      <LearningPathsMobileSectionNav />
      <LernplanBanner />
      <PathHeader
        learningPath={learningPath}
        title={title}
        description={[
          pluralizeCount(unitsCount, 'Lektion', 'Lektionen'),
          pluralizeCount(learningPath.totalTasks ?? 0, 'Einheit', 'Einheiten'),
        ].join(' · ')}
        isCompleted={isCompleted}
      />
      {isCompleted && <CompletionNotice title={title} />}

      <div ref={focusKeeper} className="@page-xl/page:grid-cols-[minmax(0,1fr)_18rem] grid gap-8">
        {!progress.isError && (
          <aside
            aria-label="Fortschritt"
            className="@page-xl/page:sticky @page-xl/page:top-[calc(var(--app-title-bar-height,0px)+1.5rem)] @page-xl/page:order-last @page-xl/page:max-h-[calc(100dvh-3rem)] @page-xl/page:self-start @page-xl/page:overflow-y-auto @page-xl/page:p-px flex min-w-0 flex-col gap-6"
          >
            <LearningPathProgressCard
              title={title}
              learningPathId={pathId}
              progress={progress}
              nextStep={nextStep}
              isStarting={setProgress.isPending}
              deadClickCount={deadClickCount}
              onStart={startHere}
            />
            {units.length > 1 && <LessonsNav units={shownUnits} currentUnitId={currentUnitId} />}
          </aside>
        )}

        <div className="flex min-w-0 flex-col gap-8">
          <section aria-labelledby="learning-path-about">
            <SectionHeading id="learning-path-about" title="Über diesen Lernpfad" />
            {learningPath.description?.json ? (
              <FoldText>
                <CaisyRichtext data={learningPath.description} preset="reading" />
              </FoldText>
            ) : (
              <p>
                {`${pluralizeCount(unitsCount, 'Lektion', 'Lektionen')} führen dich Schritt für Schritt durch das Rechtsgebiet.`}
              </p>
            )}
          </section>

          {progress.isError ? (
            <PageError title="Dein Fortschritt konnte nicht geladen werden" onRetry={retryFailedQueries} />
          ) : (
            <section aria-labelledby="learning-path-lessons">
              <SectionHeading id="learning-path-lessons" title="Lektionen" />
              {!wasStarted && !progress.isPending && (
                <StartLearningPathHint isStarting={setProgress.isPending} onStart={startHere} />
              )}
              <ol className="flex flex-col gap-3">
                {shownUnits.map((unit, index) => (
                  <LearningPathUnitCard
                    // Once the path is started, each card decides anew whether it is open.
                    key={`${unit.id ?? index}-${wasStarted}`}
                    unit={unit}
                    number={index + 1}
                    isLast={index === units.length - 1}
                    learningPathId={pathId}
                    completedUnitsCount={completedUnitsCount}
                    currentUnitId={currentUnitId}
                    nextPieceId={nextPieceId}
                    onStartFromPiece={!wasStarted && index === 0 ? setPendingStartPiece : undefined}
                    onDeadClick={
                      !wasStarted && index > 0 ? () => setDeadClickCount((count) => count + 1) : undefined
                    }
                  />
                ))}
              </ol>
            </section>
          )}
        </div>
      </div>

      <StartLearningPathDialog
        piece={pendingStartPiece}
        isStarting={setProgress.isPending}
        onCancel={() => setPendingStartPiece(null)}
        onConfirm={() => void startAndOpen()}
      />
    </AppShellPage>
  );
}

/**
 * The title comes in with its fallback applied and the description as finished text, so the header
 * needs only the id from the path.
 */
type PathHeaderProps = {
  learningPath: LearningPath;
  title: string;
  description: string;
  isCompleted: boolean;
};

/**
 * Adds the legal area to the breadcrumb by searching the grouped paths for this id. The path
 * itself is not asked for its area.
 */
function PathHeader({ learningPath: { id }, title, description, isCompleted }: PathHeaderProps) {
  const { areas } = useLearningPathsByLegalArea();
  // The first area containing the path wins. While the areas are loading or after an error there
  // may be none, and the crumb is left out.
  const area = areas.find(({ paths }) => paths.some((path) => path.id === id));
  // `as const` keeps the route as a literal type, which the router needs to check the params
  // against it.
  const areaCrumb = area && {
    label: area.title,
    link: { to: '/learning-paths/rechtsgebiet/$legalFieldId', params: { legalFieldId: area.id } } as const,
  };
  // With an area found the trail has three entries: all paths, the area, this path. Without one it
  // has two. The last has no link, as it is the page itself.
  return (
    <LearningPathsPageHeader
      title={title}
      description={description}
      breadcrumb={[
        { label: 'Lernpfade', link: { to: '/learning-paths' } },
        ...(areaCrumb ? [areaCrumb] : []),
        { label: title },
      ]}
      badge={isCompleted && <LearningPathStatusBadge status="completed" />}
    />
  );
}

/**
 * Shown by the body only when the path is completed. The button passes `askForFeedback` directly,
 * so that function receives the click event as its argument.
 */
function CompletionNotice({ title }: { title: string }) {
  return (
    <Notice
      variant="clover"
      icon={PartyPopper}
      title="Gut gemacht!"
      actions={
        <Button type="button" variant="secondary" size="sm" onClick={askForFeedback}>
          Feedback geben
        </Button>
      }
    >
      Du hast alle Lektionen abgeschlossen und die wichtigsten Aspekte im Lernpfad „{title}“ gelernt. Weiter
      so!
    </Notice>
  );
}
