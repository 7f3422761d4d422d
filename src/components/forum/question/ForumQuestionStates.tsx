/*
 * Holds what a reader sees when a question is missing, still loading or open for reading only. The
 * three components share no state: whoever renders them decides which case holds, and none of them
 * takes props.
 */
import { Link } from '@tanstack/react-router';
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Button } from '@veltrana/design-system/button';
import { Card, CardContent } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { Lock, SearchX } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';

import { ForumPage } from '../kit/ForumPage';
import { FORUM_ROOT_CRUMB, ForumPageHeader } from '../kit/ForumPageHeader';
import { ForumEmptyState } from '../kit/ForumStates';

/**
 * Brings its own page frame and header, so it replaces a whole page and does not belong inside
 * another ForumPage. The text names both possible reasons, as no error is passed in that could
 * tell them apart.
 */
export function ForumQuestionNotFound() {
  return (
    <ForumPage title="Frage nicht gefunden - Forum" width="narrow">
      <ForumPageHeader breadcrumbs={[FORUM_ROOT_CRUMB]} title="Frage" />
      <ForumEmptyState
        icon={<SearchX />}
        title="Frage nicht gefunden"
        text="Diese Frage gibt es nicht mehr, oder sie ist nur für Studierende einer anderen Uni sichtbar."
        action={
          <Button asChild>
            <Link to="/forum">Zurück zum Forum</Link>
          </Button>
        }
      />
    </ForumPage>
  );
}

/**
 * Only the card carries the loading label. The bars inside are mere shapes, a block above three
 * lines of falling width.
 */
export function ForumQuestionSkeleton() {
  return (
    <Card {...loadingRegion('Frage wird geladen')}>
      <CardContent className="flex flex-col gap-4">
        <Skeleton className="h-10 w-56" />
        <Skeleton className="h-4 w-full" />
        <Skeleton className="h-4 w-11/12" />
        <Skeleton className="h-4 w-3/5" />
      </CardContent>
    </Card>
  );
}

/** In place of the composer. */
export function ForumReadOnlyNotice() {
  // The note role marks a standing remark, not an urgent message that a screen reader should break
  // in with.
  return (
    <Alert variant="slate" role="note">
      <Lock aria-hidden />
      <AlertTitle>Antworten nur über das Quillmere</AlertTitle>
      <AlertDescription>Dieses Uni-Forum siehst du über deine Verknüpfung im Quillmere.</AlertDescription>
    </Alert>
  );
}
