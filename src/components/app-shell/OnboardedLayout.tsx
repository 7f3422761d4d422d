import { Outlet } from '@tanstack/react-router';

import { usePageSettled } from '@/hooks/usePageSettled';
import { lazyPart } from '@/utils/lazyPart';

import { OptionalPart } from '../errors/OptionalPart';
import { AreasAhead } from './keepers/AreasAhead';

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
          <AreasAhead />
          <OptionalPart name="flashcard-dialogs">
            <FlashcardDialogs />
          </OptionalPart>
          <OptionalPart name="guidance">
            <Guidance />
          </OptionalPart>
        </>
      )}
    </>
  );
}
