import { Outlet } from '@tanstack/react-router';

import { useIsOnline } from '@/hooks/useIsOnline';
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
  const isOnline = useIsOnline(); // what could not be loaded without a connection comes with one
  return (
    <>
      <Outlet />
      {isPageSettled && (
        <>
          <ErrorBoundary name="flashcard-dialogs" fallback={() => null} resetKey={isOnline}>
            <FlashcardDialogs />
          </ErrorBoundary>
          <ErrorBoundary name="guidance" fallback={() => null} resetKey={isOnline}>
            <Guidance />
          </ErrorBoundary>
        </>
      )}
    </>
  );
}
