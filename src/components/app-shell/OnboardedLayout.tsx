import { Outlet } from '@tanstack/react-router';

import { usePageSettled } from '@/hooks/usePageSettled';
import { lazyPart } from '@/utils/lazyPart';

import { ErrorBoundary } from '../errors/ErrorBoundary';

const FlashcardDialogs = lazyPart(() =>
  import('../flashcards/FlashcardDialogs').then(({ FlashcardDialogs: dialogs }) => dialogs),
);

const Guidance = lazyPart(() => import('../guidance/Guidance').then(({ Guidance: guidance }) => guidance));

/** What every page of an onboarded user can open. */
export function OnboardedLayout() {
  const isPageSettled = usePageSettled();
  return (
    <>
      <Outlet />
      {isPageSettled && (
        <>
          <ErrorBoundary name="flashcard-dialogs" fallback={() => null}>
            <FlashcardDialogs />
          </ErrorBoundary>
          <ErrorBoundary name="guidance" fallback={() => null}>
            <Guidance />
          </ErrorBoundary>
        </>
      )}
    </>
  );
}
