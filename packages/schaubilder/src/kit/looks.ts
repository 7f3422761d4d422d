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

export const CARD_SURFACE = 'overflow-hidden rounded-md bg-card shadow-card';

export const DASHED_OUTLINE = 'rounded-md border-3 border-dashed';

export const MARKER = 'w-10 shrink-0 self-center text-end text-3xl font-bold italic hyphens-manual';
