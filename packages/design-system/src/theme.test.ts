/*
 * Reads the custom properties of `theme.css` as text, measures the contrast of colour pairs in the
 * light and the dark scheme, and compares the page widths with those in the scripts. The pair
 * lists hold property names without their `--`. `resolve` follows a name to a hex colour, and
 * `contrast` makes a ratio of two such colours. A pair added to a list is checked in both schemes.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';

import { describe, expect, test } from 'vitest';

import { PAGE_WIDTHS } from './page-container';

const css = readFileSync(join(import.meta.dirname, 'theme.css'), 'utf8');
/**
 * The line break in the search finds the rule at the start of a line. What stands before it counts
 * as light, all that follows as dark.
 */
const darkStart = css.indexOf('\n.dark {');
const light = readProperties(css.slice(0, darkStart));
/**
 * What dark does not set again keeps its light value, as in the browser. References are followed
 * only after this merge, so a `var()` written for light can end at a dark colour.
 */
const schemes = { light, dark: { ...light, ...readProperties(css.slice(darkStart)) } };

const TONES = ['apricot', 'carmine', 'clover', 'iris', 'lagoon', 'mustard', 'pine', 'scarlet', 'slate'];
const SHEETS = ['color-page', 'color-background', 'color-card', 'color-popover'];

/**
 * The text comes first, its ground second. Nine text colours on four sheets make the first 36
 * pairs; for the fills, the empty state stands for the colour at rest, as in `color-primary`.
 */
const TEXT_PAIRS = [
  ...SHEETS.flatMap((sheet) =>
    [
      'color-foreground',
      'color-foreground-secondary',
      'color-muted-foreground',
      'color-placeholder',
      'color-link',
      'color-link-hover',
      'color-link-active',
      'text-color-brand',
      'color-destructive',
    ].map((text) => [text, sheet]),
  ),
  ['color-muted-foreground-deep', 'color-muted'],
  ['color-muted-foreground-deep', 'color-accent'],
  ['color-muted-foreground-deep', 'background-color-selected'],
  ['color-foreground', 'color-accent-active'],
  ['text-color-selected', 'background-color-selected'],
  ['text-color-selected', 'background-color-selected-active'],
  ['color-inverse', 'background-color-selected-strong'],
  ...['primary', 'brand', 'destructive'].flatMap((fill) =>
    ['', '-hover', '-active'].map((state) => [`color-${fill}-foreground`, `color-${fill}${state}`]),
  ),
  ['color-tooltip-foreground', 'color-tooltip'],
  ['color-inverse', 'color-rail'],
  ['color-inverse', 'color-brand-panel'],
  ['color-consent-foreground', 'color-consent'],
  ['color-consent', 'color-consent-action'],
  ['color-consent', 'color-consent-action-hover'],
  ...TONES.flatMap((tone) => [
    [`color-${tone}`, `color-${tone}-soft`],
    [`color-${tone}`, `color-${tone}-muted`],
    ['color-muted-foreground-deep', `color-${tone}-soft`],
    ['color-tone-foreground', `color-${tone}-strong`],
  ]),
  ...['hero', 'hero-article'].flatMap((hero) =>
    ['muted', 'accent', 'foreground'].map((text) => [`color-${hero}-${text}`, `color-${hero}`]),
  ),
];

/**
 * Lines, icons and marks, for which WCAG asks 3:1 and not the 4.5:1 of text.
 */
const CONTROL_PAIRS = [
  ...SHEETS.flatMap((sheet) =>
    [
      'color-input',
      'color-secondary',
      'color-focus',
      'color-ring',
      'color-icon',
      'border-color-selected',
    ].map((line) => [line, sheet]),
  ),
  ['text-color-selected-icon', 'background-color-selected'],
  ...TONES.flatMap((tone) => [
    [`color-${tone}-icon`, `color-${tone}-soft`],
    [`color-${tone}-icon`, `color-${tone}-muted`],
    [`color-${tone}`, 'color-muted'],
  ]),
  ...['definition', 'example', 'law', 'problem', 'remember'].map((callout) => [
    `color-${callout}`,
    'color-card',
  ]),
];

describe.each(Object.entries(schemes))('in the %s scheme', (_name, properties) => {
  test.each([
    ['text', 4.5, TEXT_PAIRS],
    ['controls', 3, CONTROL_PAIRS],
  ] as const)('%s can be made out', (_kind, least, pairs) => {
    // Gathers the pairs that fall short, so that a failure lists them together with their ratios.
    const tooFaint = pairs
      .map(([front = '', ground = '']) => ({
        front,
        ground,
        contrast: contrast(resolve(properties, front), resolve(properties, ground)),
      }))
      .filter((pair) => pair.contrast < least);

    expect(tooFaint).toEqual([]);
  });
});

test('scripts and style rules agree on the page widths', () => {
  const widths = Object.entries(light).filter(([name]) => name.startsWith('container-page-'));

  // Scripts count in pixels and the stylesheet in rem, at 16 pixels each: 1280 becomes `80rem`. A
  // name that exists on one side only fails too.
  expect(Object.fromEntries(widths.map(([name, value]) => [name.slice('container-'.length), value]))).toEqual(
    Object.fromEntries(Object.entries(PAGE_WIDTHS).map(([name, width]) => [name, `${width / 16}rem`])),
  );
});

/**
 * A declaration needs its closing semicolon to be found. If a name occurs twice in the block, the
 * last value wins.
 */
function readProperties(block: string) {
  const declarations = block.matchAll(/--([\w-]+):\s*([^;]+);/g);
  return Object.fromEntries(Array.from(declarations, ([, name = '', value = '']) => [name, value]));
}

/**
 * Follows a value only if it is a `var()` as a whole, without a fallback. The end must be six
 * lowercase hex digits; anything else throws, and so does a name that the stylesheet lacks.
 */
function resolve(properties: Record<string, string>, name: string): string {
  const value = properties[name] ?? '';
  const reference = /^var\(--([\w-]+)\)$/.exec(value)?.[1];
  if (reference) return resolve(properties, reference);
  if (!/^#[\da-f]{6}$/.test(value)) throw new Error(`--${name} has no plain colour: "${value}"`);
  return value;
}

/** The WCAG contrast ratio of two hex colours. */
function contrast(one: string, other: string) {
  // Sorting makes the order of the arguments irrelevant. Black and white give 1.05 / 0.05 = 21.
  const [lighter = 0, darker = 0] = [luminance(one), luminance(other)].sort((a, b) => b - a);
  return (lighter + 0.05) / (darker + 0.05);
}

/**
 * The starts 1, 3 and 5 skip the `#`. Each channel is brought to 0–1 and made linear before it is
 * weighted, so `#000000` gives 0 and `#ffffff` gives 1.
 */
function luminance(hex: string) {
  const [red = 0, green = 0, blue = 0] = [1, 3, 5].map((start) => {
    const channel = Number.parseInt(hex.slice(start, start + 2), 16) / 255;
    return channel <= 0.04045 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4;
  });
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}
