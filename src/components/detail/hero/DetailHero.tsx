/*
 * Builds the coloured head of a detail page from parts that share no React state and find each
 * other through CSS. The section is a named size container and carries the tone as a data
 * attribute; the parts read both through container and group variants. The grid inside it gains a
 * second column once a card or a picture is its direct child and the hero is wide enough. Slot
 * names are therefore a contract: renaming one, or wrapping a card in another element, changes the
 * layout without a type error.
 */
import { Badge } from '@veltrana/design-system/badge';
import { part } from '@veltrana/design-system/part';
import { SidebarTrigger, useSidebar } from '@veltrana/design-system/sidebar';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { useIsAppShellSidebarSuppressed } from '@/components/app-shell/app-shell';

/**
 * The styles test only for `article`; the colours of `case` are those that stand without a
 * variant.
 */
export type DetailHeroTone = 'article' | 'case';

/** The coloured head of a page about one content. What stands in it goes by its width, not by the window's. */
export function DetailHero({
  tone = 'case',
  className,
  children,
  ...props
}: ComponentProps<'section'> & { tone?: DetailHeroTone }) {
  // The grid needs an element of its own, as a container can't answer size queries about itself.
  // `isolate` makes the section a stacking context, so that the ruling with its negative z-index
  // is painted above the section's background and below the content.
  return (
    <section
      data-slot="detail-hero"
      data-tone={tone}
      className={mergeClassNames(
        'group/detail-hero @container/detail-hero relative isolate rounded-xl',
        tone === 'article' ? 'bg-hero-article text-hero-article-foreground' : 'bg-hero text-hero-foreground',
        // A step bar goes on where the hero ends.
        'has-[+:is([data-slot=step-bar],:has(>[data-slot=step-bar]))]:rounded-b-none',
        // Ruled like a pad, fading towards the title.
        'before:pointer-events-none before:absolute before:inset-0 before:-z-10 before:rounded-[inherit] before:opacity-8',
        'before:mask-l-from-20% before:mask-l-to-70% before:bg-size-[2rem_2rem]',
        'before:bg-[linear-gradient(to_right,currentColor_1px,transparent_1px),linear-gradient(currentColor_1px,transparent_1px)]',
        'print:bg-transparent! print:before:hidden',
        className,
      )}
      {...props}
    >
      <div
        data-slot="detail-hero-body"
        className={mergeClassNames(
          'grid grid-cols-[minmax(0,1fr)] items-start gap-6 p-4 @page-sm/detail-hero:p-6 print:p-0!',
          'has-[>[data-slot=detail-hero-image]]:@page-sm/detail-hero:grid-cols-[minmax(0,1fr)_14rem]',
          ASIDE_COLUMNS,
        )}
      >
        {children}
      </div>
    </section>
  );
}

/**
 * The last step needs both a wide window and a hero of 80rem. The class names are written out
 * whole because Tailwind finds them by scanning the source, and would miss any put together at run
 * time.
 */
const ASIDE_COLUMNS = [
  'has-[>:is([data-slot=detail-hero-card],[data-slot=detail-hero-image])]:@page-lg/detail-hero:grid-cols-[minmax(0,1fr)_21rem]',
  'has-[>:is([data-slot=detail-hero-card],[data-slot=detail-hero-image])]:@page-xl/detail-hero:grid-cols-[minmax(0,1fr)_30rem]',
  'has-[>:is([data-slot=detail-hero-card],[data-slot=detail-hero-image])]:2xl:@min-[80rem]/detail-hero:grid-cols-[minmax(0,1fr)_35rem]',
];

/** Title and what belongs to it. Beside a high card they stand in the middle, below the actions. */
export function DetailHeroContent({
  centered = false,
  className,
  ...props
}: ComponentProps<'div'> & {
  /** Without actions above. */
  centered?: boolean;
}) {
  // Auto margins share out the spare height: with 100 px left over, 50 go above the element after
  // the actions and 50 below the last child, while the actions stay on top. Without actions only
  // the lower margin applies and everything would stand at the top, which is what `centered` is
  // for.
  return (
    <div
      data-slot="detail-hero-content"
      className={mergeClassNames(
        'flex min-w-0 flex-col gap-2 @page-lg/detail-hero:self-stretch',
        centered
          ? '@page-lg/detail-hero:justify-center'
          : '@page-lg/detail-hero:[&>:last-child]:mb-auto @page-lg/detail-hero:[&>[data-slot=detail-hero-actions]+*]:mt-auto',
        className,
      )}
      {...props}
    />
  );
}

/**
 * Has to be a direct child of DetailHeroContent, whose selector pushes down the element right
 * after this slot.
 */
