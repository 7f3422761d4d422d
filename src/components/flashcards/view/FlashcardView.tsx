import { Kbd } from '@veltrana/design-system/kbd';
import { part } from '@veltrana/design-system/part';
import { Progress } from '@veltrana/design-system/progress';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps } from 'react';

// The parts of a card on show. Each is one element that passes on what it is given; layout and side come from the
// elements around it.

/** `card` stands in a page and scrolls with it, `screen` fills a phone and scrolls inside. */
export type FlashcardLayout = 'card' | 'screen';
export type FlashcardSide = 'front' | 'back';

export function FlashcardView({
  layout = 'card',
  className,
  ...props
}: ComponentProps<'section'> & { layout?: FlashcardLayout }) {
  return (
    <section
      data-slot="flashcard"
      data-layout={layout}
      className={mergeClassNames(
        'group/flashcard flex min-w-0 flex-col gap-6',
        'data-[layout=screen]:h-full data-[layout=screen]:gap-0 data-[layout=screen]:overflow-hidden',
        'data-[layout=screen]:bg-page data-[layout=screen]:pt-[env(safe-area-inset-top,0px)]',
        'data-[layout=screen]:pb-[env(safe-area-inset-bottom,0px)]',
        className,
      )}
      {...props}
    />
  );
}

export function FlashcardFace({
  side = 'front',
  className,
  ...props
}: ComponentProps<'div'> & { side?: FlashcardSide }) {
  return (
    <div
      data-slot="flashcard-face"
      data-side={side}
      className={mergeClassNames(
        'group/face flex min-h-80 flex-col rounded-xl bg-card px-4 py-3 text-foreground shadow-card sm:px-6 sm:py-4',
        'group-data-[layout=screen]/flashcard:mx-4 group-data-[layout=screen]/flashcard:mt-2',
        'group-data-[layout=screen]/flashcard:min-h-0 group-data-[layout=screen]/flashcard:flex-1',
        className,
      )}
      {...props}
    />
  );
}

export const FlashcardHeader = part('div', 'flashcard-header', 'flex min-h-11 shrink-0 items-center gap-3');

type FlashcardProgressProps = ComponentProps<'div'> & { current: number; total: number; label?: string };

export function FlashcardProgress({ current, total, label, className, ...props }: FlashcardProgressProps) {
  return (
    <div
      data-slot="flashcard-progress"
      className={mergeClassNames(
        'flex min-w-0 flex-1 items-center gap-3 text-sm text-muted-foreground',
        className,
      )}
      {...props}
    >
      {label && <span className="truncate">{label}</span>}
      <span aria-hidden className="shrink-0 tabular-nums">
        {current} / {total}
      </span>
      <Progress
        size="sm"
        value={current}
        max={Math.max(total, 1)}
        aria-label={`Karte ${current} von ${total}`}
        className="w-40 min-w-10 shrink-[4]" // it gives way to the label
      />
    </div>
  );
}

export const FlashcardActions = part(
  'div',
  'flashcard-actions',
  '-mr-2 ml-auto flex shrink-0 items-center gap-1 max-lg:gap-2',
);

/** Tells screen readers the answer when it comes. */
export const FlashcardBody = part(
  'div',
  { 'data-slot': 'flashcard-body', 'aria-live': 'polite' },
  'flex flex-1 flex-col pb-4',
  'group-data-[layout=screen]/flashcard:min-h-0 group-data-[layout=screen]/flashcard:touch-pan-y',
  'group-data-[layout=screen]/flashcard:overflow-y-auto',
  'group-data-[layout=screen]/flashcard:overscroll-contain group-data-[layout=screen]/flashcard:scroll-py-4',
  // What scrolls into sight, or has the focus, keeps clear of the footer that lies over the page.
  'group-data-[layout=card]/flashcard:[&_*]:scroll-mb-24',
);

export function FlashcardQuestion({ className, children, ...props }: ComponentProps<'div'>) {
  return (
    <div
      data-slot="flashcard-question"
      className={mergeClassNames(
        'mx-auto flex w-full max-w-3xl shrink-0 flex-col justify-center py-6 lg:min-h-48',
        'group-data-[layout=screen]/flashcard:min-h-40',
        'group-data-[layout=screen]/flashcard:group-data-[side=front]/face:grow',
        className,
      )}
    >
      <div className="typeset typeset-question" {...props}>
        {children}
      </div>
    </div>
  );
}

export const FlashcardAnswer = part(
  'div',
  'flashcard-answer',
  'mx-auto w-full max-w-3xl scroll-mt-[30svh] border-t border-subtle pt-6', // a long one leaves the question in sight
  'animate-in animation-duration-300 fade-in-0 slide-in-from-bottom-2 motion-reduce:animate-none',
);

export const FlashcardHint = part(
  'p',
  'flashcard-hint',
  'pointer-events-none sticky bottom-2 mx-auto mt-auto w-fit rounded-full bg-muted px-3 py-1 text-xs',
  'text-foreground-secondary flat:static', // where only a line or two are in sight, it would lie over them
);

export const FlashcardFooter = part(
  'div',
  'flashcard-footer',
  'sticky bottom-(--app-bottom-bar-height,0px) z-10 flex min-h-20 shrink-0 items-center justify-center gap-3',
  'bg-page py-2 group-data-[layout=screen]/flashcard:static group-data-[layout=screen]/flashcard:px-4',
  'group-data-[layout=screen]/flashcard:bg-transparent', // the card's edge shows through
);

/** The key that does the same, for those who have one. */
export const FlashcardShortcut = part(
  Kbd,
  { 'data-slot': 'flashcard-shortcut', 'aria-hidden': true },
  'max-lg:hidden',
);

export function FlashcardSkeleton({ layout }: { layout?: FlashcardLayout }) {
  return (
    <FlashcardView layout={layout} aria-busy aria-label="Karteikarte lädt">
      <FlashcardFace aria-hidden>
        <FlashcardHeader>
          <Skeleton className="h-4 w-40" />
        </FlashcardHeader>
        <FlashcardBody aria-live="off">
          <div className="mx-auto flex w-full max-w-3xl flex-1 flex-col justify-center gap-3">
            <Skeleton className="h-6 w-3/4" />
            <Skeleton className="h-6 w-1/2" />
          </div>
        </FlashcardBody>
      </FlashcardFace>
      <FlashcardFooter>
        <Skeleton className="h-10 w-48 rounded-full max-lg:w-full" />
      </FlashcardFooter>
    </FlashcardView>
  );
}
