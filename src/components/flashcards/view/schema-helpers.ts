import type { FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';

import { toRomanNumeral } from '@/lib/content/headings';

export type SchemaStepEntry = {
  depth: number;
  nestIndex: number; // its place among its siblings
  step: FlashcardSchemaStep;
};

/** Every step of a schema in the order in which it is read. */
export function flattenSchemaSteps(steps: readonly FlashcardSchemaStep[], depth = 0): SchemaStepEntry[] {
  return steps.flatMap((step, nestIndex) => [
    { depth, nestIndex, step },
    ...flattenSchemaSteps(step.subSteps ?? [], depth + 1),
  ]);
}

/** As outlines are numbered in legal opinions: A., I., 1., a), aa). */
export function formatSchemaStepNumber(depth: number, nestIndex: number) {
  const place = nestIndex + 1;
  switch (depth) {
    case 0:
      return letterOf(place).toUpperCase();
    case 1:
      return toRomanNumeral(place);
    case 2:
      return `${place}.`;
    case 3:
    case 4:
    case 5:
      return letterOf(place).repeat(depth - 2);
    default:
      return '-';
  }
}

/** Beyond the alphabet it is a number. */
function letterOf(place: number) {
  return place <= 26 ? String.fromCharCode(96 + place) : String(place);
}

type DepthTone = {
  edge: string; // of the stripe at the left
  fill: string;
  symbol: string;
};

const DEPTH_TONES: readonly DepthTone[] = [
  { edge: 'border-carmine', fill: 'bg-carmine-soft', symbol: 'text-carmine' },
  { edge: 'border-apricot', fill: 'bg-apricot-soft', symbol: 'text-apricot' },
  { edge: 'border-mustard', fill: 'bg-mustard-soft', symbol: 'text-mustard' },
  { edge: 'border-pine', fill: 'bg-pine-soft', symbol: 'text-pine' },
  { edge: 'border-slate', fill: 'bg-slate-soft', symbol: 'text-slate' },
  { edge: 'border-iris', fill: 'bg-iris-soft', symbol: 'text-iris' },
];

export function getSchemaDepthTone(depth: number): DepthTone {
  return DEPTH_TONES[Math.min(depth, DEPTH_TONES.length - 1)]!;
}
