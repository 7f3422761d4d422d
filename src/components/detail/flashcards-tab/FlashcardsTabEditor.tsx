import { Button } from '@veltrana/design-system/button';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import type { FlashcardCreatedBy, FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';
import { useEffect, useEffectEvent, useState } from 'react';

import { FlashcardUpsertFormFields } from '@/components/flashcards/editor/FlashcardUpsertFormFields';
import { FlashcardUpsertFormFooter } from '@/components/flashcards/editor/FlashcardUpsertFormFooter';
import {
  FlashcardUpsertDialogTitle,
  FlashcardUpsertFormHeader,
} from '@/components/flashcards/editor/FlashcardUpsertFormHeader';
import { useUpsertFlashcardForm } from '@/components/flashcards/editor/useUpsertFlashcardForm';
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
  const { closeEditor, toggleSet, toggleTag, updateEditorFlashcard } = useFlashcardEditorStore();
  const { contentPieceId } = piece;
  const [isDirty, setIsDirty] = useState(false);
  const form = useUpsertFlashcardForm({
    ...piece,
    createdBy,
    creationLocation,
    editorState,
    onDirtyStateChange: setIsDirty,
    onRequestClose: giveUp,
    toggleSet,
    toggleTag,
  });

  const readContent = () => form.form.getValues('content') as FlashcardContent;

  function giveUp() {
    unfinishedCards.drop(contentPieceId);
    closeEditor();
  }

  async function save(...card: Parameters<typeof form.handleSubmit>) {
    await form.handleSubmit(...card);
    unfinishedCards.drop(contentPieceId);
  }

  const keep = useEffectEvent(() =>
    unfinishedCards.keep(contentPieceId, {
      ...editorState,
      flashcard: { ...editorState.flashcard, content: readContent() },
    }),
  );
  const { subscribe } = form.form;
  useEffect(() => {
    if (!isDirty) return unfinishedCards.drop(contentPieceId);
    keep();
    return subscribe({ formState: { values: true }, callback: () => keep() });
  }, [contentPieceId, isDirty, subscribe]);

  // The drawer and the column beside the text each have a form of their own: the next one goes on with this text.
  const handOver = useEffectEvent(() => {
    if (useFlashcardEditorStore.getState().editorState.state === 'closed') return;
    updateEditorFlashcard({ content: readContent() }); // for another form only
  });
  useEffect(
    () =>
      useDetailLayoutStore.subscribe((now, before) => {
        if (now.isTabletDrawerOpen !== before.isTabletDrawerOpen) handOver();
      }),
    [],
  );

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
