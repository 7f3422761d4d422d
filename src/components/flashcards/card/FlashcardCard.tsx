/*
 * Draws one card of a grid with its marks, a content preview and its tags, plus a placeholder for
 * the time of loading. Pressing the content opens the preview store with the card and its edit
 * handler. The corner holds either a checkbox or the menu, depending on select mode. The card
 * keeps no state: selection comes in through props and changes are reported by id.
 */
import {
  Card,
  CardAction,
  CardContent,
  CardFooter,
  CardHeader,
  CardLink,
} from '@veltrana/design-system/card';
import { Checkbox } from '@veltrana/design-system/checkbox';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';

import { RowActions } from '@/components/page/RowActions';
import { getFlashcardPlainPreview } from '@/lib/flashcards/plainPreview';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';

import { FlashcardRowActionsMenu } from '../lists/RowActionsMenu';
import {
  FlashcardDueBadge,
  FlashcardLearningStateBadge,
  FlashcardTypeChip,
  TagBadges,
} from './FlashcardBadges';
import { FlashcardContentPreview } from './FlashcardContentPreview';
import { FlashcardSetsPopover } from './FlashcardSetLinks';
import { LinkedContentLabel } from './LinkedContentLabel';

type FlashcardCardProps = {
  flashcard: FlashcardOverviewItem;
  /** Beside the content itself, in the library, it needs no name. */
  location: 'flashcards' | 'library';
  /**
   * Only `notDeleted` shows when the card is due. The menu does not look at this value; it follows
   * from the handlers passed.
   */
  deletionState: 'notDeleted' | 'deleted' | 'deletedPermanently';
  /** A checkbox stands in place of the menu. */
  isSelectModeActive: boolean;
  /** Then those whose id was selected are the exceptions. */
  allSelected: boolean;
  /**
   * Whether the id is in the stored selection, which is not yet whether the card counts as chosen.
   */
  isSelected: boolean;
  onToggleSelection: (id: string) => void;
  /**
   * Takes the card, unlike the handlers below, which must already know theirs. It is therefore
   * kept out of `actions` and wrapped for the menu; left out, it stays undefined and the entry is
   * missing.
   */
  onEdit?: (flashcard: FlashcardOverviewItem) => void;
  onAddToSets?: () => void;
  onRemoveFromSet?: () => void;
  onDelete?: () => void;
  onRestore?: () => void;
  onDeletePermanent?: () => void;
};

/** A card in a grid. Pressed, it shows itself whole. */
export function FlashcardCard({
  flashcard,
  location,
  deletionState,
  isSelectModeActive,
  allSelected,
  isSelected,
  onToggleSelection,
  onEdit,
  ...actions
}: FlashcardCardProps) {
  const { content, id, review, sets, tags } = flashcard;
  const openPreview = useFlashcardPreviewStore((store) => store.openPreview);
  // With `allSelected` the ids are exceptions, so the two flags must differ. All selected and this
  // id not listed gives true; all selected and this id listed gives false; without `allSelected`
  // it equals `isSelected`.
  const isChosen = allSelected !== isSelected;
  // Names both the checkbox and the preview button, so a card without any text still needs
  // something to be called.
  const preview = getFlashcardPlainPreview(content) || 'Ohne Text';
  // `actions` is whatever was not destructured above. A new prop that is no handler must be taken
  // out there too, or it would reach the menu and, if truthy, make the button appear for an empty
  // menu.
  const hasActions = [onEdit, ...Object.values(actions)].some(Boolean);

  return (
    <Card size="sm" selected={isSelectModeActive && isChosen} className="h-full">
      <CardHeader className="items-center">
        <div className="flex min-w-0 flex-wrap items-center gap-2 *:relative *:z-10">
          <FlashcardTypeChip type={content.type} />
          <FlashcardLearningStateBadge state={review?.state} />
          {deletionState === 'notDeleted' && <FlashcardDueBadge due={review?.due} />}
          <FlashcardSetsPopover sets={sets} />
        </div>
        {isSelectModeActive ? (
          <CardAction>
            <Checkbox
              aria-label={`${preview} auswählen`}
              checked={isChosen}
              onCheckedChange={() => onToggleSelection(id)}
            />
          </CardAction>
        ) : (
          hasActions && (
            <CardAction className="-mr-2">
              <RowActions label="Mehr zur Karte">
                {() => <FlashcardRowActionsMenu {...actions} onEdit={onEdit && (() => onEdit(flashcard))} />}
              </RowActions>
            </CardAction>
          )
        )}
      </CardHeader>
      <CardContent className="flex flex-1 flex-col items-start gap-2">
        <CardLink asChild className="w-full text-left">
          <button type="button" aria-label={preview} onClick={() => openPreview({ item: flashcard, onEdit })}>
            <FlashcardContentPreview inLink content={content} />
          </button>
        </CardLink>
        {location === 'flashcards' && <LinkedContentLabel {...flashcard} />}
      </CardContent>
      {tags.length > 0 && (
        <CardFooter className="flex-wrap gap-1">
          <TagBadges tags={tags} />
        </CardFooter>
      )}
    </Card>
  );
}

/**
 * Returns a bare array of cards, so the grid around them is up to the caller. Zero items draw
 * nothing.
 */
export function FlashcardCardSkeleton({ amountOfSkeletonItems }: { amountOfSkeletonItems: number }) {
  return skeletonKeys(amountOfSkeletonItems).map((key) => (
    <Card key={key} size="sm" aria-busy>
      <CardHeader className="flex items-center gap-2">
        <Skeleton className="size-7" />
        <Skeleton className="h-4 w-16" />
      </CardHeader>
      <CardContent className="flex flex-col gap-2">
        <Skeleton className="h-4" />
        <Skeleton className="h-4 w-2/3" />
      </CardContent>
    </Card>
  ));
}
