import { Coffee, type LucideIcon } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';

import { Card, CardContent, CardHeader, CardTitle } from './card';
import { Skeleton } from './skeleton';
import { mergeClassNames } from './utils';

type StatCardProps = Omit<ComponentProps<typeof Card>, 'title'> & {
  icon: LucideIcon;
  label: string;
  /** Follows the label, such as a button that explains it. */
  info?: ReactNode;
  value: ReactNode;
  variant?: 'caption' | 'title';
  loading?: boolean;
};

/** One figure with its name, and below it what brought it about. */
export function StatCard({
  icon: Icon,
  label,
  info,
  value,
  variant = 'caption',
  loading = false,
  children,
  ...props
}: StatCardProps) {
  return (
    <Card data-slot="stat-card" data-variant={variant} aria-busy={loading || undefined} {...props}>
      <CardHeader className={mergeClassNames('gap-1', !children && 'flex-1 grid-rows-[1fr_auto]')}>
        <div className="text-muted-foreground flex min-h-8 items-center gap-2">
          <Icon aria-hidden className="size-4 shrink-0" />
          <CardTitle
            role="heading"
            aria-level={2}
            variant={variant === 'title' ? 'content' : 'ui'}
            className={mergeClassNames(
              'text-balance wrap-break-word',
              variant === 'title' ? 'text-foreground' : 'text-sm',
            )}
          >
            {label}
          </CardTitle>
          {info}
        </div>
        {loading ? (
          <Skeleton className="my-1 h-7 w-24" /> // as high as a line of the value
        ) : (
          <p className="text-3xl font-semibold tabular-nums">{value}</p>
        )}
      </CardHeader>
      {(children || loading) && (
        <CardContent className="mt-auto">
          {loading ? <BodySkeleton>{children}</BodySkeleton> : children}
        </CardContent>
      )}
    </Card>
  );
}

/** Takes the room of what is coming, so that nothing moves when it comes. */
function BodySkeleton({ children }: { children: ReactNode }) {
  if (!children) return <Skeleton className="h-16" />;
  return (
    <div className="relative">
      <div className="invisible">{children}</div>
      <Skeleton className="absolute inset-x-0 bottom-0 h-16 max-h-full" />
    </div>
  );
}

/** What a value counts, after its number. */
export function StatUnit({ className, ...props }: ComponentProps<'span'>) {
  return (
    <span
      data-slot="stat-unit"
      className={mergeClassNames('text-base font-normal text-muted-foreground', className)}
      {...props}
    />
  );
}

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
  const most = Math.max(1, ...days.map(({ value }) => value));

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

const STREAK_DAY_STATE_TEXTS = {
  done: 'gelernt',
  missed: 'nicht gelernt',
  open: 'noch offen',
  rest: 'Pausentag',
};

type StreakDay = {
  name: string;
  short: string;
  state: keyof typeof STREAK_DAY_STATE_TEXTS;
  today?: boolean;
};

export function StatStreakDays({
  days,
  label = 'Die letzten sieben Tage',
}: {
  days: readonly StreakDay[];
  label?: string;
}) {
  return (
    <ul
      data-slot="stat-streak-days"
      data-stat-visual=""
      aria-label={label}
      className="flex min-h-9 justify-between"
    >
      {days.map(({ name, short, state, today = false }) => (
        <li
          key={name}
          data-state={state}
          data-today={today || undefined}
          className={mergeClassNames(
            'flex flex-col items-center gap-1 text-xs data-today:font-semibold',
            'data-[state=missed]:text-muted-foreground data-[state=open]:text-muted-foreground',
          )}
        >
          <span aria-hidden className="flex size-4 items-center justify-center">
            {state === 'rest' ? (
              <Coffee className="text-icon size-4" />
            ) : (
              <span className={mergeClassNames('size-2.5 rounded-full', DOT_CLASSES[state])} />
            )}
          </span>
          <span aria-hidden>{short}</span>
          <span className="sr-only">
            {name}
            {today && ' (heute)'}: {STREAK_DAY_STATE_TEXTS[state]}
          </span>
        </li>
      ))}
    </ul>
  );
}

const DOT_CLASSES = {
  done: 'bg-primary',
  missed: 'border border-input',
  open: 'border border-dashed border-input',
};
