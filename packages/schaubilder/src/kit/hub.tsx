import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { SchaubildRelationText, SchaubildStem, SchaubildTip } from './line';
import { lineColorFor, type SchaubildIntensity, type SchaubildTone } from './tones';

type Nodes = readonly ReactNode[];

type SchaubildHubProps = ComponentProps<'div'> & {
  center?: ReactNode;
  /** Up to three nodes above the centre and three below it. An absent one leaves its column empty. */
  top?: Nodes;
  bottom?: Nodes;
  /** Up to four rows of nodes at the sides, and the centre below them. */
  start?: Nodes;
  end?: Nodes;
  /** Headings of the two sides. */
  heads?: Nodes;
  /** Where the arrows point: to the centre, or out to the nodes. */
  flow?: 'in' | 'out';
  tone?: SchaubildTone;
  intensity?: SchaubildIntensity;
  relation?: string;
};

/** One thing in the middle, and what leads to it or comes from it. */
export function SchaubildHub({
  center,
  top = [],
  bottom = [],
  start,
  end,
  heads = [],
  flow = 'in',
  tone,
  intensity,
  relation = flow === 'in' ? 'führen zu' : 'umfasst',
  className,
  ...props
}: SchaubildHubProps) {
  const isInward = flow === 'in';
  const hasSides = Boolean(start || end);
  const rows = hasSides ? Math.min(Math.max(start?.length ?? 0, end?.length ?? 0), MAX_SIDE_ROWS) : 0;
  const nodes = hasSides
    ? [
        ...heads.map((node, side) => ({ node, row: 1, column: 1 + 2 * side })),
        ...(start ?? []).slice(0, rows).map((node, index) => ({ node, row: index + 2, column: 1 })),
        ...(end ?? []).slice(0, rows).map((node, index) => ({ node, row: index + 2, column: 3 })),
      ]
    : [
        ...top.slice(0, 3).map((node, index) => ({ node, row: 1, column: index + 1 })),
        ...bottom.slice(0, 3).map((node, index) => ({ node, row: 5, column: index + 1 })),
      ];

  // Read along the arrows. What stands where is the grid's affair alone.
  const list = (
    <ul role="list" className="contents">
      {nodes
        .filter(({ node }) => isPresent(node))
        .map(({ node, row, column }) => (
          <li
            key={`${row}/${column}`}
            style={{ gridArea: `${row} / ${column}` }}
            className={mergeClassNames(
              'flex min-w-0 flex-col gap-2',
              hasSides ? 'justify-center' : row === 1 ? 'self-end' : 'self-start',
            )}
          >
            {node}
          </li>
        ))}
    </ul>
  );
  const middle = (
    <div
      style={{ gridArea: hasSides ? `${rows + 3} / 1 / auto / -1` : '3 / 2' }}
      className={mergeClassNames('flex min-w-0 flex-col', hasSides && 'justify-self-center')}
    >
      {center}
    </div>
  );

  return (
    <div
      data-slot="schaubild-hub"
      data-flow={flow}
      className={mergeClassNames(
        'grid',
        hasSides ? 'grid-cols-[minmax(0,2fr)_minmax(0,1fr)_minmax(0,2fr)] gap-y-2' : 'grid-cols-3 gap-x-3',
        className,
      )}
      {...props}
    >
      {isInward ? list : middle}
      <SchaubildRelationText>{relation}</SchaubildRelationText>
      {isInward ? middle : list}
      <span aria-hidden className={mergeClassNames('contents', lineColorFor(tone, intensity))}>
        {hasSides ? (
          <SideLines start={start ?? []} end={end ?? []} rows={rows} isInward={isInward} />
        ) : (
          nodes.map(
            ({ node, row, column }) =>
              isPresent(node) && (
                <VerticalLine
                  key={`${row}/${column}`}
                  isTop={row === 1}
                  column={column}
                  isInward={isInward}
                />
              ),
          )
        )}
      </span>
    </div>
  );
}

const MAX_SIDE_ROWS = 4;

function isPresent(node: ReactNode) {
  return node !== null && node !== undefined && typeof node !== 'boolean';
}

type VerticalLineProps = { isTop: boolean; column: number; isInward: boolean };

/** From a node above or below to the centre: from the middle straight, from the others round a corner. */
function VerticalLine({ isTop, column, isInward }: VerticalLineProps) {
  const away = isTop ? 'up' : 'down';
  const home = isTop ? 'down' : 'up';
  const gridArea = `${isTop ? 2 : 4} / ${column}`;
  if (column === 2) {
    return (
      <span style={{ gridArea }} className="justify-self-center">
        <SchaubildStem tip={isInward ? home : away} className="h-10" />
      </span>
    );
  }

  const isLeft = column === 1;
  return (
    <>
      <span style={{ gridArea }} className="relative h-10 w-3 justify-self-center">
        {!isInward && <SchaubildTip direction={away} className={isTop ? 'top-0' : 'bottom-0'} />}
      </span>
      <span style={{ gridArea: `3 / ${column}` }} className="relative">
        {/* In one piece from node to centre, or a scaled diagram would show where pieces meet. */}
        <span
          className={mergeClassNames(
            'absolute h-[calc(50%+41px)] border-current',
            isTop ? '-top-10 border-b-2' : '-bottom-10 border-t-2',
            isLeft ? '-right-3 left-[calc(50%-1px)] border-l-2' : 'right-[calc(50%-1px)] -left-3 border-r-2',
            CORNERS[isLeft ? 'left' : 'right'][home],
          )}
        />
        {isInward && (
          <SchaubildTip
            direction={isLeft ? 'right' : 'left'}
            className={mergeClassNames('top-[calc(50%-6px)]', isLeft ? '-right-3' : '-left-3')}
          />
        )}
      </span>
    </>
  );
}

const CORNERS = {
  left: { down: 'rounded-bl-[6px]', up: 'rounded-tl-[6px]' },
  right: { down: 'rounded-br-[6px]', up: 'rounded-tr-[6px]' },
};

type SideLinesProps = { start: Nodes; end: Nodes; rows: number; isInward: boolean };

/** One trunk down the middle to the centre; every node's line turns into it. */
function SideLines({ start, end, rows, isInward }: SideLinesProps) {
  return (
    <>
      {Array.from({ length: rows }, (_, row) => (
        <span key={row} style={{ gridArea: `${row + 2} / 2` }} className="relative">
          {row > 0 && <Trunk />}
          {isPresent(start[row]) && (
            <>
              <span className={`${TURN} right-[calc(50%-1px)] left-0 rounded-tr-[6px] border-r-2`} />
              {!isInward && <SchaubildTip direction="left" className="top-[calc(50%-6px)] left-0" />}
            </>
          )}
          {isPresent(end[row]) && (
            <>
              <span className={`${TURN} right-0 left-[calc(50%-1px)] rounded-tl-[6px] border-l-2`} />
              {!isInward && <SchaubildTip direction="right" className="top-[calc(50%-6px)] right-0" />}
            </>
          )}
        </span>
      ))}
      <span style={{ gridArea: `${rows + 2} / 2` }} className="relative h-6">
        <Trunk />
        {isInward && <SchaubildTip direction="down" className="-bottom-2 left-[calc(50%-6px)]" />}
      </span>
    </>
  );
}

const TURN = 'absolute top-[calc(50%-1px)] -bottom-2 border-t-2 border-current';

/** Reaches over the gap to the next row. */
function Trunk() {
  return <span className="absolute top-0 -bottom-2 left-[calc(50%-1px)] border-l-2 border-current" />;
}
