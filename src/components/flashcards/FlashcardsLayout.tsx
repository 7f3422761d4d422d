import { Outlet } from '@tanstack/react-router';
import { useEffect } from 'react';

import { awaitedPart } from '@/components/page/awaitedPart';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useAiFlashcardGeneratorStore } from '@/stores/flashcards/aiFlashcardGenerator.store';

import { closeInstead, OnceOpened } from './kit/OnceOpened';
import { FlashcardsSidebar } from './sidebar/FlashcardsSidebar';

const GeneratorDialog = awaitedPart(() =>
  import('./generator/AiFlashcardGeneratorDialog').then(({ AiFlashcardGeneratorDialog: dialog }) => dialog),
);

const closeGenerator = () => useAiFlashcardGeneratorStore.getState().closeDialog();
const FailedGenerator = closeInstead(closeGenerator, 'Die KI-Karteikarten konnten nicht geöffnet werden');

/** Stays while people move through their cards and sets, and so do the open branches of the set tree. */
export function FlashcardsLayout() {
  usePageTitleUpdate('Karteikarten', { fallback: true });
  const isGeneratorOpen = useAiFlashcardGeneratorStore(({ dialogState }) => dialogState.state === 'open');
  useEffect(() => closeGenerator, []); // whoever comes back begins anew

  return (
    <>
      <FlashcardsSidebar />
      <Outlet />
      <OnceOpened isOpen={isGeneratorOpen} fallback={FailedGenerator}>
        <GeneratorDialog />
      </OnceOpened>
    </>
  );
}
