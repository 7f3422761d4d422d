/** The colours that content wears. What a tone means is the caller's; how it looks, each primitive's. */
export type Tone = 'neutral' | ColouredTone;

export type ColouredTone =
  | 'apricot'
  | 'carmine'
  | 'clover'
  | 'iris'
  | 'lagoon'
  | 'mustard'
  | 'pine'
  | 'scarlet'
  | 'slate';

/** For an icon that stands without a chip or badge around it. */
export const TONE_ICON_CLASSES: Record<Tone, string> = {
  neutral: 'text-icon',
  apricot: 'text-apricot-icon',
  carmine: 'text-carmine-icon',
  clover: 'text-clover-icon',
  iris: 'text-iris-icon',
  lagoon: 'text-lagoon-icon',
  mustard: 'text-mustard-icon',
  pine: 'text-pine-icon',
  scarlet: 'text-scarlet-icon',
  slate: 'text-slate-icon',
};

/**
 * A colour that a record brings along, such as a goal's, for any style: such colours are made for white
 * paper, and at night the dark ones are drawn lighter.
 */
export function recordColor(color: string) {
  return `oklch(from ${color} max(l, var(--record-color-lightness)) c h)`;
}
