/*
 * Opens the app's flashcard editor on a generated schema card, to show it with a great many steps.
 * A button puts the card into the editor store; the store's state then swaps the button for the
 * form, and closing the form brings the button back. The form gets its fields and footer from one
 * shared hook result.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { Button } from '@veltrana/design-system/button';
import type { FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';

import { FlashcardUpsertFormFields } from '@/components/flashcards/editor/FlashcardUpsertFormFields';
import { FlashcardUpsertFormFooter } from '@/components/flashcards/editor/FlashcardUpsertFormFooter';
import { useUpsertFlashcardForm } from '@/components/flashcards/editor/useUpsertFlashcardForm';
import { queryClient } from '@/lib/api';
import {
  type FlashcardEditorState,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';

import type { GalleryPage } from '../page';

export default {
  title: 'Flashcard editor',
  sections: [
    {
      title: 'A long schema',
      note: '80 steps and as many notes. Only what somebody writes in is an editor.',
      Example: LongSchema,
    },
  ],
} satisfies GalleryPage;

function LongSchema() {
  const { closeEditor, editorState, setEditFlashcardState } = useFlashcardEditorStore();
  // The check also narrows the type: past it, Form receives a state that can't be "closed", as
  // FormProps demands.
  if (editorState.state !== 'closed') return <Form editorState={editorState} onClose={closeEditor} />;

  // Eight main steps with nine below each make 8 * (1 + 9) = 80 steps, each with one note.
  const open = () =>
    setEditFlashcardState({
      id: 'schema',
      content: { type: 'schema', title: 'Anspruch aus Vertrag', steps: Array.from({ length: 8 }, writeStep) },
      contentPieceId: null,
      contentPieceType: null,
      sets: [],
      tags: [],
    });
  return (
    <Button type="button" onClick={open}>
      Schema öffnen
    </Button>
  );
}

/** With nine steps below it, each with a note. */
function writeStep(_: unknown, index: number): FlashcardSchemaStep {
  // Index 2 gives the main step "3", and place 1 below it "3.2".
  const step = (place: string): FlashcardSchemaStep => ({
    title: `<p>Prüfungspunkt <strong>${place}</strong></p>`,
    notes: ['<p>Hier kommt es auf den Wortlaut an, § 133 BGB.</p>'],
  });
  return {
    ...step(`${index + 1}`),
    subSteps: Array.from({ length: 9 }, (_entry, place) => step(`${index + 1}.${place + 1}`)),
  };
}

type FormProps = { editorState: Exclude<FlashcardEditorState, { state: 'closed' }>; onClose: () => void };

/**
 * OpenForm is a component of its own so that its hooks run beneath the provider; called here, they
 * wouldn't see this client.
 */
function Form(props: FormProps) {
  return (
    <QueryClientProvider client={queryClient}>
      <OpenForm {...props} />
    </QueryClientProvider>
  );
}

function OpenForm({ editorState, onClose }: FormProps) {
  const { toggleSet, toggleTag } = useFlashcardEditorStore();
  const form = useUpsertFlashcardForm({
    editorState,
    contentPieceId: null,
    contentPieceType: null,
    createdBy: { type: 'user' },
    creationLocation: { type: 'flashcards' },
    // Nothing here needs to know about unsaved changes, so the report is dropped.
    onDirtyStateChange: () => {},
    onRequestClose: onClose,
    toggleSet,
    toggleTag,
  });
  return (
    <div className="flex w-full max-w-3xl flex-col gap-6">
      <FlashcardUpsertFormFields {...form} />
      <div className="flex justify-end gap-2">
        <FlashcardUpsertFormFooter {...form} />
      </div>
    </div>
  );
}
