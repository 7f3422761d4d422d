import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { Layers } from 'lucide-react';
import type { ReactNode } from 'react';

import { FlashcardCard, FlashcardCardSkeleton } from '@/components/flashcards/card/FlashcardCard';
import { CreateFlashcardButton } from '@/components/flashcards/kit/CreateFlashcardButton';
import { NextPageError } from '@/components/page/ListEnd';
import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import { useInfiniteScroll } from '@/hooks/useInfiniteScroll';
import { isMissing, retryOf } from '@/lib/api/loadable';
import { useGetAllFlashcardsForOverview } from '@/lib/flashcards/queries';
import type { FlashcardSelectionFilters } from '@/lib/flashcards/selection';
import type { FlashcardDialogKind } from '@/stores/flashcards/common.store';

import { DrawerSectionHeader } from './DrawerSectionHeader';

export type ContentPiece = {
  contentPieceId: string;
  contentPieceType: 'article' | 'case' | 'recentRulingCase';
};

type ContentFlashcardsListProps = {
  piece: ContentPiece;
  headerTitle: ReactNode;
  handleActionWithDialog: (type: FlashcardDialogKind, id: string) => void;
  onEditFlashcard: (card: FlashcardOverviewItem) => void;
};

const FILTER: Omit<FlashcardSelectionFilters, 'search'> = {
  debouncedSearch: '',
  sortBy: 'updatedAt',
  tags: [],
};

const WHERE = {
  article: 'zu diesem Artikel',
  case: 'zu diesem Fall',
  recentRulingCase: 'zu diesem Inhalt',
};

export function ContentFlashcardsList({
  piece,
  headerTitle,
  handleActionWithDialog,
  onEditFlashcard,
}: ContentFlashcardsListProps) {
  const list = useGetAllFlashcardsForOverview({
    contentPieceId: piece.contentPieceId,
    deletionState: 'notDeleted',
    filter: FILTER,
  });
  const { ref } = useInfiniteScroll(list);
  const hasFailed = isMissing(list);
  const isLoading = list.isPending || list.isPlaceholderData; // the cards of another content are no answer

  return (
    <div className="flex flex-col gap-6">
      <DrawerSectionHeader
        title={
          <>
            {headerTitle}
            {!isLoading && !hasFailed && (
              <span className="text-muted-foreground font-medium"> ({list.filteredCount})</span>
            )}
          </>
        }
        button={<CreateFlashcardButton {...piece} variant="secondary" />}
      />
      {hasFailed ? (
        <PageError title="Die Karteikarten konnten nicht geladen werden" {...retryOf(list)} />
      ) : !isLoading && list.items.length === 0 ? (
        <PageEmpty
          compact
          icon={<Layers aria-hidden />}
          title="Keine Karteikarten gefunden"
          titleAs="h3"
          actions={<CreateFlashcardButton {...piece} />}
        >
          Erstelle jetzt deine ersten Karteikarten {WHERE[piece.contentPieceType]}, um mit dem Lernen
          loszulegen.
        </PageEmpty>
      ) : (
        <div
          data-slot="flashcard-grid"
          aria-busy={isLoading}
          className="grid grid-cols-[repeat(auto-fill,minmax(min(18.75rem,100%),1fr))] gap-4"
        >
          {isLoading ? (
            <FlashcardCardSkeleton amountOfSkeletonItems={30} />
          ) : (
            <>
              {list.items.map((card) => (
                <FlashcardCard
                  key={card.id}
                  flashcard={card}
                  location="library"
                  deletionState="notDeleted"
                  isSelectModeActive={false}
                  allSelected={false}
                  isSelected={false}
                  onToggleSelection={ignore}
                  onEdit={onEditFlashcard}
                  onAddToSets={() => handleActionWithDialog('addToSets', card.id)}
                  onDelete={() => handleActionWithDialog('delete', card.id)}
                />
              ))}
              {list.isFetchingNextPage && <FlashcardCardSkeleton amountOfSkeletonItems={9} />}
              <div ref={ref} aria-hidden className="h-px" />
            </>
          )}
        </div>
      )}
      <NextPageError list={list} failure="Weitere Karteikarten konnten nicht geladen werden" />
    </div>
  );
}

function ignore() {}
