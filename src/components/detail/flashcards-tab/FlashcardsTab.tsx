import type { FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';
import { useEffect, useLayoutEffect } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { reopenUnfinishedCard } from '@/components/flashcards/editor/unfinishedCard';
import { reopenGenerator } from '@/components/flashcards/generator/unfinishedGeneration';
import { AddFlashcardsToSetsDialog } from '@/components/flashcards/lists/AddFlashcardsToSetsDialog';
import { getDialogProps } from '@/components/flashcards/lists/getDialogProps';
import { FlashcardDeleteDialog } from '@/components/flashcards/lists/SelectionDialogs';
import { awaitedPart } from '@/components/page/awaitedPart';
import { PageLoading } from '@/components/page/PageLoading';
import { useAiFlashcardGeneratorStore } from '@/stores/flashcards/aiFlashcardGenerator.store';
import { useDetailsPageCardsListStore } from '@/stores/flashcards/flashcard.store';
import {
  keepFlashcardEditorInPage,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';

import { ContentFlashcardsList } from './ContentFlashcardsList';

type FlashcardsTabProps = { contentPieceId: string; variant: keyof typeof PIECES };

const PIECES = {
  case: { contentPieceType: 'case', noun: 'Fall' },
  dictionary: { contentPieceType: 'article', noun: 'Artikel' },
  'recent-ruling-case': { contentPieceType: 'recentRulingCase', noun: 'Inhalt' },
} as const;

const FlashcardsTabEditor = awaitedPart(
  () => import('./FlashcardsTabEditor').then(({ FlashcardsTabEditor: editor }) => editor),
  () => <PageLoading />,
);

const FlashcardsTabAiGenerator = awaitedPart(
  () => import('./FlashcardsTabAiGenerator').then(({ FlashcardsTabAiGenerator: generator }) => generator),
  () => <PageLoading />,
);

/** The reader's own cards about a content. The editor and the generator take the place of the list. */
export function FlashcardsTab({ contentPieceId, variant }: FlashcardsTabProps) {
  const { contentPieceType, noun } = PIECES[variant];
  const piece = { contentPieceId, contentPieceType };
  const creationLocation: FlashcardCreationLocation = { contentPieceId, type: contentPieceType };
  const isEditing = useFlashcardEditorStore(({ editorState }) => editorState.state !== 'closed');
  const isGenerating = useAiFlashcardGeneratorStore(({ dialogState }) => dialogState.state === 'open');
  const editCard = useFlashcardEditorStore((store) => store.handleUpsertFlashcard);
  const list = useDetailsPageCardsListStore();
  useLayoutEffect(() => {
    reopenUnfinishedCard(`card:${contentPieceId}`);
    reopenGenerator(contentPieceId);
  }, [contentPieceId]);
  useOverlaysOfTab();

  if (isEditing || isGenerating) {
    return (
      <div className="flex flex-col gap-8">
        {isEditing && (
          <ErrorBoundary name="flashcard-editor">
            <FlashcardsTabEditor piece={piece} creationLocation={creationLocation} createdBy={BY_HAND} />
          </ErrorBoundary>
        )}
        {isGenerating && (
          <ErrorBoundary name="flashcard-generator">
            <FlashcardsTabAiGenerator piece={piece} creationLocation={creationLocation} />
          </ErrorBoundary>
        )}
      </div>
    );
  }
  return (
    <>
      <ContentFlashcardsList
        piece={piece}
        headerTitle={
          <>
            Karteikarten für diesen <span className="whitespace-nowrap">{noun}</span>
          </>
        }
        handleActionWithDialog={list.handleActionWithDialog}
        onEditFlashcard={(item) => editCard({ item })}
      />
      <FlashcardDeleteDialog {...getDialogProps(list, 'delete')} />
      <AddFlashcardsToSetsDialog {...getDialogProps(list, 'addToSets')} />
    </>
  );
}

const BY_HAND = { type: 'user' } as const;

/** The editor shows in this tab for as long as there is one, and what is open closes with it. */
function useOverlaysOfTab() {
  useEffect(() => {
    const release = keepFlashcardEditorInPage();
    return () => {
      // The drawer and the column beside the text hand the tab to each other. The next one is there by then.
      setTimeout(() => {
        if (useFlashcardEditorStore.getState().pagesWithEditor <= 1) closeFlashcardOverlays();
        release();
      });
    };
  }, []);
}

function closeFlashcardOverlays() {
  const editor = useFlashcardEditorStore.getState();
  const preview = useFlashcardPreviewStore.getState();
  if (editor.editorState.state !== 'closed') editor.closeEditor();
  if (preview.previewState.state !== 'closed') preview.closePreview();
  useAiFlashcardGeneratorStore.getState().closeDialog();
}
