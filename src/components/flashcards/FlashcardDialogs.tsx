import { awaitedPart } from '@/components/page/awaitedPart';
import { usePathname } from '@/hooks/usePathname';
import {
  openFlashcardEditorIfClosed,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';

import { MenuIntentConsumer } from '../app-shell/keepers/MenuIntentConsumer';
import { loadCardEditor } from './kit/loadCardEditor';
import { closeInstead, OnceOpened } from './kit/OnceOpened';

const EditorDialog = awaitedPart(loadCardEditor);
const PreviewDialog = awaitedPart(() =>
  import('./editor/FlashcardPreviewDialog').then(({ FlashcardPreviewDialog: dialog }) => dialog),
);
const SetEditorDialog = awaitedPart(() =>
  import('./sets/FlashcardsSetEditorDialog').then(({ FlashcardsSetEditorDialog: dialog }) => dialog),
);

const FailedEditor = closeInstead(() => useFlashcardEditorStore.getState().closeEditor());
const FailedPreview = closeInstead(() => useFlashcardPreviewStore.getState().closePreview());
const FailedSetEditor = closeInstead(
  () => useFlashcardsSetEditorStore.getState().closeEditor(),
  'Das Set konnte nicht geöffnet werden',
);

/** The dialogs about cards and sets that any page can open through their stores. Each is loaded when it first opens. */
export function FlashcardDialogs() {
  const isEditorOpen = useFlashcardEditorStore(
    ({ editorState, pagesWithEditor }) => editorState.state !== 'closed' && pagesWithEditor === 0,
  );
  const isPreviewOpen = useFlashcardPreviewStore(({ previewState }) => previewState.state === 'open');
  const isSetEditorOpen = useFlashcardsSetEditorStore(({ editorState }) => editorState.state !== 'closed');
  const isInFlashcards = usePathname().startsWith('/flashcards');

  return (
    <>
      <OnceOpened isOpen={isEditorOpen} fallback={FailedEditor}>
        <EditorDialog />
      </OnceOpened>
      <OnceOpened isOpen={isPreviewOpen} fallback={FailedPreview}>
        <PreviewDialog />
      </OnceOpened>
      <OnceOpened isOpen={isSetEditorOpen} fallback={FailedSetEditor}>
        <SetEditorDialog />
      </OnceOpened>
      {/* The menu leads there first. */}
      {isInFlashcards && <MenuIntentConsumer intent="flashcard" onIntent={openFlashcardEditorIfClosed} />}
    </>
  );
}
