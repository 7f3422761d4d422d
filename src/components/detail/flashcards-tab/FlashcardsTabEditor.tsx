import { Button } from '@veltrana/design-system/button';
import type { FlashcardCreatedBy, FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';

import { FlashcardUpsertFormFields } from '@/components/flashcards/editor/FlashcardUpsertFormFields';
import { FlashcardUpsertFormFooter } from '@/components/flashcards/editor/FlashcardUpsertFormFooter';
import {
  FlashcardUpsertDialogTitle,
  FlashcardUpsertFormHeader,
} from '@/components/flashcards/editor/FlashcardUpsertFormHeader';
import {
  giveUpCard,
  type OpenFlashcardEditor,
  placeOfCard,
} from '@/components/flashcards/editor/unfinishedCard';
import { useUpsertFlashcardForm } from '@/components/flashcards/editor/useUpsertFlashcardForm';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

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

type OpenedEditorProps = FlashcardsTabEditorProps & { editorState: OpenFlashcardEditor };

function OpenedEditor({ piece, creationLocation, createdBy, editorState }: OpenedEditorProps) {
  const { toggleSet, toggleTag } = useFlashcardEditorStore();
  const form = useUpsertFlashcardForm({
    ...piece,
    createdBy,
    creationLocation,
    editorState,
    onRequestClose: () => void giveUpCard(placeOfCard(editorState, piece.contentPieceId), form.isDirty),
    toggleSet,
    toggleTag,
  });

  return (
    <div className="@container flex flex-col gap-6">
      <div className="flex flex-col gap-2">
        <DrawerSectionHeader
          title={<FlashcardUpsertDialogTitle {...form} />}
          button={
            <Button type="button" variant="secondary" size="sm" onClick={form.handleEditorClose}>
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
