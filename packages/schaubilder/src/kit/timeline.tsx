/*
 * Turns a flat list of points, spans and markers into one CSS grid, with positions running across
 * the columns and fixed rows for axis, labels and lanes. The exported child components only carry
 * props: SchaubildTimeline tells them apart by type and renders Point, Span or Marker in their
 * place. All three get their columns from timelineGridLine. Since each piece is placed explicitly,
 * the order in the DOM can be the reading order.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Children, type ComponentProps, type FC, isValidElement, type ReactNode } from 'react';

import { SchaubildTip } from './line';
import { diagramText } from './looks';
import { lineColorFor, type SchaubildIntensity, type SchaubildTone } from './tones';

type PointProps = { label?: ReactNode };

type SpanProps = {
  /** Positions on the axis: the points stand at 0, 1, 2 and so on. */
  from: number;
  to: number;
  /** 1 lies next to the axis. */
  lane?: 1 | 2 | 3;
  side?: Side;
  bracket?: boolean;
  tone?: SchaubildTone;
  intensity?: SchaubildIntensity;
  children?: ReactNode;
};

type MarkerProps = {
  at: number;
  label?: ReactNode;
  side?: Side;
  tone?: SchaubildTone;
  intensity?: SchaubildIntensity;
};

type Side = 'above' | 'below';

/* These three draw nothing themselves: they tell the timeline around them what to draw. */
export const SchaubildTimelinePoint: FC<PointProps> = () => null;
export const SchaubildTimelineSpan: FC<SpanProps> = () => null;
export const SchaubildTimelineMarker: FC<MarkerProps> = () => null;

type SchaubildTimelineProps = ComponentProps<'ol'> & { labels?: 'above' | 'below' | 'none' };

/** Phases laid out against the points of an axis. Its children are read in their order. */
export function SchaubildTimeline({
  labels = 'below',
  className,
  style,
  children,
  ...props
}: SchaubildTimelineProps) {
  // toArray flattens arrays and gives each element a key; bare text is then filtered out.
  // Fragments aren't opened, so points, spans and markers have to be direct children.
  const entries = Children.toArray(children).filter((child) => isValidElement(child));
  const points = entries.filter((entry) => entry.type === SchaubildTimelinePoint);
  // Two columns for each point, counting at least 2 and at most 7 of them: no points give 4
  // columns, five give 10, nine give 14.
  const columns = 2 * Math.min(Math.max(points.length, 2), 7);

  return (
    <ol
      data-slot="schaubild-timeline"
      className={mergeClassNames('grid', className)}
      style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))`, ...style }}
      {...props}
    >
      {entries.map((entry) => {
        switch (entry.type) {
          case SchaubildTimelinePoint:
            return (
              <Point
                key={entry.key}
                {...(entry.props as PointProps)}
                index={points.indexOf(entry)}
                count={points.length}
                labels={labels}
              />
            );
          case SchaubildTimelineMarker:
            return <Marker key={entry.key} {...(entry.props as MarkerProps)} />;
          // An element that is neither point nor marker is drawn as a span.
          default:
            return <Span key={entry.key} {...(entry.props as SpanProps)} />;
        }
      })}
    </ol>
  );
}

/** The column line of a position. Lines stand half a step apart, so that points lie on lines, too. */
export function timelineGridLine(position: number) {
  return Math.round(2 * position) + 2;
}

/** The grid's rows from top to bottom; lane 1 is the one next to the axis. */
const AXIS = 6;
const LABEL_ROWS = { above: 5, below: 7 };
const MARKER_LABEL_ROWS = { above: 4, below: 8 };
/**
 * The row ranges in Marker are written out by hand and have to change along with these numbers.
 */
const LANE_ROWS = { above: { 1: 3, 2: 2, 3: 1 }, below: { 1: 9, 2: 10, 3: 11 } };

function Point({
  label,
  index,
  count,
  labels,
}: PointProps & { index: number; count: number; labels: 'above' | 'below' | 'none' }) {
  const line = timelineGridLine(index);
  const gridColumn = `${line - 1} / ${line + 1}`;
  const isAbove = labels === 'above';

  return (
    // Without a label, nothing is left to be read.
    <li role="listitem" aria-hidden={!label || undefined} className="contents">
      <span
        style={{ gridColumn, gridRow: isAbove ? LABEL_ROWS.above : LABEL_ROWS.below }}
        className={
          labels === 'none'
            ? 'sr-only'
            : mergeClassNames(
                diagramText({ align: 'center', weight: 'bold' }),
                'px-1',
                isAbove ? 'self-end pb-2' : 'self-start pt-2',
              )
        }
      >
        {label}
      </span>
      <span aria-hidden style={{ gridColumn, gridRow: AXIS }} className="text-foreground relative h-6">
        <span className="absolute inset-y-0 left-[calc(50%-1px)] border-l-2 border-current" />
        <span
          className={mergeClassNames(
            'absolute top-[calc(50%-1px)] right-0 border-t-2 border-current',
            index === 0 ? 'left-1/2' : 'left-0',
          )}
        />
        {index > 0 && index === count - 1 && (
          <SchaubildTip direction="right" className="top-[calc(50%-6px)] right-0" />
        )}
      </span>
    </li>
  );
}

function Span({ from, to, lane = 1, side = 'below', bracket = false, tone, intensity, children }: SpanProps) {
  // Above the axis, the column is reversed and the bracket flipped, so that on both sides the
  // bracket opens towards the axis and its stem points to the content.
  const isAbove = side === 'above';
  // Worked out even without a bracket, the only part to wear it, so that an unknown tone throws
  // either way.
  const color = lineColorFor(tone, intensity);

  return (
    <li
      style={{
        gridColumn: `${timelineGridLine(from)} / ${timelineGridLine(to)}`,
        gridRow: LANE_ROWS[side][lane],
      }}
      className={mergeClassNames('flex min-w-0 px-0.5', isAbove ? 'flex-col-reverse pb-2' : 'flex-col pt-2')}
    >
      {bracket && (
        <span aria-hidden className={mergeClassNames('relative h-5', color, isAbove && '-scale-y-100')}>
          <span className="absolute inset-x-0 top-0 h-3 border-x-2 border-b-2 border-current" />
          <span className="absolute top-3 bottom-0 left-[calc(50%-1px)] border-l-2 border-current" />
        </span>
      )}
      <div className="flex grow flex-col gap-2">{children}</div>
    </li>
  );
}

/** A line through the lanes of its side down to the axis, interrupted by its label. */
function Marker({ at, label, side = 'above', tone, intensity }: MarkerProps) {
  const line = timelineGridLine(at);
  const gridColumn = `${line - 1} / ${line + 1}`;
  // Each side leaves out the row of its label. Above, the pieces cover rows 1 to 3 and 5 to 6
  // around the label in row 4; below, rows 9 to 11 and 6 to 7 around row 8.
  const pieces = side === 'above' ? ['1 / 4', '5 / 7'] : ['9 / 12', '6 / 8'];

  return (
    <li role="listitem" className={mergeClassNames('contents', lineColorFor(tone, intensity))}>
      {pieces.map((gridRow) => (
        <span key={gridRow} aria-hidden style={{ gridColumn, gridRow }} className="relative">
          <span className="absolute inset-y-0 left-[calc(50%-1px)] border-l-2 border-current" />
        </span>
      ))}
      <span
        style={{ gridColumn, gridRow: MARKER_LABEL_ROWS[side] }}
        className={mergeClassNames(
          diagramText({ weight: 'bold' }),
          'justify-self-center py-1 whitespace-nowrap italic',
        )}
      >
        {label}
      </span>
    </li>
  );
}
