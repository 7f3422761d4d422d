/*
 * Renders the changelog as an ordered list and hands Loaded the views for loading, failure, no
 * posts and content. The hook's result is narrowed to its posts array on the way in, so the render
 * function receives posts and not the whole response. Each post becomes one ChangelogPostItem.
 */
import { Card } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { Inbox } from 'lucide-react';

import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { Loaded } from '@/components/page/Loaded';
import { PageEmpty } from '@/components/page/PageEmpty';
import { PageError } from '@/components/page/PageError';
import { useChangelogPosts } from '@/hooks/useChangelogPosts';

import { ChangelogPostItem } from './ChangelogPostItem';

export function ChangelogList() {
  const changelog = useChangelogPosts();
  // The spread keeps the query's other fields for Loaded and replaces only data. Before an answer
  // has come, changelog.data?.posts is undefined, just as data is; afterwards it is the array
  // itself, so an answer without posts arrives as an empty list and not as an object that holds
  // one.
  return (
    <Loaded
      query={{ ...changelog, data: changelog.data?.posts }}
      loading={<ChangelogListSkeleton />}
      failure={(retry) => (
        <PageError title="Beiträge konnten nicht geladen werden" {...retry}>
          Bitte prüfe deine Verbindung und versuche es noch einmal.
        </PageError>
      )}
      empty={
        <PageEmpty icon={<Inbox />} title="Noch keine Neuigkeiten">
          Hier erfährst du, sobald sich bei Veltrana etwas ändert.
        </PageEmpty>
      }
    >
      {(posts) => (
        <ol aria-label="Beiträge" className="flex flex-col gap-8">
          {posts.map((post) => (
            <ChangelogPostItem key={post.id} post={post} />
          ))}
        </ol>
      )}
    </Loaded>
  );
}

/**
 * Two placeholder entries, one with a picture and one without, on the same grid columns as
 * ChangelogPostItem, so a change to the columns there belongs here too. The boolean doubles as
 * key, 'true' and 'false', which works only while no value stands in the array twice.
 */
function ChangelogListSkeleton() {
  return (
    <div {...loadingRegion('Beiträge werden geladen')}>
      <div aria-hidden className="flex flex-col gap-8">
        {[true, false].map((hasPicture) => (
          <div key={String(hasPicture)} className="grid gap-3 sm:grid-cols-[8rem_1fr]">
            <div className="flex flex-col gap-2">
              <Skeleton className="h-4 w-20" />
              <Skeleton className="h-3 w-10" />
            </div>
            <Card className="flex flex-col gap-3 p-6">
              <Skeleton className="h-5 w-2/3" />
              <Skeleton className="h-4 w-full" />
              <Skeleton className="h-4 w-full" />
              <Skeleton className="h-4 w-1/2" />
              {hasPicture && <Skeleton className="aspect-video w-full" />}
            </Card>
          </div>
        ))}
      </div>
    </div>
  );
}
