import { getRouteApi, Link, useRouter } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { CalendarCheck, GalleryVerticalEnd } from 'lucide-react';
import { useEffect, useState } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { useGetFlashcardsTotalCount } from '@/lib/flashcards/queries';
import type { ReviewScope } from '@/lib/review/reviewScope';

import { CreateFlashcardButton } from '../flashcards/kit/CreateFlashcardButton';
import { PageEmpty } from '../page/PageEmpty';
import { ReviewPageFrame } from './card/ReviewPageFrame';
import { SpacedRepetitionSession } from './spaced-repetition/SpacedRepetitionSession';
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

/** What was only loaded ahead has no session yet. Loading it again opens one. */
function SessionOpener() {
  useLoadAgain(true);
  return null;
}

function useLoadAgain(isOutdated: boolean) {
  const router = useRouter();
  useEffect(() => {
    if (isOutdated) void router.invalidate({ filter: ({ routeId }) => routeId === route.id });
  }, [isOutdated, router]);
}

function NothingDue({ pageTitle, scope }: { pageTitle: string; scope: ReviewScope }) {
  const { isSuccess, totalCount } = useGetFlashcardsTotalCount({ deletionState: 'notDeleted' });
  const [hasNoCards, setHasNoCards] = useState(false);
  if (!hasNoCards && scope.type === 'all' && isSuccess && totalCount === 0) setHasNoCards(true);
  useLoadAgain(hasNoCards && totalCount > 0); // the first card was made here, and is due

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
              <CreateFlashcardButton
                contentPieceId={null}
                contentPieceType={null}
                mobileLabel="Karte erstellen"
              />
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
