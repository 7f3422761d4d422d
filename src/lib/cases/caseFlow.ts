import type { CaisyRichTextNode } from '@veltrana/caisy-rich-text-renderer';
import { type GameEntry, gamesIn } from '@veltrana/shared/cases/games';
import type { CaseProgressState } from '@veltrana/shared/cases/progress';
import type { Case, ContentRichText } from '@veltrana/shared/library/records';

import { tidyDocument } from '@/lib/content/tidyDocument';
import { toLibraryStatus } from '@/lib/library/contentProgress';

import { validateDragDropGame } from './dragDropGame';
import { readItems } from './dragDropGameV2';
import { readGameOptions } from './gameOptions';

export const CASE_STEP_LABELS = ['Fall bearbeiten', 'Lösung abgeben', 'Musterlösung'] as const;

export type CaseFlowKind = 'case' | 'recent-ruling-case';

/** A game with its place among the blocks of the text, the first being 0; -1 where the text doesn't show it. */
export type CaseGame = GameEntry & { indexInFullTextTasksJson: number };

type ContentWithGames = { fullTextTasks?: ContentRichText | null };

/** What the text of a case, ruling or unit test consists of, top to bottom. */
export function getTextBlocks({ fullTextTasks }: ContentWithGames): readonly CaisyRichTextNode[] {
  return fullTextTasks?.json ? tidyDocument(fullTextTasks.json).content : [];
}

/** The games in the text of a case, ruling or unit test, as they are linked there. */
export function getCaseGames(content: ContentWithGames): CaseGame[] {
  const blocks = getTextBlocks(content);
  return gamesIn(content.fullTextTasks).map((game) => ({
    ...game,
    indexInFullTextTasksJson: blocks.findIndex((block) => holdsLink(block, game.id)),
  }));
}

/** Quotes, lists and tables may hold one as well. */
function holdsLink({ attrs, content, type }: CaisyRichTextNode, id: string): boolean {
  if (type === 'documentLink' && attrs?.documentId === id) return true;
  return content?.some((child) => holdsLink(child, id)) ?? false;
}

/** What an editor has left unfinished can't be solved, and must not keep anybody from reading on. */
export function isPlayable(game: GameEntry) {
  switch (game.__typename) {
    case 'CardSelectionGame':
      return readGameOptions(game.game).length > 0;
    case 'DragNDropGame':
      return validateDragDropGame(game) === undefined;
    case 'DragNDropGameV2':
      return readItems(game).length > 0 && Boolean(game.categories?.some((category) => category?.id));
    case 'GutachtenstilGame': // the evaluation needs all four
      return Boolean(game.title && game.task && game.facts?.json && game.solution?.json);
    case 'FillInGapsGame':
      return true; // without gaps it is solved at once
  }
}

/** The step to which somebody's progress leads. Rulings have only the first. */
export function defaultCaseStep(kind: CaseFlowKind, progressState: CaseProgressState) {
  if (kind === 'recent-ruling-case') return 0;
  switch (progressState) {
    case 'solving-case':
      return 1;
    case 'completed':
    case 'completed-solution-skipped':
      return 2;
    default:
      return 0;
  }
}

export function isCaseStepReachable(
  kind: CaseFlowKind,
  progressState: CaseProgressState | undefined,
  step: number,
) {
  return progressState !== undefined && step <= defaultCaseStep(kind, progressState);
}

/** The text goes on behind a game only once it is solved: what may be read, and the ids of what may not. */
export function revealBlocks(blocks: readonly CaisyRichTextNode[], firstUnsolvedGame: CaseGame | undefined) {
  const end = firstUnsolvedGame ? firstUnsolvedGame.indexInFullTextTasksJson + 1 : blocks.length;
  const revealedBlocks = blocks.slice(0, end);
  return {
    revealedBlocks,
    headings: revealedBlocks.filter(({ type }) => type === 'heading'),
    hiddenBlockIds: blocks.slice(end).flatMap(({ attrs }) => attrs?.id ?? []),
  };
}

/** What stands in the head of a case's page. */
export function getCaseHeroFields(
  { _meta, durationToCompleteInMinutes, legalArea, topic }: Case,
  { progressState }: { progressState?: CaseProgressState },
) {
  return {
    legalAreaName: legalArea?.legalAreaName,
    status: toLibraryStatus(progressState),
    timeInMinutes: durationToCompleteInMinutes,
    topics: (topic ?? []).flatMap((entry) => entry?.topicName || []),
    updatedAt: _meta?.updatedAt,
  };
}
