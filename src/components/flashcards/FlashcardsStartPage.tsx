import { Button } from '@veltrana/design-system/button';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogIntro,
  DialogTrigger,
} from '@veltrana/design-system/dialog';
import { SectionHeading } from '@veltrana/design-system/SectionHeading';
import { CheckCheck, Layers, Play } from 'lucide-react';
import type { ComponentProps } from 'react';

import { isMissing, retryOf } from '@/lib/api/loadable';
import { formatCardCount } from '@/lib/flashcards/countLabels';
import {
  useGetAllFlashcardsSetsForOverview,
  useGetFlashcardStatistics,
  useHasUserCreatedAnyFlashcards,
} from '@/lib/flashcards/queries';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { useStartPageSetsListStore } from '@/stores/flashcards/flashcardsSet.store';

import { PageError } from '../page/PageError';
import { FlashcardsPage, FlashcardsPageHeader } from './FlashcardsPage';
import { CreateFlashcardButton } from './kit/CreateFlashcardButton';
import { FlashcardFigures } from './kit/FlashcardFigures';
import { FlashcardsExplanation } from './kit/FlashcardsExplanation';
import { FlashcardsEmpty } from './lists/FlashcardsEmpty';
import { FlashcardsSetsTable } from './lists/FlashcardsSetsTable';
import { getDialogProps } from './lists/getDialogProps';
import { FlashcardsSetRowActionsMenu } from './lists/RowActionsMenu';
import { FlashcardsSetDeleteDialog } from './lists/SelectionDialogs';
import { ReviewModeList } from './sets/SetReview';
import { useSetActions } from './sets/useSetActions';

export function FlashcardsStartPage() {
  const figures = useGetFlashcardStatistics();
  const { hasFailed, isLoading, statistics } = figures;
  const { data: hasCards = statistics.totalCards > 0 } = useHasUserCreatedAnyFlashcards();
  const toLearn = statistics.dueCards + statistics.unlearnedCards;

  return (
    <FlashcardsPage title="Karteikarten">
      <FlashcardsPageHeader
        title="Start"
        // Until somebody has counted, an empty line keeps its place.
        description={hasFailed || isLoading ? '\u00A0' : describeToday(hasCards, toLearn)}
        actions={
          <>
            <CreateFlashcardButton variant={toLearn > 0 ? 'secondary' : 'primary'} />
            {hasCards && !hasFailed && (
              <ReviewAllCardsDialog
                toLearn={toLearn}
                total={statistics.totalCards}
                variant={toLearn > 0 ? 'primary' : 'secondary'}
              />
            )}
          </>
        }
      />
      <FlashcardsExplanation />
      <FlashcardFigures {...figures} />
      <SetsToLearn isAllLearned={toLearn === 0} />
    </FlashcardsPage>
  );
}

function describeToday(hasCards: boolean, toLearn: number) {
  if (!hasCards) {
    return 'Erstelle deine ersten Karten. Im Spaced-Repetition-Modus kommen sie genau dann wieder, wenn du sie brauchst.';
  }
  if (toLearn === 0) return 'Für heute hast du alle Karten gelernt.';
  return `Heute ${toLearn === 1 ? 'ist' : 'sind'} ${formatCardCount(toLearn)} zu lernen: fällige und neue.`;
}

type ReviewAllCardsDialogProps = {
  toLearn: number;
  total: number;
  variant: ComponentProps<typeof Button>['variant'];
};

function ReviewAllCardsDialog({ toLearn, total, variant }: ReviewAllCardsDialogProps) {
  return (
    <Dialog>
      <DialogTrigger asChild>
        <Button type="button" variant={variant} {...firstStepsHint('flashcard-review-start')}>
          <Play aria-hidden />
          Alle abfragen
        </Button>
      </DialogTrigger>
      <DialogContent size="sm" onOpenAutoFocus={focusFirstMode}>
        <DialogIntro title="Lernen starten">Wähle, wie du deine Karten lernen willst.</DialogIntro>
        <DialogBody>
          <ReviewModeList
            search={{ type: 'all' }}
            toLearn={toLearn}
            total={total}
            emptyText="Du hast noch keine Karten."
          />
        </DialogBody>
      </DialogContent>
    </Dialog>
  );
}

/** Left alone, a dialog passes over links and begins at its close button. */
function focusFirstMode(event: Event) {
  const mode = (event.currentTarget as Element).querySelector('a');
  if (!mode) return;
  event.preventDefault();
  mode.focus();
}

/** Where no set has cards to learn, there may still be some that lie in none. */
function SetsToLearn({ isAllLearned }: { isAllLearned: boolean }) {
  const store = useStartPageSetsListStore();
  const { sets, ...query } = useGetAllFlashcardsSetsForOverview({
    deletionState: 'notDeleted',
    filter: store.currentSelection.selectionFilters,
    shouldOnlyGetSetsWithDueCards: true,
  });
  const { editSet } = useSetActions();

  return (
    <section aria-labelledby="to-learn">
      <SectionHeading id="to-learn" title="Heute zu lernen" />
      {isMissing(query) ? (
        <PageError title="Deine Sets konnten nicht geladen werden" {...retryOf(query)} />
      ) : (
        <FlashcardsSetsTable
          items={sets}
          label="Sets mit Karten zu lernen"
          loading={query.isPending}
          paging={query}
          menu={(set) => (
            <FlashcardsSetRowActionsMenu
              onEdit={() => editSet(set)}
              onDelete={() => store.handleActionWithDialog('delete', set.id, set.name)}
            />
          )}
          empty={
            <FlashcardsEmpty
              icon={isAllLearned ? <CheckCheck aria-hidden /> : <Layers aria-hidden />}
              title={isAllLearned ? 'Alles gelernt' : 'Nur Karten ohne Set'}
              description="In keinem Set sind heute Karten fällig oder neu."
            />
          }
        />
      )}
      <FlashcardsSetDeleteDialog {...getDialogProps(store, 'delete')} />
    </section>
  );
}