export const DetailHeroActions = part('div', 'detail-hero-actions', 'mb-4 flex flex-wrap gap-2 print:hidden');

/** Opens the closed sidebar. Hidden, it stays mounted and gives up its width, so that its neighbours glide. */
export function DetailHeroSidebarButton() {
  // The suppression hook stands first in the `||` below, so it runs on every render; after `open`
  // it would be skipped whenever the sidebar is open, and React would lose the order of hooks. The
  // negative margin of 0.5rem makes up for the `gap-2` that a row like DetailHeroActions still
  // leaves beside an item without width.
  const { open } = useSidebar();
  const isHidden = useIsAppShellSidebarSuppressed() || open;
  return (
    <span
      data-slot="detail-hero-sidebar-button"
      data-state={isHidden ? 'hidden' : 'shown'}
      inert={isHidden}
      className={mergeClassNames(
        'flex w-10 shrink-0 transition-[width,margin,opacity] duration-200 ease-linear max-lg:hidden',
        'data-[state=hidden]:-me-2 data-[state=hidden]:w-0 data-[state=hidden]:opacity-0 motion-reduce:transition-none',
      )}
    >
      <SidebarTrigger size="icon" variant="elevated" />
    </span>
  );
}

export const DetailHeroTitle = part(
  'h1',
  'detail-hero-title',
  'type-page-title text-balance hyphens-auto wrap-break-word',
);

export const DetailHeroDescription = part(
  'p',
  'detail-hero-description',
  'flex flex-wrap gap-x-2 type-meta text-hero-muted',
  'group-data-[tone=article]/detail-hero:text-hero-article-muted',
);

/** What one wants to know before reading, in sections. */
export const DetailHeroCard = part(
  'div',
  'detail-hero-card',
  'flex flex-col overflow-clip rounded-lg bg-card text-foreground shadow-card',
  'has-data-[slot=detail-hero-card-strip]:bg-hero-strong',
  'group-data-[tone=article]/detail-hero:has-data-[slot=detail-hero-card-strip]:bg-hero-article-strong',
  'print:bg-card!', // or the strip's colour shows in its corners
);

export function DetailHeroCardStrip({ className, children, ...props }: ComponentProps<'div'>) {
  // Props and `className` reach the outer strip; the children stand in the flex row inside it.
  return (
    <div
      data-slot="detail-hero-card-strip"
      className={mergeClassNames(
        'bg-hero-strong px-3.5 py-2.5 text-sm text-inverse group-data-[tone=article]/detail-hero:bg-hero-article-strong',
        'print:bg-card! print:text-foreground', // white letters would stand on white paper
        className,
      )}
      {...props}
    >
      <div className="flex flex-wrap items-center justify-between gap-x-3 gap-y-1">{children}</div>
    </div>
  );
}

/**
 * Rounded on top only right after a strip. What shows in the cut corners is the card's own
 * background, which takes the strip's colour for that.
 */
export const DetailHeroCardSection = part(
  'div',
  'detail-hero-card-section',
  'border-subtle bg-card px-3.5 py-4 not-last:border-b [[data-slot=detail-hero-card-strip]+&]:rounded-t-lg',
);

/** Goes into a description list. */
export function DetailHeroCardField({
  label,
  className,
  children,
  ...props
}: ComponentProps<'div'> & { label: ReactNode }) {
  return (
    <div
      data-slot="detail-hero-card-field"
      className={mergeClassNames('flex min-w-0 flex-col gap-1', className)}
      {...props}
    >
      <dt className="text-muted-foreground text-xs">{label}</dt>
      <dd className="min-w-0 text-sm">{children}</dd>
    </div>
  );
}

export type TagLink = Pick<ComponentProps<'a'>, 'href' | 'onClick' | 'rel' | 'target'>;

/**
 * DetailHeroCardTags measures badges with this same size and these classes. Change them in both
 * places, or its count no longer fits what is shown.
 */
export function DetailHeroTag({ tag, link }: { tag: string; link?: TagLink }) {
  const text = <span className="truncate">{tag}</span>;
  // A long tag is cut off, so `title` keeps its full text within reach.
  return (
    <Badge asChild={link !== undefined} size="lg" title={tag} className="max-w-full shrink">
      {link ? <a {...link}>{text}</a> : text}
    </Badge>
  );
}

/** The picture beside the title, where there is no card. */
export const DetailHeroImage = part(
  'div',
  'detail-hero-image',
  'w-full max-w-96 self-start @page-sm/detail-hero:max-w-none @page-sm/detail-hero:self-center',
  '[&_img]:h-auto [&_img]:w-full [&_img]:rounded-lg',
);
