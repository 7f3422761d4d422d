import { classVariants } from '@veltrana/design-system/utils';

/** What most text in a diagram wears. Words break only where the content has put a soft hyphen. */
export const diagramText = classVariants('text-sm hyphens-manual', {
  variants: {
    align: { center: 'text-center text-balance', start: 'text-start text-pretty' },
    weight: { bold: 'font-bold', regular: 'font-normal' },
  },
});

export type SchaubildAlign = 'center' | 'start';
export type SchaubildWeight = 'bold' | 'regular';

/** Where the system takes away all grounds, lines have to show what is a box. */
export const OUTLINED_WITHOUT_COLOURS = 'forced-colors:outline';

export const CARD_SURFACE = `overflow-hidden rounded-md bg-card shadow-card ${OUTLINED_WITHOUT_COLOURS}`;

export const DASHED_OUTLINE = 'rounded-md border-3 border-dashed';

/** With serifs, or I, II and III would read as strokes. The room at its end is for its slant. */
export const MARKER =
  'w-10 shrink-0 self-center pe-0.5 text-end font-serif text-3xl font-bold tracking-tight italic hyphens-manual';

export const STROKE =
  'fill-none stroke-current [stroke-linecap:round] [stroke-linejoin:round] forced-colors:stroke-[CanvasText]';
