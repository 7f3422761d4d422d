/*
 * Lays out the reading part of a content page and decides how much of it is visible.
 * `DetailContentView` takes the progress of a case or ruling from `flow`: until the full text may
 * be shown it renders only the facts, afterwards facts and text in resizable columns with the
 * outline beside them. It also remembers whether the text was hidden before, and hands that to
 * `FullText`, which uses it on mounting to move focus and scroll position. Articles come without a
 * flow and show their text at once.
 */
import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Separator } from '@veltrana/design-system/separator';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { ArrowLeft } from 'lucide-react';
import { memo, useLayoutEffect, useMemo, useRef, useState } from 'react';

import { useRichtextCapabilities } from '@/components/content/rich-text/RichtextCapabilities';
import type { CaseFlow } from '@/lib/cases/useCaseFlow';
import { getHeadingNodes } from '@/lib/content/outline';
import { type ReferringLearningPath, referringLessonLink } from '@/lib/learning-paths/contentPieces';
import { letTakeFocus } from '@/utils/letTakeFocus';

import { EmbeddedSecondColumn } from './EmbeddedSecondColumn';
import { ArticleReadToggle } from './hero/ArticleReadToggle';
import type { DetailContentVariant } from './second-column/tabs';
import { ResizableColumns } from './split-view/ResizableColumns';
import { SplitViewAside, SplitViewDivider, SplitViewMain } from './split-view/SplitView';
import { CaseClosingCard, RulingClosingCard } from './text/ClosingCard';
import { ContentText } from './text/ContentText';
import { FactsSection } from './text/FactsSection';
import { LawsLinksDisclaimer } from './text/LawsLinksDisclaimer';
import { useContentGames } from './text/useContentGames';

type DetailContentViewProps = {
  contentId: string;
  /**
   * Chooses the label of the text and what ends it: the article's buttons or one of the two
   * closing cards.
   */
  variant: DetailContentVariant;
  /** Null for articles. */
  facts: ContentRichText | null;
  /**
   * The whole text, solved or not; `flow.revealedBlocks` goes to `ContentText` along with it.
   */
  fullTextTasks: ContentRichText;
  /** How far somebody is with a case or ruling. Articles have none. */
  flow?: CaseFlow;
  /** A case has moved on to the own solution. */
  onStepChange?: () => void;
  referringLearningPath?: ReferringLearningPath;
  /** The height of a bar that sticks above the second column, in px. */
  stickyOffset?: number;
};

/**
 * What is read: facts first, then the text as far as its games are solved, beside its outline. It stands still while the
 * page above it learns what somebody has read or saved.
 */
export const DetailContentView = memo(function DetailContentView(props: DetailContentViewProps) {
  const { contentId, facts, flow, fullTextTasks, stickyOffset, variant } = props;
  // The headings of the flow come first, and only without them is the outline read from the whole
  // text. Depending on `flow?.headings` instead of `flow` keeps the list when other progress
  // changes.
  const headings = useMemo(
    () => flow?.headings ?? getHeadingNodes(fullTextTasks),
    [flow?.headings, fullTextTasks],
  );
  // Undefined for articles, which React renders as nothing. Built once because both layouts below
  // use it.
  const factsSection = flow && (
    <FactsSection
      contentId={contentId}
      facts={facts}
      isRuling={variant === 'recent-ruling-case'}
      progressState={flow.progressState}
    />
  );
  // Without a flow there is nothing to unlock, hence the default of true.
  const isShowingText = flow?.isShowingFullText ?? true;
  // Starts as false when the page opens with its text already visible, so that a mere visit
  // doesn't pull the focus into the text.
  const [wasHidden, setWasHidden] = useState(!isShowingText);
  // Setting state while rendering makes React render again at once, and `!wasHidden` stops that
  // from looping. A page opened with its text has false; a reset hides the text and sets true; on
  // the next start `FullText` mounts with `hasJustBegun` true.
  if (!isShowingText && !wasHidden) setWasHidden(true); // begun anew
  // Has to stay below the hooks. It also unmounts `FullText`, so its focus effect runs afresh when
  // the text comes back.
  if (!isShowingText) return <div className="max-w-[48rem]">{factsSection}</div>;

  return (
    <ResizableColumns stickyOffset={stickyOffset}>
      <SplitViewMain className="flex flex-col gap-8 pb-8 group-data-[layout=split]/split-view:pb-16 print:pb-0!">
        {factsSection}
        <FullText {...props} hasJustBegun={wasHidden} />
      </SplitViewMain>
      <SplitViewDivider />
      <SplitViewAside>
        <EmbeddedSecondColumn contentId={contentId} facts={facts} headings={headings} variant={variant} />
      </SplitViewAside>
    </ResizableColumns>
  );
});

