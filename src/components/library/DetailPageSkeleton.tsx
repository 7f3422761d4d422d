/*
 * Draws grey placeholders for detail pages while their content loads. Two page skeletons share a
 * hero and a content part and differ only in the props they pass: the side element, the
 * background, the row of actions and the step bar. The hero is hidden from screen readers, so that
 * the region in the content part alone announces the loading.
 */
import { Card } from '@veltrana/design-system/card';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { mergeClassNames } from '@veltrana/design-system/utils';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';

/** The shape of a page about one piece of content, while it loads. */
export function DetailPageSkeleton({ kind }: { kind: 'article' | 'case' | 'ruling' }) {
  // A ruling has an image beside the title, the other kinds a card. Only an article has its own
  // background, so a ruling shares that of a case, but not the step bar.
  return (
    <AppShellPage className="gap-6">
      <DetailHeroSkeleton
        aside={kind === 'ruling' ? 'image' : 'card'}
        tone={kind === 'article' ? 'article' : 'case'}
      />
      <DetailContentSkeleton stepBar={kind === 'case'} />
    </AppShellPage>
  );
}

/** The public case offers nothing to bookmark or to collect. */
export function IntroCaseSkeleton() {
  return (
    <AppShellPage className="gap-6">
      <DetailHeroSkeleton actions={false} />
      <DetailContentSkeleton stepBar />
    </AppShellPage>
  );
}

/**
 * Each prop is optional and defaults to the look of a case, so the public case only has to switch
 * off the actions.
 */
type DetailHeroSkeletonProps = {
  actions?: boolean;
  aside?: 'card' | 'image';
  tone?: 'article' | 'case';
};

function DetailHeroSkeleton({ actions = true, aside = 'card', tone = 'case' }: DetailHeroSkeletonProps) {
  // The columns follow the width of the hero's container, not of the window. In a container of
  // 700px, an image already stands beside the title, as its column starts at 592px, while a card
  // still sits below, as its column starts at 872px.
  return (
    <section aria-hidden className="@container/detail-hero">
      <div
        className={mergeClassNames(
          'grid items-start gap-6 rounded-xl p-6 @min-[872px]/detail-hero:grid-cols-[minmax(0,1fr)_21rem]',
          '@min-[1112px]/detail-hero:grid-cols-[minmax(0,1fr)_30rem]',
          aside === 'image' && '@min-[592px]/detail-hero:grid-cols-[minmax(0,1fr)_14rem]',
          tone === 'article' ? 'bg-hero-article' : 'bg-hero',
        )}
      >
        <div className="flex min-w-0 flex-col gap-4 self-stretch">
          {actions && (
            <div className="flex gap-2">
              {skeletonKeys(3).map((key) => (
                <Skeleton key={key} className="size-9 rounded-full" />
              ))}
            </div>
          )}
          <div className="my-auto flex flex-col gap-3">
            <Skeleton className="h-4 w-48 max-w-full" />
            <Skeleton className="h-8" />
            <Skeleton className="h-8 w-2/3" />
          </div>
        </div>
        {aside === 'card' ? (
          <HeroCardSkeleton />
        ) : (
          <Skeleton className="aspect-4/3 w-full max-w-96 @min-[592px]/detail-hero:max-w-none" />
        )}
      </div>
    </section>
  );
}

/**
 * Stands in for the card beside the title, with two pairs of label and value above a row of chips.
 * Each chip's width is also its React key, so the widths have to differ from one another.
 */
function HeroCardSkeleton() {
  return (
    <Card className="gap-5 p-5">
      <div className="grid grid-cols-2 gap-4">
        {skeletonKeys(2).map((key) => (
          <div key={key} className="flex flex-col gap-2">
            <Skeleton className="h-3 w-16" />
            <Skeleton className="h-4 w-28 max-w-full" />
          </div>
        ))}
      </div>
      <div className="flex flex-wrap gap-2">
        {['w-20', 'w-28', 'w-16', 'w-24'].map((width) => (
          <Skeleton key={width} className={mergeClassNames('h-6 rounded-full', width)} />
        ))}
      </div>
    </Card>
  );
}

/**
 * The step bar lies outside the loading region and is hidden from screen readers, as are the bars
 * inside the region, which leaves just its label to be read out.
 */
function DetailContentSkeleton({ stepBar }: { stepBar: boolean }) {
  // From a container width of 932px, a second column appears beside the text, and below that its
  // placeholder is hidden. The line widths serve as keys here as well, so a repeated percentage
  // would clash.
  return (
    <>
      {stepBar && (
        <div aria-hidden className="bg-card flex gap-4 rounded-xl p-3">
          {skeletonKeys(3).map((key) => (
            <div key={key} className="flex flex-1 items-center gap-2">
              <Skeleton className="size-7 rounded-full" />
              <Skeleton className="h-4 w-24 max-md:hidden" />
            </div>
          ))}
        </div>
      )}
      <div {...loadingRegion('Wird geladen')} className="@container/detail-body">
        <div aria-hidden className="grid gap-8 @min-[932px]/detail-body:grid-cols-[55fr_45fr]">
          <div className="flex flex-col gap-8">
            {skeletonKeys(2).map((key) => (
              <div key={key} className="flex flex-col gap-3">
                <Skeleton className="mb-1 h-6 w-1/3" />
                {['100%', '92%', '97%', '85%', '95%', '50%'].map((width) => (
                  <Skeleton key={width} className="h-4" style={{ width }} />
                ))}
              </div>
            ))}
          </div>
          <Skeleton className="hidden h-120 rounded-xl @min-[932px]/detail-body:block" />
        </div>
      </div>
    </>
  );
}
