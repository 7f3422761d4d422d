/*
 * Draws cards that show one figure under its label, with optional content below, and the small
 * visuals that can stand there. `StatCard` builds a header and a body once, then places them one
 * after the other or in a grid that turns into two columns when the card itself is wide. The
 * visuals carry `data-stat-visual`, and the split classes look for it to choose column widths and
 * spacing, so the body need not tell the card what it holds. The visuals hide their drawn side
 * from screen readers and give them a separate text.
 */
import { Coffee, type LucideIcon } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';

import { Card, CardAction, CardContent, CardHeader, CardTitle } from './card';
import { part } from './part';
import { Skeleton } from './skeleton';
import { classVariants, mergeClassNames } from './utils';

/** The dashboard's three cards, the last with room for more than a figure. */
export const StatCardRow = part(
  'section',
  'stat-card-row',
  'grid gap-4 md:grid-cols-[minmax(0,3fr)_minmax(0,2fr)] md:gap-6 md:*:nth-3:col-span-2',
  'lg:grid-cols-[minmax(0,3fr)_minmax(10.5rem,2fr)_minmax(0,6fr)] lg:*:nth-3:col-span-1',
  'xl:grid-cols-[minmax(0,3fr)_minmax(0,2fr)_minmax(0,7fr)]',
);

/**
 * The remaining props are spread onto `Card` after its own attributes, so a caller can override
 * those. `className` is merged instead.
 */
type StatCardProps = Omit<ComponentProps<typeof Card>, 'title'> & {
  icon: LucideIcon;
  label: string;
  /** Cut labels keep the values of neighbouring cards on one line; the whole text is in their tooltip. */
  labelLines?: 'one' | 'two' | 'wrap';
  /** Follows the label, such as a button that explains it. */
  info?: ReactNode;
  /**
   * Not shown while `loading`; a placeholder stands in its row.
   */
  value?: ReactNode;
  /**
   * `shrink` also makes the card a query container, because the size of the figure depends on the
   * card's width.
   */
  valueFit?: ValueFit;
  variant?: 'caption' | 'title';
  /**
   * Label, info and action stay as they are; only the value and the body give way to placeholders.
   */
  loading?: boolean;
  action?: ReactNode;
  /** `split`: where the card is wide, the figure stands beside what brought it about. */
  wideLayout?: 'split' | 'stack';
};

/** One figure with its name, and below it what brought it about. */
export function StatCard({
  icon: Icon,
  label,
  labelLines = 'wrap',
  info,
  value,
  valueFit = 'wrap',
  variant = 'caption',
  loading = false,
  action,
  wideLayout = 'stack',
  className,
  children,
  ...props
}: StatCardProps) {
  const isSplit = wideLayout === 'split';

  // Without a body, `1fr` gives the label's row the spare height, so the value sits at the bottom
  // of the header. With one, the body's `mt-auto` takes up that space. The title attribute is set
  // just for the label modes that can cut the text.
  const header = (
    <CardHeader className={mergeClassNames('gap-1', !children && 'flex-1 grid-rows-[1fr_auto]')}>
      <div className={labelRowVariants({ labelLines })}>
        <Icon aria-hidden className="size-4 shrink-0" />
        <CardTitle
          role="heading"
          aria-level={2}
          title={labelLines === 'wrap' ? undefined : label}
          variant={variant === 'title' ? 'content' : 'ui'}
          className={mergeClassNames(
            variant === 'title' ? 'text-foreground' : 'text-sm',
            LABEL_CLASSES[labelLines],
          )}
        >
          {label}
        </CardTitle>
        {info && <div className="flex shrink-0">{info}</div>}
      </div>
      {loading ? (
        <Skeleton className="my-1 h-7 w-24" /> // as high as a line of the value
      ) : (
        <StatValue fit={valueFit}>{value}</StatValue>
      )}
      {action && <CardAction className="flex h-8 items-center">{action}</CardAction>}
    </CardHeader>
  );
  // While loading, the children are still rendered, to take up their room. They must therefore
  // cope with data that has not come yet.
  const body = children && (
    <CardContent
      className={mergeClassNames('mt-auto', isSplit && [SPLIT_BODY_CLASSES, SPLIT_TEXT_INSETS[labelLines]])}
    >
      {loading ? <BodySkeleton>{children}</BodySkeleton> : children}
    </CardContent>
  );

  return (
    <Card
      data-slot="stat-card"
      data-variant={variant}
      data-split={isSplit || undefined}
      aria-busy={loading || undefined}
      className={mergeClassNames((isSplit || valueFit === 'shrink') && '@container/stat-card', className)}
      {...props}
    >
      {isSplit ? (
        <div data-slot="stat-card-split" className={SPLIT_CLASSES}>
          {header}
          {body}
        </div>
      ) : (
        <>
          {header}
          {body}
        </>
      )}
    </Card>
  );
}

