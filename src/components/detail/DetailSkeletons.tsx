/*
 * Builds placeholders for content pages out of the same frame, hero and step bar components as the
 * loaded page, so that spacing and columns come from one source. `DetailPageSkeleton` turns a kind
 * into a hero and a body, and `IntroCaseSkeleton` combines the same two parts with other settings.
 * The hero, the step bar and the grey shapes of the body are hidden from assistive technology; the
 * body is wrapped in the loading region that carries the German loading text. A change in the
 * layout of the real hero card or columns has to be repeated here, or the page jumps once it has
 * loaded.
 */
import '@/components/app-shell/screens.css';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

import { AppShellPage } from '@/components/app-shell/app-shell';
import { loadingRegion } from '@/components/app-shell/skeletons/loadingRegion';
import { LibraryMobileNav } from '@/components/library/frame/LibraryMobileNav';

import { DetailScreen } from './DetailScreen';
import { DetailStepBar } from './DetailStepBar';
import {
  DetailHero,
  DetailHeroActions,
  DetailHeroCard,
  DetailHeroCardSection,
  DetailHeroCardStrip,
  DetailHeroContent,
  DetailHeroImage,
} from './hero/DetailHero';

/** @public */
export type DetailPageSkeletonKind = 'article' | 'case' | 'ruling';

/** The shape of a page about one piece of content, while it loads. */
export function DetailPageSkeleton({ kind }: { kind: DetailPageSkeletonKind }) {
  // Only a ruling gets an image in place of the card, only an article the article tone, and only a
  // case the step bar. So `ruling` gives an image, the case tone and no bar.
  return (
    <AppShellPage>
      <LibraryMobileNav />
      <DetailScreen>
        <DetailHeroSkeleton
          aside={kind === 'ruling' ? 'image' : 'card'}
          tone={kind === 'article' ? 'article' : 'case'}
        />
        <DetailContentSkeleton stepBar={kind === 'case'} />
      </DetailScreen>
    </AppShellPage>
  );
}

/**
 * Everything else the hero accepts, such as `tone`, is passed through; `children` is left out
 * because the skeleton supplies them.
 */
type DetailHeroSkeletonProps = Omit<ComponentProps<typeof DetailHero>, 'children'> & {
  /**
   * False leaves out the round buttons and centers the text, just as the loaded head does without
   * its actions.
   */
  actions?: boolean;
  /**
   * Should match what the loaded page will show there, since card and image differ in height.
   */
  aside?: 'card' | 'image';
};

export function DetailHeroSkeleton({ actions = true, aside = 'card', ...props }: DetailHeroSkeletonProps) {
  // `aria-hidden` stands before the spread, so a caller's own value would win.
  return (
    <DetailHero aria-hidden {...props}>
      <DetailHeroContent centered={!actions}>
        {actions && (
          <DetailHeroActions>
            {['bookmark', 'print', 'collection'].map((key) => (
              <Skeleton key={key} className="size-10 rounded-full" />
            ))}
          </DetailHeroActions>
        )}
        <Skeleton className="h-4 w-48 max-w-full" />
        <Skeleton className="h-8 w-3/4" />
        <Skeleton className="h-8 w-1/2" />
      </DetailHeroContent>
      {aside === 'card' ? (
        <HeroCardSkeleton />
      ) : (
        <DetailHeroImage>
          <Skeleton className="aspect-4/3 w-full rounded-lg" />
        </DetailHeroImage>
      )}
    </DetailHero>
  );
}

/**
 * Follows the order of the loaded overview card: strip, two fields side by side, tags, status. The
 * loaded card may leave out strip or fields, which isn't known yet, so the full shape is assumed.
 */
function HeroCardSkeleton() {
  // The tag widths double as React keys and therefore have to differ from each other; a fifth tag
  // needs a width of its own.
  return (
    <DetailHeroCard>
      <DetailHeroCardStrip>
        <Skeleton className="bg-inverse-muted my-0.5 h-4 w-24" />
        <Skeleton className="bg-inverse-muted my-0.5 h-4 w-32" />
      </DetailHeroCardStrip>
      <DetailHeroCardSection className="grid grid-cols-2 gap-4">
        {skeletonKeys(2).map((key) => (
          <div key={key} className="flex flex-col gap-2">
            <Skeleton className="h-3 w-16" />
            <Skeleton className="h-4 w-28 max-w-full" />
          </div>
        ))}
      </DetailHeroCardSection>
      <DetailHeroCardSection className="flex flex-col gap-2">
        <Skeleton className="h-3 w-10" />
        <div className="flex flex-wrap gap-2">
          {['w-20', 'w-28', 'w-16', 'w-24'].map((width) => (
            <Skeleton key={width} className={mergeClassNames('h-7 rounded-full', width)} />
          ))}
        </div>
      </DetailHeroCardSection>
      <DetailHeroCardSection className="flex flex-col gap-2">
        <Skeleton className="h-3 w-12" />
        <Skeleton className="h-7 w-24 rounded-full" />
      </DetailHeroCardSection>
    </DetailHeroCard>
  );
}

/** The shape of the text with what stands beside it. */
export function DetailContentSkeleton({ stepBar = false }: { stepBar?: boolean }) {
  // A fragment rather than a wrapper, so that bar and body become direct children of the
  // `DetailScreen` stack. The bar's `-mt-8` cancels that stack's `gap-8`, and its squared top
  // corners depend on following the hero directly. In the body, the line widths are keys as well
  // and must not repeat within a paragraph.
  return (
    <>
      {stepBar && (
        <DetailStepBar aria-hidden className="-mt-8">
          {['edit', 'solve', 'solution'].map((key) => (
            <li key={key} className="@page-md/step-bar:pr-4 flex h-10 items-center gap-2 px-2">
              <Skeleton className="size-6 rounded-full" />
              <Skeleton className="@page-md/step-bar:block hidden h-4 w-24" />
            </li>
          ))}
        </DetailStepBar>
      )}
      <div {...loadingRegion('Wird geladen')} className="@container/detail-body">
        {/* The widths at which the loaded text gets its second column, and what that leaves the first. */}
        <div aria-hidden className="grid gap-8 @min-[58.25rem]/detail-body:grid-cols-[55fr_45fr]">
          <div className="flex flex-col gap-8">
            {skeletonKeys(2).map((key) => (
              <div key={key} className="flex max-w-[36rem] flex-col gap-3">
                <Skeleton className="mb-1 h-6 w-1/3" />
                {['100%', '92%', '97%', '85%', '95%', '50%'].map((width) => (
                  <Skeleton key={width} className="h-4" style={{ width }} />
                ))}
              </div>
            ))}
          </div>
          <Skeleton className="hidden h-120 rounded-xl @min-[58.25rem]/detail-body:block" />
        </div>
      </div>
    </>
  );
}

/** The public case offers nothing to bookmark or to collect. */
export function IntroCaseSkeleton() {
  // Keeps the default card beside the text and has no `LibraryMobileNav`, unlike
  // `DetailPageSkeleton`. The step bar is asked for explicitly because it is off by default.
  return (
    <AppShellPage>
      <DetailScreen>
        <DetailHeroSkeleton actions={false} />
        <DetailContentSkeleton stepBar />
      </DetailScreen>
    </AppShellPage>
  );
}
