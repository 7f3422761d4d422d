import { Button } from '@veltrana/design-system/button';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import type { FlashcardCreatedBy, FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';
import { useEffect, useEffectEvent } from 'react';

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
  const form = useUpsertFlashcardForm({
    ...piece,
    createdBy,
    creationLocation,
    editorState,
    onDirtyStateChange: ignore,
    onRequestClose: closeEditor,
    toggleSet,
    toggleTag,
  });

  // The drawer and the column beside the text each have a form of their own: the next one goes on with this text.
  const handOver = useEffectEvent(() => {
    if (useFlashcardEditorStore.getState().editorState.state === 'closed') return;
    updateEditorFlashcard({ content: form.form.getValues('content') as FlashcardContent }); // for another form only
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
            <Button type="button" variant="secondary" size="sm" onClick={closeEditor}>
              Abbrechen
            </Button>
          }
        />
        <FlashcardUpsertFormHeader {...form} />
      </div>
      <FlashcardUpsertFormFields {...form} />
      <div className="flex flex-wrap justify-center gap-2 @min-[26rem]:justify-end">
        <FlashcardUpsertFormFooter {...form} />
      </div>
    </div>
  );
}

function ignore() {}
