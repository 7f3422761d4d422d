import { useBlocker } from '@tanstack/react-router';
import { useConfirmDialogStore } from '@veltrana/design-system/confirm-dialog.store';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@veltrana/design-system/dialog';
import type { FlashcardCreatedBy } from '@veltrana/shared/flashcards/inputs';
import { useEffect, useRef } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { useLastDefined } from '@/hooks/useLastDefined';
import { useIsSupportView } from '@/lib/support-view/supportView.store';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

import { FullscreenButton } from '../kit/FullscreenButton';
import { FlashcardUpsertFormFields } from './FlashcardUpsertFormFields';
import { FlashcardUpsertFormFooter } from './FlashcardUpsertFormFooter';
import { FlashcardUpsertDialogTitle, FlashcardUpsertFormHeader } from './FlashcardUpsertFormHeader';
import { isStepDragged } from './schema/useStepDrag';
import { isInEditorToolbar } from './text/EditorToolbar';
import { giveUpCard, type OpenFlashcardEditor, placeOfCard } from './unfinishedCard';
import { useUpsertFlashcardForm } from './useUpsertFlashcardForm';

/** The flashcard editor over whatever page. It asks before it lets go of what somebody has written. */
export function FlashcardUpsertDialogNewVersion() {
  const { editorState, pagesWithEditor } = useFlashcardEditorStore();
  const isOpen = editorState.state !== 'closed' && pagesWithEditor === 0;
  const shownState = useLastDefined(isOpen ? editorState : undefined); // while it fades
  const isDirty = useRef(false);
  const requestClose = () =>
    giveUpCard(editorState.state === 'closed' ? undefined : placeOfCard(editorState, null), isDirty.current);

  const isSupportView = useIsSupportView(); // nothing can be saved there
  useBlocker({
    disabled: !isOpen || isSupportView,
    enableBeforeUnload: false,
    async shouldBlockFn({ current, next }) {
      if (areaOf(current.pathname) === areaOf(next.pathname)) return false;
      return !(await requestClose());
    },
  });

  return (
    <Dialog open={isOpen} onOpenChange={(opens) => !opens && void requestClose()}>
      <DialogContent
        size="xl"
        className="has-data-fullscreen:max-w-none has-data-fullscreen:[--dialog-height:calc(100%-4rem)]"
        onEscapeKeyDown={(event) => {
          if (isInEditorToolbar(event.target) || isStepDragged()) event.preventDefault();
        }}
      >
        {shownState && (
          <Panel
            editorState={shownState}
            onDirtyStateChange={(next) => {
              isDirty.current = next;
            }}
            onRequestClose={() => void requestClose()}
          />
        )}
      </DialogContent>
    </Dialog>
  );
}

/** "flashcards" of "/flashcards/my-cards": within an area, an open card stays. */
const areaOf = (pathname: string) => pathname.split('/')[1];

type PanelProps = {
  editorState: OpenFlashcardEditor;
  onDirtyStateChange: (isDirty: boolean) => void;
  onRequestClose: () => void;
};

function Panel({ editorState, onDirtyStateChange, onRequestClose }: PanelProps) {
  const { toggleSet, toggleTag } = useFlashcardEditorStore();
  const form = useUpsertFlashcardForm({
    editorState,
    contentPieceId: null,
    contentPieceType: null,
    createdBy: creatorOf(editorState),
    creationLocation: { type: 'flashcards' },
    onDirtyStateChange,
    onRequestClose,
    toggleSet,
    toggleTag,
  });
  const { setIsFullscreen } = form;
  const isMobile = useIsMobile();
  const isFullscreen = form.isFullscreen && !isMobile;

  // A question about the last card is no question about this one.
  const { originalFlashcard } = editorState;
  useEffect(() => () => useConfirmDialogStore.getState().actions.closeDialog(), [originalFlashcard]);

  // Above a phone's keyboard there is no room but for the fields: there it scrolls with them.
  const description = (
    <DialogDescription asChild>
      <div className="max-lg:has-[button]:mb-6 sm:max-lg:mb-6">
        <FlashcardUpsertFormHeader {...form} />
      </div>
    </DialogDescription>
  );

  return (
    <>
      <DialogHeader data-fullscreen={isFullscreen ? '' : undefined} className="pr-6">
        <DialogTitle className="pr-10 lg:pr-20">
          <FlashcardUpsertDialogTitle {...form} />
        </DialogTitle>
        {!isMobile && description}
      </DialogHeader>
      <DialogBody>
        {isMobile && description}
        <FlashcardUpsertFormFields {...form} isFullscreen={isFullscreen} />
      </DialogBody>
      <DialogFooter>
        <FlashcardUpsertFormFooter {...form} />
      </DialogFooter>
      {!isMobile && <FullscreenButton isFullscreen={isFullscreen} onChange={setIsFullscreen} />}
    </>
  );
}

function creatorOf(editorState: OpenFlashcardEditor): FlashcardCreatedBy {
  if (editorState.state === 'edit' || !editorState.wasInititiallyCreatedByAi || !editorState.model) {
    return { type: 'user' };
  }
  const { name, provider } = editorState.model;
  return { type: 'ai-user-edited', modelName: name, modelProvider: provider };
}
