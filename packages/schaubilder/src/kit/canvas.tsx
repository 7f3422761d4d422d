import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  Children,
  type ComponentProps,
  type FC,
  Fragment,
  isValidElement,
  type ReactElement,
  type ReactNode,
} from 'react';

import {
  arrowHeadPath,
  type Point,
  polylineMidpoint,
  type Rectangle,
  roundedPolylinePath,
  routeCanvasConnector,
  type SchaubildCanvasEnd,
  type SchaubildCanvasRoute,
} from './canvas-route';
import { diagramText, STROKE } from './looks';
import { lineColorFor, type SchaubildIntensity, type SchaubildTone } from './tones';

type SchaubildCanvasProps = ComponentProps<'div'> & { width: number; height: number };

/** Items at fixed places, with lines between them. It is as large as it was designed, and scaled as a whole. */
export function SchaubildCanvas({
  width,
  height,
  style,
  className,
  children,
  ...props
}: SchaubildCanvasProps) {
  const elements = elementsIn(children);
  const items = registerItems(elements);

  return (
    <div
      data-slot="schaubild-canvas"
      className={mergeClassNames('relative shrink-0', className)}
      style={{ width, height, ...style }}
      {...props}
    >
      {elements.map((element, index) => (
        <Fragment key={index}>
          {element.type === SchaubildCanvasConnector ? (
            <SchaubildCanvasConnectorLine
              {...(element.props as SchaubildCanvasConnectorProps)}
              canvas={{ width, height }}
              items={items}
            />
          ) : (
            element
          )}
        </Fragment>
      ))}
    </div>
  );
}

function elementsIn(children: ReactNode): ReactElement[] {
  return Children.toArray(children).flatMap((child) => {
    if (!isValidElement<{ children?: ReactNode }>(child)) return [];
    return child.type === Fragment ? elementsIn(child.props.children) : [child];
  });
}

/** All items come before the first line, so that a line may lead to an item that stands after it. */
function registerItems(elements: readonly ReactElement[]) {
  const ids = new Set<string>();
  const boxes = new Map<string, Rectangle>();
  for (const { type, props } of elements) {
    if (type !== SchaubildCanvasItem) continue;
    const { id, x, y, width, height } = props as SchaubildCanvasItemProps;
    if (!id) continue;

    if (ids.has(id)) throw new Error(`SchaubildCanvas: two items with id "${id}"`);
    ids.add(id);
    if (width !== undefined && height !== undefined) boxes.set(id, { x, y, width, height });
  }
  return boxes;
}

type SchaubildCanvasItemProps = ComponentProps<'div'> & {
  /** What lines call the item by. */
  id?: string;
  x: number;
  y: number;
  width?: number;
  height?: number;
};

export function SchaubildCanvasItem({
  x,
  y,
  width,
  height,
  style,
  className,
  ...props
}: SchaubildCanvasItemProps) {
  return (
    <div
      data-slot="schaubild-canvas-item"
      className={mergeClassNames('absolute z-10 flex flex-col gap-2 *:only:grow', className)}
      style={{ left: x, top: y, width, height, ...style }}
      {...props}
      id={undefined} // known to the canvas only: two canvases on a page may use the same one
    />
  );
}

type SchaubildCanvasConnectorProps = {
  from: SchaubildCanvasEnd;
  to: SchaubildCanvasEnd;
  route?: SchaubildCanvasRoute;
  via?: readonly Point[];
  dashed?: boolean;
  /** Where the arrowheads are: at the `to` end, at both, or nowhere. */
  direction?: 'forward' | 'both' | 'none';
  tone?: SchaubildTone;
  intensity?: SchaubildIntensity;
  label?: ReactNode;
  labelAt?: Point;
  /** A sentence that says what the line joins. */
  relation?: string;
};

/** Draws nothing itself: the canvas around it knows where its ends are. */
export const SchaubildCanvasConnector: FC<SchaubildCanvasConnectorProps> = () => null;

type LineProps = SchaubildCanvasConnectorProps & {
  canvas: { width: number; height: number };
  items: ReadonlyMap<string, Rectangle>;
};

function SchaubildCanvasConnectorLine({
  dashed = false,
  direction = 'forward',
  tone,
  intensity,
  label,
  labelAt,
  relation,
  canvas: { width, height },
  items,
  ...line
}: LineProps) {
  const points = routeCanvasConnector(line, items);
  const middle = polylineMidpoint(points);

  return (
    <div data-slot="schaubild-canvas-connector">
      <svg
        aria-hidden
        width={width}
        height={height}
        viewBox={`0 0 ${width} ${height}`}
        strokeWidth={2}
        className={mergeClassNames(
          STROKE,
          'pointer-events-none absolute top-0 left-0 max-w-none overflow-visible',
          lineColorFor(tone, intensity),
        )}
      >
        <path d={roundedPolylinePath(points)} strokeDasharray={dashed ? '6 5' : undefined} />
        {direction !== 'none' && <path d={headAtEndOf(points)} />}
        {direction === 'both' && <path d={headAtEndOf(points.toReversed())} />}
      </svg>
      <span className="sr-only">{relation}</span>
      {label && (
        <span
          data-slot="schaubild-canvas-label"
          style={{ left: labelAt?.x ?? middle.x, top: labelAt?.y ?? middle.y }}
          className={mergeClassNames(
            diagramText({ align: 'center' }),
            'absolute z-10 whitespace-nowrap text-foreground',
            labelAt
              ? '-translate-1/2'
              : middle.isHorizontal
                ? '-translate-x-1/2 -translate-y-[calc(100%+4px)]'
                : 'translate-x-2 -translate-y-1/2',
          )}
        >
          {label}
        </span>
      )}
    </div>
  );
}

function headAtEndOf(points: readonly Point[]) {
  const end = points.at(-1) ?? { x: 0, y: 0 };
  // A corner may coincide with the end; a head drawn from there would have no direction.
  const start = points.findLast(({ x, y }) => x !== end.x || y !== end.y) ?? end;
  return arrowHeadPath(start, end);
}