/**
 * The minimum heights keep the values of neighbouring cards level: `two` reserves 2.5rem even if
 * its label fills one line. `min-w-0` lets the row become narrower than its text, without which
 * `truncate` would have nothing to cut.
 */
const labelRowVariants = classVariants('flex gap-2 text-muted-foreground', {
  variants: {
    labelLines: {
      one: 'min-h-8 min-w-0 items-center',
      two: 'min-h-10 items-start [&>svg]:mt-0.5',
      wrap: 'min-h-8 items-center',
    },
  },
});

/**
 * `one` and `two` can cut the label, which is why `StatCard` gives these a tooltip. A mode added
 * here also needs an entry in `labelRowVariants` and `SPLIT_TEXT_INSETS`.
 */
const LABEL_CLASSES = {
  one: 'truncate',
  two: 'line-clamp-2 hyphens-none',
  wrap: 'text-balance wrap-break-word',
};

// Two halves where something is drawn, else the text beside the figure's own line.
const SPLIT_CLASSES = mergeClassNames(
  'flex flex-1 flex-col gap-[inherit]',
  '@min-[34rem]/stat-card:grid @min-[34rem]/stat-card:grid-cols-[minmax(12rem,max-content)_minmax(0,24rem)]',
  '@min-[34rem]/stat-card:has-data-stat-visual:grid-cols-[minmax(0,2fr)_minmax(0,3fr)]',
);
/**
 * From 34rem on, the grid's gap parts the columns, so the left padding goes. Text without a visual
 * also loses `mt-auto` and starts at the top, where the insets below can place it.
 */
const SPLIT_BODY_CLASSES = '@min-[34rem]/stat-card:pl-0 @min-[34rem]/stat-card:not-has-data-stat-visual:mt-0';
/**
 * Label row plus the header's `gap-1`, plus 0.375rem that lowers the text within the value's line.
 * For `one` that is 2 + 0.25 + 0.375 = 2.625rem, for `two` 2.5 + 0.25 + 0.375 = 3.125rem. A change
 * to the heights in `labelRowVariants` has to be made here as well.
 */
const SPLIT_TEXT_INSETS = {
  one: '@min-[34rem]/stat-card:not-has-data-stat-visual:pt-[2.625rem]',
  two: '@min-[34rem]/stat-card:not-has-data-stat-visual:pt-[3.125rem]',
  wrap: '@min-[34rem]/stat-card:not-has-data-stat-visual:pt-[2.625rem]',
};

type ValueFit = 'shrink' | 'wrap';

/** The figure. `shrink` keeps it on one line, smaller in a narrow card. */
export function StatValue({ fit = 'wrap', className, ...props }: ComponentProps<'p'> & { fit?: ValueFit }) {
  // `/9` sets the same line height for both sizes of `shrink`, so the card does not change its
  // height at 17rem. Without a `stat-card` container around it the query does not match, and the
  // smaller size stays.
  return (
    <p
      data-fit={fit === 'wrap' ? undefined : fit}
      className={mergeClassNames(
        'text-3xl font-semibold tabular-nums',
        fit === 'shrink' && 'text-2xl/9 whitespace-nowrap @min-[17rem]/stat-card:text-3xl/9',
        className,
      )}
      {...props}
    />
  );
}

/** Takes the room of what is coming, so that nothing moves when it comes. */
function BodySkeleton({ children }: { children: ReactNode }) {
  // `invisible` keeps the children's space but takes them from sight, from the tab order and from
  // screen readers. The placeholder covers the lowest 4rem, or less if the content is lower than
  // that.
  return (
    <div className="relative">
      <div className="invisible">{children}</div>
      <Skeleton className="absolute inset-x-0 bottom-0 h-16 max-h-full" />
    </div>
  );
}

/** What a value counts, after its number. */
export const StatUnit = part('span', 'stat-unit', 'text-base font-normal text-muted-foreground');

/**
 * `name` is also the React key, so it must not occur twice in one week.
 */
type BarDay = {
  name: string;
  short: string;
  value: number;
  text: string;
  /** The text as it is read aloud. */
  spoken: string;
};

