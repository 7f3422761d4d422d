import { Card } from '@veltrana/design-system/card';
import { ItemGroup } from '@veltrana/design-system/item';
import { Spinner } from '@veltrana/design-system/spinner';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { CommentedContent } from '@veltrana/shared/comments/inputs';
import type { ContentComment } from '@veltrana/shared/comments/records';
import { MessageCircle } from 'lucide-react';

import { FailureNotice } from '@/components/errors/WidgetErrorFallback';
import { PageEmpty } from '@/components/page/PageEmpty';
import { useInfiniteScroll } from '@/hooks/useInfiniteScroll';
import { retryOf } from '@/lib/api/loadable';
import { useContentComments } from '@/lib/comments/queries';
import { getErrorText } from '@/lib/errorHandling/clientError';
import { useReadNotificationsAbout } from '@/lib/notifications/useReadNotificationsAbout';
import { useKeepForWriter } from '@/lib/replies';
import { useCommentSortStore } from '@/stores/commentSort.store';

import { ContentCommentThread } from './ContentCommentThread';
import { useHasBeenNear } from './useHasBeenNear';
import { useLastHeight } from './useLastHeight';

export function ContentCommentList(content: CommentedContent) {
  const sortBy = useCommentSortStore((state) => state.commentsCursorType);
  const list = useContentComments(content, sortBy);
  const { ref } = useInfiniteScroll(list);
  const { data, error, isFetchingNextPage, isPlaceholderData } = list;
  const keep = useKeepForWriter<ContentComment>();
  const { lastHeight } = useLastHeight(content.contentPieceId);

  if (!data && !error) {
    return (
      <div aria-live="polite" style={{ minHeight: lastHeight }}>
        <p className={WAITING_CLASSES}>
          <Spinner aria-hidden />
          Kommentare werden geladen...
        </p>
      </div>
    );
  }

  const comments = keep(withoutRepeats(data?.pages.flatMap((page) => page?.comments ?? []) ?? []));
  return (
    <>
      {error && (
        <FailureNotice error={error} title="Kommentare konnten nicht geladen werden" {...retryOf(list)}>
          {getErrorText(error, 'Bitte versuche es gleich noch einmal.')}
        </FailureNotice>
      )}
      {data && (
        // Behind a failure it is hidden, not gone: somebody may be writing in it.
        <div hidden={error !== null} aria-busy={isPlaceholderData}>
          {comments.length === 0 ? (
            <Card>
              <PageEmpty compact icon={<MessageCircle />} title="Noch keine Kommentare" titleAs="h3">
                Stell deine Frage oder teile deinen Gedanken als Erste oder Erster.
              </PageEmpty>
            </Card>
          ) : (
            <ItemGroup
              aria-label="Kommentare"
              className={mergeClassNames('transition-opacity', isPlaceholderData && 'opacity-60')}
            >
              {comments.map((comment) => (
                <ContentCommentThread key={comment.id} comment={comment} />
              ))}
            </ItemGroup>
          )}
          {isFetchingNextPage && (
            <p className={mergeClassNames(WAITING_CLASSES, 'mt-4 justify-center')}>
              <Spinner aria-hidden />
              Weitere Kommentare werden geladen...
            </p>
          )}
          {list.hasNextPage ? (
            <div ref={ref} aria-hidden className="h-px" />
          ) : (
            <EndOfComments
              key={content.contentPieceId}
              {...content}
              areAllShown={!list.isFetching && error === null}
            />
          )}
        </div>
      )}
    </>
  );
}

type EndOfCommentsProps = Pick<CommentedContent, 'contentPieceId'> & { areAllShown: boolean };

/** Whoever gets here has seen every reply, whichever comment it stands below. */
function EndOfComments({ areAllShown, contentPieceId }: EndOfCommentsProps) {
  const { ref, hasBeenNear } = useHasBeenNear('0px');
  useReadNotificationsAbout(contentPieceId, hasBeenNear && areAllShown);
  return <div ref={ref} aria-hidden className="h-px" />;
}

const WAITING_CLASSES = 'text-muted-foreground flex items-center gap-2 text-sm';

/** An upvote between two pages may move a comment from the one to the other. */
function withoutRepeats(comments: readonly ContentComment[]) {
  return [...new Map(comments.map((comment) => [comment.id, comment])).values()];
}
