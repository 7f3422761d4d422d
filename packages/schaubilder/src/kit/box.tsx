import { part } from '@veltrana/design-system/part';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, HTMLAttributes, ReactNode } from 'react';

import {
  CARD_SURFACE,
  DASHED_OUTLINE,
  diagramText,
  MARKER,
  OUTLINED_WITHOUT_COLOURS,
  type SchaubildAlign,
  type SchaubildWeight,
} from './looks';
import {
  contrastTextFor,
  FILLS,
  OUTLINES,
  type SchaubildContrast,
  type SchaubildIntensity,
  type SchaubildTone,
  shadesOf,
} from './tones';

type SchaubildProps = Omit<ComponentProps<'div'>, 'title'> & { title: ReactNode };

/** A diagram: its question, and below it whatever answers it. */
export function Schaubild({ title, className, children, ...props }: SchaubildProps) {
  return (
    <div
      data-slot="schaubild"
      className={mergeClassNames(
        // Positioned, so that text for screen readers only can't lengthen the page around the diagram.
        'relative flex flex-col gap-6 text-base break-normal text-foreground hyphens-manual',
        IN_PIXELS,
        className,
      )}
      {...props}
    >
      <div
        data-slot="schaubild-title"
        className={mergeClassNames(CARD_SURFACE, 'flex break-normal hyphens-manual')}
      >
        <span aria-hidden className="bg-brand w-2 shrink-0" />
        <p className="min-w-0 grow px-4 py-3 font-serif text-xl font-bold text-balance">{title}</p>
      </div>
      {children}
    </div>
  );
}

/**
 * A diagram is drawn for a width in pixels and scaled as a whole. Letters that grew with the reader's own font size
 * would leave their boxes, and the last column the picture.
 */
const IN_PIXELS = '[--spacing:4px] [--text-3xl:30px] [--text-base:16px] [--text-sm:14px] [--text-xl:20px]';

type Colour = { tone: SchaubildTone; intensity: SchaubildIntensity };

type TextLook = { align?: SchaubildAlign; weight?: SchaubildWeight };

type SchaubildBoxProps = HTMLAttributes<HTMLElement> &
  Colour &
  TextLook & { contrast?: SchaubildContrast; as?: 'div' | 'li' };

export function SchaubildBox({
  tone,
  intensity,
  align = 'center',
  weight = 'regular',
  contrast,
  as,
  className,
  ...props
}: SchaubildBoxProps) {
  const Element = as === 'li' ? 'li' : 'div';

  return (
    <Element
      data-slot="schaubild-box"
      className={mergeClassNames(
        diagramText({ align, weight }),
        OUTLINED_WITHOUT_COLOURS,
        'content-center rounded-md p-3',
        shadesOf(tone),
        FILLS[intensity],
        contrastTextFor(tone, intensity, contrast),
        className,
      )}
      {...props}
    />
  );
}

type SchaubildHeaderBoxProps = ComponentProps<'div'> &
  Colour &
  TextLook & {
    /** Where the reader finds more, shown after the text. */
    refersTo?: ReactNode;
    endBar?: Colour;
  };

/** A card with a coloured bar at its start. */
export function SchaubildHeaderBox({
  tone,
  intensity,
  align = 'start',
  weight = 'bold',
  refersTo,
  endBar,
  className,
  children,
  ...props
}: SchaubildHeaderBoxProps) {
  return (
    <div
      data-slot="schaubild-header-box"
      className={mergeClassNames(CARD_SURFACE, 'flex', className)}
      {...props}
    >
      <Bar className={mergeClassNames(shadesOf(tone), FILLS[intensity])} />
      <div className="flex min-w-0 grow items-baseline gap-3 self-center p-3">
        <div className={mergeClassNames(diagramText({ align, weight }), 'min-w-0 grow')}>{children}</div>
        {refersTo && <SchaubildReference>{refersTo}</SchaubildReference>}
      </div>
      {endBar && <Bar className={mergeClassNames(shadesOf(endBar.tone), FILLS[endBar.intensity])} />}
    </div>
  );
}

/** The coloured edge of a card. */
export function Bar({ className }: { className: string }) {
  return <span aria-hidden className={mergeClassNames('w-2 shrink-0', className)} />;
}

export function SchaubildReference({ children }: { children: ReactNode }) {
  return (
    <span className={mergeClassNames(diagramText(), 'shrink-0 whitespace-nowrap text-muted-foreground')}>
      <span aria-hidden>→ </span>
      <span className="sr-only">siehe </span>
      {children}
    </span>
  );
}

/** A dashed box: what comes out of an examination, or what stands beside it. */
export function SchaubildResult({
  tone,
  intensity,
  align = 'center',
  weight = 'bold',
  className,
  ...props
}: ComponentProps<'div'> & Colour & TextLook) {
  return (
    <div
      data-slot="schaubild-result"
      className={mergeClassNames(
        diagramText({ align, weight }),
        DASHED_OUTLINE,
        'content-center p-3 text-foreground',
        shadesOf(tone),
        OUTLINES[intensity],
        className,
      )}
      {...props}
    />
  );
}

export function SchaubildText({
  align = 'start',
  weight = 'regular',
  className,
  ...props
}: ComponentProps<'p'> & TextLook) {
  return (
    <p
      data-slot="schaubild-text"
      className={mergeClassNames(diagramText({ align, weight }), 'text-foreground', className)}
      {...props}
    />
  );
}

/** A filled strip that heads a section of a diagram. */
export function SchaubildBand({ tone, intensity, className, ...props }: ComponentProps<'div'> & Colour) {
  return (
    <div
      data-slot="schaubild-band"
      className={mergeClassNames(
        diagramText({ align: 'center', weight: 'bold' }),
        OUTLINED_WITHOUT_COLOURS,
        'rounded-md px-3 py-2',
        shadesOf(tone),
        FILLS[intensity],
        contrastTextFor(tone, intensity),
        className,
      )}
      {...props}
    />
  );
}

/** An outline number in front of a box. */
export const SchaubildMarker = part('span', 'schaubild-marker', MARKER);
