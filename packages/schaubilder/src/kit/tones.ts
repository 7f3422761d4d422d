import './tones.css';

export type SchaubildTone = (typeof TONES)[number];

export type SchaubildIntensity = 'deep' | 'medium' | 'light' | 'tint';

/** `theme`: text on pale boxes follows the colour scheme. `fixed`: it stays dark, as the boxes stay pale. */
export type SchaubildContrast = 'theme' | 'fixed';

/** The colour of text on a ground of that tone and intensity. */
export function contrastTextFor(
  tone: SchaubildTone,
  intensity: SchaubildIntensity,
  contrast: SchaubildContrast = 'theme',
) {
  const dark = contrast === 'fixed' ? 'text-schaubild-foreground' : 'text-foreground';
  const onMedium = tone === 'apricot' || tone === 'mustard' ? dark : 'text-inverse';
  return { deep: 'text-inverse', medium: onMedium, light: dark, tint: dark }[intensity];
}

/** The colour of lines, their tips and coloured labels: strokes are drawn in the current text colour. */
export function lineColorFor(tone?: SchaubildTone, intensity: SchaubildIntensity = 'deep') {
  return tone ? `${shadesOf(tone)} ${LINES[intensity] ?? ''}` : 'text-muted-foreground';
}

/** Makes a tone's shades available to an element. Without a tone it has those of the schema around it. */
export function shadesOf(tone: SchaubildTone) {
  if (!TONES.includes(tone)) throw new Error(`No diagram tone "${tone}"`);
  return `schaubild-${tone}`;
}

export const FILLS: Record<SchaubildIntensity, string> = {
  deep: 'bg-(--shade-deep)',
  medium: 'bg-(--shade-medium)',
  light: 'bg-(--shade-light)',
  tint: 'bg-(--shade-tint)',
};

export const OUTLINES: Record<SchaubildIntensity, string> = {
  deep: 'border-(--shade-deep)',
  medium: 'border-(--shade-medium)',
  light: 'border-(--shade-light)',
  tint: 'border-(--shade-tint)',
};

const LINES: Record<SchaubildIntensity, string> = {
  // Nobody could see it on the ground of the dark scheme.
  deep: 'text-(--shade-deep) dark:text-(--shade-light)',
  medium: 'text-(--shade-medium)',
  light: 'text-(--shade-light)',
  tint: 'text-(--shade-tint)',
};

const TONES = [
  'apricot',
  'carmine',
  'clover',
  'cobalt',
  'iris',
  'lagoon',
  'mustard',
  'pine',
  'slate',
] as const;
