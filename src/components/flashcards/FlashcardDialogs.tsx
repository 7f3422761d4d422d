import { type ComponentType, type ReactNode, useEffect, useState } from 'react';

import { usePathname } from '@/hooks/usePathname';
import { showErrorToast } from '@/lib/errorHandling/toast';
import {
  openFlashcardEditorIfClosed,
  useFlashcardEditorStore,
} from '@/stores/flashcards/flashcardEditor.store';
import { useFlashcardPreviewStore } from '@/stores/flashcards/flashcardPreview.store';
import { useFlashcardsSetEditorStore } from '@/stores/flashcards/flashcardsSetEditor.store';
import { lazyPart } from '@/utils/lazyPart';

import { MenuIntentConsumer } from '../app-shell/MenuIntentConsumer';
import { ErrorBoundary, type ErrorFallbackProps } from '../errors/ErrorBoundary';

const EditorDialog = lazyPart(() =>
  import('./editor/FlashcardUpsertDialogNewVersion').then(
    ({ FlashcardUpsertDialogNewVersion: dialog }) => dialog,
  ),
);
const PreviewDialog = lazyPart(() =>
  import('./editor/FlashcardPreviewDialog').then(({ FlashcardPreviewDialog: dialog }) => dialog),
);
const SetEditorDialog = lazyPart(() =>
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

type OnceOpenedProps = {
  isOpen: boolean;
  fallback: ComponentType<ErrorFallbackProps>;
  children: ReactNode;
};

/** A dialog stays after it has closed, so that it can fade. One that could not be loaded is tried again when it is opened. */
function OnceOpened({ isOpen, fallback, children }: OnceOpenedProps) {
  const [opening, setOpening] = useState({ count: 0, isOpen: false });
  if (isOpen !== opening.isOpen) setOpening({ count: opening.count + Number(isOpen), isOpen });
  if (opening.count === 0) return null;

  return (
    <ErrorBoundary name="flashcard-dialog" fallback={fallback} resetKey={opening.count}>
      {children}
    </ErrorBoundary>
  );
}

function closeInstead(close: () => void, fallbackTitle = 'Die Karteikarte konnte nicht geöffnet werden') {
  return function FailedDialog({ error }: ErrorFallbackProps) {
    useEffect(() => {
      showErrorToast(error, { fallbackTitle });
      close();
    }, [error]);
    return null;
  };
}
