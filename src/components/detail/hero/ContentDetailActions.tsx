import { Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Tooltip, TooltipContent, TooltipProvider, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import type { ContentKind } from '@veltrana/shared/library/kinds';
import { ArrowLeft, Bookmark, ListPlus, Printer, RotateCcw } from 'lucide-react';
import type { ReactNode } from 'react';

import { useAddToCollectionDialog } from '@/components/content/collecting/useAddToCollectionDialog';
import { type FirstStepsHintAnchor, firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { type ReferringLearningPath, referringLessonLink } from '@/lib/learning-paths/contentPieces';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import { useLibrary } from '@/lib/library/LibraryProvider';

import { DetailHeroActions, DetailHeroSidebarButton } from './DetailHero';

export type ContentTarget = { id: string; kind: ContentKind; title: string };

type ContentDetailActionsProps = {
  target: ContentTarget;
  referringLearningPath?: ReferringLearningPath;
  /** Offers to begin a ruling anew. */
  resetRuling?: { disabled: boolean };
  onResetRuling: () => void;
};

/** What can be done with a content as a whole. */
export function ContentDetailActions({
  target,
  referringLearningPath,
  resetRuling,
  onResetRuling,
}: ContentDetailActionsProps) {
  const { bookmarks } = useLibrary();
  const isBookmarked = bookmarks.has(target);
  const addToCollection = useAddToCollectionDialog();
  const { id, kind, title } = target;
  const { linkType, restartLabel } = LIBRARY_KINDS[kind];

  return (
    <TooltipProvider>
      <DetailHeroActions>
        <DetailHeroSidebarButton />
        {referringLearningPath && <BackToLearningPathButton referringLearningPath={referringLearningPath} />}
        <DetailActionButton
          label={isBookmarked ? 'Gemerkt' : 'Merken'}
          pressed={isBookmarked}
          disabled={!bookmarks.canToggle}
          hint="detail-bookmark"
          onClick={() => bookmarks.toggle(target)}
        >
          <Bookmark fill={isBookmarked ? 'currentColor' : 'none'} />
        </DetailActionButton>
        <DetailActionButton label="Drucken" onClick={() => window.print()}>
          <Printer />
        </DetailActionButton>
        {resetRuling && restartLabel && (
          <DetailActionButton label={restartLabel} disabled={resetRuling.disabled} onClick={onResetRuling}>
            <RotateCcw />
          </DetailActionButton>
        )}
        {linkType && (
          <DetailActionButton
            label="Zu Collection hinzufügen"
            onClick={() => addToCollection.open({ id, title, type: linkType })}
          >
            <ListPlus />
          </DetailActionButton>
        )}
      </DetailHeroActions>
      {addToCollection.dialog}
    </TooltipProvider>
  );
}

type DetailActionButtonProps = {
  label: string;
  onClick: () => void;
  disabled?: boolean;
  pressed?: boolean;
  /** Marks it for the first steps. */
  hint?: FirstStepsHintAnchor;
  /** The icon. */
  children: ReactNode;
};

export function DetailActionButton({
  label,
  onClick,
  disabled,
  pressed,
  hint,
  children,
}: DetailActionButtonProps) {
  return (
    <TooltipIconButton
      icon={children}
      variant="elevated"
      size="icon"
      label={label}
      aria-pressed={pressed}
      disabled={disabled}
      onClick={onClick}
      {...firstStepsHint(hint)}
    />
  );
}

type BackToLearningPathButtonProps = { referringLearningPath: ReferringLearningPath };

export function BackToLearningPathButton({ referringLearningPath }: BackToLearningPathButtonProps) {
  return (
    <Tooltip>
      <TooltipTrigger asChild>
        <Button asChild variant="elevated" size="icon" aria-label="Zurück zum Lernpfad">
          <Link {...referringLessonLink(referringLearningPath)} preload={false}>
            <ArrowLeft />
          </Link>
        </Button>
      </TooltipTrigger>
      <TooltipContent>Zurück zum Lernpfad</TooltipContent>
    </Tooltip>
  );
}
