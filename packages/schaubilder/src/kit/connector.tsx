/*
 * Draws the line between two neighbouring boxes, either down or to the right, with an optional
 * arrowhead and label. The connector settles the colour class and the outer layout, then hands
 * over to one of two line components, each of which fits its pieces to that layout. Both also
 * render `relation`, with a label or without one.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { SchaubildRelationText, SchaubildStem, SchaubildTip } from './line';
import { diagramText } from './looks';
import { lineColorFor, type SchaubildIntensity, type SchaubildTone } from './tones';

/**
 * `labelPosition` has no effect on a line that points down, where the label stands between two
 * stems.
 */
type SchaubildConnectorProps = ComponentProps<'div'> & {
  direction?: 'down' | 'right';
  end?: 'arrow' | 'none';
  tone?: SchaubildTone;
  intensity?: SchaubildIntensity;
  label?: ReactNode;
  /** Above or below a line that points right. */
  labelPosition?: 'before' | 'after';
  relation?: string;
};

/** A line from one box to the next. */
export function SchaubildConnector({
  direction = 'down',
  end = 'arrow',
  tone,
  intensity,
  label,
  labelPosition = 'before',
  relation = 'führt zu',
  className,
  ...props
}: SchaubildConnectorProps) {
  const color = lineColorFor(tone, intensity);
  const isHorizontal = direction === 'right';

  return (
    <div
      data-slot="schaubild-connector"
      className={mergeClassNames(
        isHorizontal ? 'grid min-w-8 grid-rows-[1fr_auto_1fr]' : 'flex flex-col items-center',
        className,
      )}
      {...props}
    >
      {isHorizontal ? (
        <LineToTheRight {...{ color, end, label, labelPosition, relation }} />
      ) : (
        <LineDown {...{ color, end, label, relation }} />
      )}
    </div>
  );
}

/**
 * `color` is a class name, not a CSS colour: the pieces of the line take it up through
 * `border-current`.
 */
type LineProps = Pick<SchaubildConnectorProps, 'end' | 'label' | 'labelPosition' | 'relation'> & {
  color: string;
};

function LineDown({ color, end, label, relation }: LineProps) {
  const tip = end === 'arrow' ? 'down' : undefined;
  // Tests for falsy values, so an empty string or 0 counts as no label too.
  if (!label) {
    return (
      <>
        <SchaubildStem tip={tip} className={mergeClassNames('h-8', color)} />
        <SchaubildRelationText>{relation}</SchaubildRelationText>
      </>
    );
  }
  // The label interrupts the line. With `end` set to `none` the lower stem is dropped as well, and
  // the line stops at the label.
  return (
    <>
      <SchaubildStem className={mergeClassNames('h-3', color)} />
      <div className={mergeClassNames(LABEL, 'py-1')}>
        {label}
        <SchaubildRelationText>{relation}</SchaubildRelationText>
      </div>
      {end !== 'none' && <SchaubildStem tip={tip} className={mergeClassNames('h-4', color)} />}
    </>
  );
}

/** In the middle of three rows, so that it meets the middle of its neighbours, with a label or without. */
function LineToTheRight({ color, end, label, labelPosition, relation }: LineProps) {
  // The outer rows share the remaining height equally, which keeps the line centred. `self-end`
  // and `self-start` pull the label towards the line from its row.
  const labelPlace = labelPosition === 'before' ? 'row-start-1 self-end pb-1' : 'row-start-3 self-start pt-1';

  return (
    <>
      <div className={label ? mergeClassNames(LABEL, labelPlace) : 'contents'}>
        {label}
        <SchaubildRelationText>{relation}</SchaubildRelationText>
      </div>
      <span aria-hidden className={mergeClassNames('relative row-start-2 h-3', color)}>
        <span className="absolute inset-x-0 top-[calc(50%-1px)] border-t-2 border-current" />
        {end === 'arrow' && <SchaubildTip direction="right" className="top-0 right-0" />}
      </span>
    </>
  );
}

/**
 * May stand below the components that use it, since they read it when they render, after the
 * module has been evaluated.
 */
const LABEL = mergeClassNames(diagramText({ align: 'center' }), 'text-foreground');