/**
 * Names the section for screen readers. As a `Record` it makes the compiler ask for a label when a
 * variant is added.
 */
const FULL_TEXT_LABELS: Record<DetailContentVariant, string> = {
  case: 'Geführte Lösung',
  dictionary: 'Artikel',
  'recent-ruling-case': 'Entscheidung',
};

function FullText({
  contentId,
  flow,
  fullTextTasks,
  onStepChange,
  referringLearningPath,
  variant,
  hasJustBegun,
}: DetailContentViewProps & { hasJustBegun: boolean }) {
  const ref = useRef<HTMLElement>(null);
  // The button that began the guided solution is gone: its focus goes on to the text.
  useLayoutEffect(() => {
    // Focus on the body means that the focused element has gone. If somebody has focused something
    // else by now, that is left alone.
    const text = ref.current;
    if (!text || !hasJustBegun || document.activeElement !== document.body) return;
    // The browser's own scrolling is held back because the lines below decide how far to move.
    letTakeFocus(text).focus({ preventScroll: true });
    // The columns are narrower than the page was, and may have pushed it out of sight.
    const tooLow = text.getBoundingClientRect().top - window.innerHeight / 2;
    // Brings the top of the text up to the middle of the window, and never scrolls back: at a
    // height of 800 and a top of 650 it moves by 250, while a top of 300 gives -100 and moves
    // nothing.
    if (tooLow > 0) window.scrollBy({ top: tooLow, behavior: 'instant' });
  }, [hasJustBegun]);
  const { feedback, leftOutGameTypes } = useRichtextCapabilities();
  // Articles have no flow, so they pass an empty list of flow games and no `onPassed`.
  const games = useContentGames({
    connections: fullTextTasks.connections,
    flowGames: flow?.games ?? NO_GAMES,
    contentId,
    variant,
    leftOutGameTypes,
    onPassed: flow?.passOverGame,
  });

  return (
    <section ref={ref} aria-label={FULL_TEXT_LABELS[variant]} className="flex flex-col gap-6">
      <LawsLinksDisclaimer feedback={feedback} />
      <ContentText text={fullTextTasks} revealedBlocks={flow?.revealedBlocks} games={games} />
      {variant === 'dictionary' && (
        <>
          <Separator className="print:hidden" />
          <div className="@container flex flex-wrap justify-end gap-2">
            {referringLearningPath && (
              <Button asChild variant="secondary" className="w-full @min-[30rem]:w-auto print:hidden">
                <Link {...referringLessonLink(referringLearningPath)}>
                  <ArrowLeft />
                  Zurück zum Lernpfad
                </Link>
              </Button>
            )}
            <ArticleReadToggle articleId={contentId} className="w-full @min-[30rem]:w-auto" />
          </div>
        </>
      )}
      {variant === 'case' && flow?.areAllGamesCompleted && (
        <CaseClosingCard caseId={contentId} flow={flow} onStepChange={onStepChange} />
      )}
      {variant === 'recent-ruling-case' && flow?.areAllGamesCompleted && (
        <RulingClosingCard
          recentRulingCaseId={contentId}
          isCompleted={flow.progressState === 'completed'}
          referringLearningPath={referringLearningPath}
        />
      )}
    </section>
  );
}

/**
 * One shared array, so that its identity stays the same between renders; a literal `[]` in the
 * call would be a new value each time. It may stand below `FullText` because it is read only on
 * rendering, after the module has loaded.
 */
const NO_GAMES: CaseFlow['games'] = [];
