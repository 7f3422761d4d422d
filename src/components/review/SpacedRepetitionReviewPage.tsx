import { getRouteApi, Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { CalendarCheck, GalleryVerticalEnd } from 'lucide-react';
import { useState } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useGetFlashcardsTotalCount } from '@/lib/flashcards/queries';
import type { ReviewScope } from '@/lib/review/reviewScope';
import { useAiFlashcardGeneratorStore } from '@/stores/flashcards/aiFlashcardGenerator.store';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

import { CreateFlashcardButton } from '../flashcards/kit/CreateFlashcardButton';
import { PageEmpty } from '../page/PageEmpty';
import { ReviewPageFrame } from './card/ReviewPageFrame';
import { SessionPending } from './SessionPending';
import { SpacedRepetitionSession } from './spaced-repetition/SpacedRepetitionSession';
import { useNewSessionOnNextVisit, useNewSessionWhen } from './spaced-repetition/useNewSession';
import { ReviewSessionContext } from './spaced-repetition/useRating';

const route = getRouteApi('/_authed/_onboarded/_free/flashcards/review/spaced-repetition');

export function SpacedRepetitionReviewPage() {
  const { dueFlashcards, pageTitle, sessionId } = route.useLoaderData();
  const scope = route.useSearch();
  usePageTitleUpdate(pageTitle);

  if (sessionId === null) return <SessionOpener />;
  if (dueFlashcards.length === 0) return <NothingDue key={sessionId} pageTitle={pageTitle} scope={scope} />;
  return (
    <ReviewSessionContext key={sessionId} value={sessionId}>
      <SpacedRepetitionSession dueFlashcards={dueFlashcards} pageTitle={pageTitle} />
    </ReviewSessionContext>
  );
}

/** What was only loaded ahead has no session yet. */
function SessionOpener() {
  useNewSessionWhen(true);
  return <SessionPending />;
}

function NothingDue({ pageTitle, scope }: { pageTitle: string; scope: ReviewScope }) {
  const { isSuccess, totalCount } = useGetFlashcardsTotalCount({ deletionState: 'notDeleted' });
  const [hasNoCards, setHasNoCards] = useState(false);
  if (!hasNoCards && scope.type === 'all' && isSuccess && totalCount === 0) setHasNoCards(true);
  // The first cards were made here, and are due once all of them are there.
  const isWriting = useIsWritingCards();
  useNewSessionWhen(hasNoCards && totalCount > 0 && !isWriting);
  useNewSessionOnNextVisit();

  const overviewLink = (
    <Button asChild variant="secondary">
      <Link to="/flashcards">Zurück zur Übersicht</Link>
    </Button>
  );

  return (
    <ReviewPageFrame title={pageTitle}>
      {hasNoCards ? (
        <PageEmpty
          icon={<GalleryVerticalEnd />}
          title="Noch keine Karteikarten"
          actions={
            <>
              <CreateFlashcardButton mobileLabel="Karte erstellen" />
              {overviewLink}
            </>
          }
        >
          Erstelle deine erste Karteikarte, dann kannst du sie hier wiederholen.
        </PageEmpty>
      ) : (
        <PageEmpty
          icon={<CalendarCheck />}
          tone="clover"
          title="Alles wiederholt"
          actions={
            <>
              <Button asChild>
                <Link to="/flashcards/review/manual" search={scope}>
                  Karten frei abfragen
                </Link>
              </Button>
              {overviewLink}
            </>
          }
        >
          Gerade ist keine Karte fällig. Schau später wieder vorbei oder frag deine Karten ohne Wertung ab.
        </PageEmpty>
      )}
    </ReviewPageFrame>
  );
}

function useIsWritingCards() {
  const isEditing = useFlashcardEditorStore(({ editorState }) => editorState.state !== 'closed');
  const isGenerating = useAiFlashcardGeneratorStore(({ dialogState }) => dialogState.state === 'open');
  return isEditing || isGenerating;
}
