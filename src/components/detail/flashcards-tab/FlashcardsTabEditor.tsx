import { Button } from '@veltrana/design-system/button';
import type { FlashcardCreatedBy, FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';
import { useEffect, useEffectEvent } from 'react';

import { FlashcardUpsertFormFields } from '@/components/flashcards/editor/FlashcardUpsertFormFields';
import { FlashcardUpsertFormFooter } from '@/components/flashcards/editor/FlashcardUpsertFormFooter';
import {
  FlashcardUpsertDialogTitle,
  FlashcardUpsertFormHeader,
} from '@/components/flashcards/editor/FlashcardUpsertFormHeader';
import {
  type FlashcardUpsertFormApi,
  useUpsertFlashcardForm,
} from '@/components/flashcards/editor/useUpsertFlashcardForm';
import { useDetailLayoutStore } from '@/stores/caseDetail.store';
import {
  type FlashcardEditorState,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';

import type { ContentPiece } from './ContentFlashcardsList';
import { DrawerSectionHeader } from './DrawerSectionHeader';
import { unfinishedCards } from './unfinishedCards';

type FlashcardsTabEditorProps = {
  piece: ContentPiece;
  creationLocation: FlashcardCreationLocation;
  createdBy: FlashcardCreatedBy;
};

/** The flashcard editor inside the tab. */
export function FlashcardsTabEditor(props: FlashcardsTabEditorProps) {
  const editorState = useFlashcardEditorStore((store) => store.editorState);
  return editorState.state === 'closed' ? null : <OpenedEditor {...props} editorState={editorState} />;
}

type OpenedEditorProps = FlashcardsTabEditorProps & {
  editorState: Exclude<FlashcardEditorState, { state: 'closed' }>;
};

function OpenedEditor({ piece, creationLocation, createdBy, editorState }: OpenedEditorProps) {
  const { closeEditor, toggleSet, toggleTag } = useFlashcardEditorStore();
  const form = useUpsertFlashcardForm({
    ...piece,
    createdBy,
    creationLocation,
    editorState,
    onRequestClose: giveUp,
    toggleSet,
    toggleTag,
  });
  useKeptText(form, piece.contentPieceId);

  function giveUp() {
    unfinishedCards.drop(piece.contentPieceId);
    closeEditor();
  }

  async function save(...card: Parameters<typeof form.handleSubmit>) {
    await form.handleSubmit(...card);
    unfinishedCards.drop(piece.contentPieceId);
  }

  return (
    <div className="@container flex flex-col gap-6">
      <div className="flex flex-col gap-2">
        <DrawerSectionHeader
          title={<FlashcardUpsertDialogTitle {...form} />}
          button={
            <Button type="button" variant="secondary" size="sm" onClick={giveUp}>
              Abbrechen
            </Button>
          }
        />
        <FlashcardUpsertFormHeader {...form} />
      </div>
      <FlashcardUpsertFormFields {...form} />
      <div className="flex flex-wrap justify-center gap-2 @min-[26rem]:justify-end">
        <FlashcardUpsertFormFooter {...form} handleSubmit={save} />
      </div>
    </div>
  );
}

/** What is written here outlives its form. */
function useKeptText({ form, isDirty, ...api }: FlashcardUpsertFormApi, contentPieceId: string) {
  const { subscribe } = form;
  const readEditor = useEffectEvent(api.readEditor);

  useEffect(() => {
    if (!isDirty) return unfinishedCards.drop(contentPieceId);
    const keep = () => unfinishedCards.keep(contentPieceId, readEditor());
    keep();
    return subscribe({ formState: { values: true }, callback: keep });
  }, [contentPieceId, isDirty, subscribe]);

  // The drawer and the column beside the text each have a form of their own: the next one goes on with this text.
  useEffect(
    () =>
      useDetailLayoutStore.subscribe((now, before) => {
        const isOpen = useFlashcardEditorStore.getState().editorState.state !== 'closed';
        if (isOpen && now.isTabletDrawerOpen !== before.isTabletDrawerOpen)
          useFlashcardEditorStore.setState({ editorState: readEditor() });
      }),
    [],
  );
}