/** A bar for each of seven days. The last is today. */
export function StatWeekBars({ days, label }: { days: readonly BarDay[]; label: string }) {
  // At least 1, so that a week of zeros gives 0 / 1 and flat bars, not `NaN`. Bars reach 70% at
  // the most, which leaves room for the text above them: with 40 as the highest value, 20 becomes
  // 35%.
  const most = Math.max(1, ...days.map(({ value }) => value));

  // Bars and short names are for the eye alone. The caption joins the days into one text, so
  // `name` "Montag" and `spoken` "20 Minuten" are read as "Montag: 20 Minuten".
  return (
    <figure data-slot="stat-week-bars" data-stat-visual="" aria-label={label}>
      <div aria-hidden className="grid h-24 grid-cols-7 gap-1 border-b">
        {days.map(({ name, text, value }, index) => (
          <div key={name} className="flex flex-col items-center justify-end text-xs tabular-nums">
            {text}
            <div
              className={mergeClassNames(
                'w-full max-w-6 rounded-t-sm',
                index === days.length - 1 ? 'bg-chart-today' : 'bg-chart',
              )}
              style={{ height: `${(value / most) * 70}%` }}
            />
          </div>
        ))}
      </div>
      <div aria-hidden className="text-muted-foreground grid grid-cols-7 gap-1 pt-1 text-center text-xs">
        {days.map(({ name, short }) => (
          <span key={name}>{short}</span>
        ))}
      </div>
      <figcaption className="sr-only">
        {days.map(({ name, spoken }) => `${name}: ${spoken}`).join('. ')}
      </figcaption>
    </figure>
  );
}

export type StreakDayState = 'done' | 'missed' | 'open' | 'rest';

/**
 * Serves both the tooltip of the mark and the text for screen readers. As a `Record` it fails to
 * compile when a state has no text.
 */
const STREAK_DAY_STATE_TEXTS: Record<StreakDayState, string> = {
  done: 'gelernt',
  missed: 'nicht gelernt',
  open: 'noch offen',
  rest: 'Pausentag',
};

type StreakDay = {
  name: string;
  short: string;
  state: StreakDayState;
  /**
   * Makes the day bold and adds "(heute)" to what is read aloud.
   */
  today?: boolean;
};

type StatStreakDaysProps = {
  days: readonly StreakDay[];
  label?: string;
  /** `vertical`: below one another with their full names, except on phones. */
  orientation?: 'horizontal' | 'vertical';
};

export function StatStreakDays({
  days,
  label = 'Die letzten sieben Tage',
  orientation = 'horizontal',
}: StatStreakDaysProps) {
  const isVertical = orientation === 'vertical';

  // Each day is written twice, once for the eye and once as `sr-only`, because a dot alone says
  // nothing aloud. `contents` takes the outer span out of the layout, so that mark and name become
  // flex items of the row. A vertical list holds both names, and the `md` breakpoint decides which
  // one shows.
  return (
    <ul
      data-slot="stat-streak-days"
      data-stat-visual=""
      data-orientation={orientation}
      aria-label={label}
      className={mergeClassNames('flex min-h-9 justify-between', isVertical && 'md:flex-col md:gap-0.5')}
    >
      {days.map(({ name, short, state, today = false }) => (
        <li
          key={name}
          data-state={state}
          data-today={today || undefined}
          className={mergeClassNames(
            'flex flex-col items-center gap-1 text-xs data-today:font-semibold',
            'data-[state=missed]:text-muted-foreground data-[state=open]:text-muted-foreground',
            isVertical && 'md:flex-row md:gap-2 md:text-base',
          )}
        >
          <span aria-hidden title={STREAK_DAY_STATE_TEXTS[state]} className="contents">
            <span className="flex size-4 items-center justify-center">
              {state === 'rest' ? (
                <Coffee className="text-icon size-4" />
              ) : (
                <span className={mergeClassNames('size-2.5 rounded-full', DOT_CLASSES[state])} />
              )}
            </span>
            <span className={mergeClassNames(isVertical && 'md:hidden')}>{short}</span>
            {isVertical && <span className="max-md:hidden">{name}</span>}
          </span>
          <span className="sr-only">
            {name}
            {today && ' (heute)'}: {STREAK_DAY_STATE_TEXTS[state]}
          </span>
        </li>
      ))}
    </ul>
  );
}

/**
 * `rest` is absent because it gets the cup icon; the check before the lookup rules it out for
 * TypeScript.
 */
const DOT_CLASSES = {
  done: 'bg-primary',
  missed: 'border border-input',
  open: 'border border-dashed border-input',
};
