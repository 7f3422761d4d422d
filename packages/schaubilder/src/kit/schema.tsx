/*
 * Lays out an outline as nested ordered lists, each step a row of marker, card and optional
 * result, with its note and substeps below. The outer list carries its settings as data
 * attributes, which reach the steps through CSS and not through props or React context. A step's
 * level, in contrast, isn't derived from its nesting: the caller has to pass it, or it counts as
 * 1.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { Bar, SchaubildReference } from './box';
import { CARD_SURFACE, DASHED_OUTLINE, diagramText, MARKER, type SchaubildWeight } from './looks';
import { FILLS, OUTLINES, type SchaubildIntensity, type SchaubildTone, shadesOf } from './tones';

type SchaubildSchemaProps = Omit<ComponentProps<'ol'>, 'results'> & {
  tone?: SchaubildTone;
  /** Keeps a column free for results, so that all cards are equally wide. */
  results?: boolean;
};

/** An exam schema. Its steps learn its tone and its columns from its attributes, however deep they stand. */
export function SchaubildSchema({
  tone = 'apricot',
  results = false,
  className,
  ...props
}: SchaubildSchemaProps) {
  shadesOf(tone); // refuses a tone that no step could wear

  // With results false the attribute is left out; with results true it reads "true", the very
  // value that the steps' group selectors test for.
  return (
    <ol
      data-slot="schaubild-schema"
      data-tone={tone}
      data-results={results || undefined}
      className={mergeClassNames('group/schema flex flex-col gap-2', className)}
      {...props}
    />
  );
}

type SchaubildStepProps = ComponentProps<'li'> & {
  label?: ReactNode;
  level?: 1 | 2 | 3 | 4;
  marker?: ReactNode;
  /**
   * Colours the bar and the frame of the result. The frame of a note stays medium whatever is
   * given here.
   */
  intensity?: SchaubildIntensity;
  tone?: SchaubildTone;
  weight?: SchaubildWeight;
  refersTo?: ReactNode;
  result?: keyof typeof SCHAUBILD_RESULTS;
  /**
   * Changes only the visible sign: a negative result shows (−) instead of −, while the spoken text
   * stays the same.
   */
  resultForm?: 'bare' | 'parenthesized';
  note?: ReactNode;
  /** The steps below this one. */
  children?: ReactNode;
};

/**
 * The widths depend on each other: the marker's w-10 plus gap-2 make the 12 of ms-12, which lines
 * up notes and substeps with the card's edge. The result, or the blank in its place, is w-10 as
 * well, hence me-12 on the note. Level has to be destructured before intensity and weight, as
 * their defaults read it: level 2 gives tint and regular.
 */
export function SchaubildStep({
  label,
  level = 1,
  marker,
  intensity = STEP_INTENSITY_BY_LEVEL[level],
  tone,
  weight = level === 1 ? 'bold' : 'regular',
  refersTo,
  result,
  resultForm = 'bare',
  note,
  className,
  children,
  ...props
}: SchaubildStepProps) {
  // Stays undefined without a tone, so that the shade variables come from an ancestor. An unknown
  // tone throws here.
  const shades = tone && shadesOf(tone);

  return (
    <li
      data-slot="schaubild-step"
      data-level={level}
      className={mergeClassNames('flex flex-col gap-2', className)}
      {...props}
    >
      <div className="flex gap-2">
        <span className={MARKER}>{marker}</span>
        <div className={mergeClassNames(CARD_SURFACE, 'flex min-w-0 grow')}>
          <Bar className={mergeClassNames(shades, FILLS[intensity])} />
          <div className="flex min-w-0 grow items-baseline gap-3 self-center px-3 py-2">
            <span className={mergeClassNames(diagramText({ weight }), 'min-w-0 grow')}>{label}</span>
            {refersTo && <SchaubildReference>{refersTo}</SchaubildReference>}
          </div>
        </div>
        {result ? (
          <span
            data-slot="schaubild-step-result"
            className={mergeClassNames(
              diagramText({ weight: 'bold' }),
              DASHED_OUTLINE,
              'flex w-10 shrink-0 items-center justify-center',
              shades,
              OUTLINES[intensity],
            )}
          >
            <span aria-hidden>{SCHAUBILD_RESULTS[result][resultForm]}</span>
            <span className="sr-only">{SCHAUBILD_RESULTS[result].spoken}</span>
          </span>
        ) : (
          <span aria-hidden className="hidden w-10 shrink-0 group-data-[results=true]/schema:block" />
        )}
      </div>
      {note && (
        <div
          data-slot="schaubild-step-note"
          className={mergeClassNames(
            diagramText(),
            DASHED_OUTLINE,
            'ms-12 px-3 py-2 text-foreground group-data-[results=true]/schema:me-12',
            shades,
            OUTLINES.medium,
          )}
        >
          {note}
        </div>
      )}
      {children && <ol className="ms-12 flex flex-col gap-2">{children}</ol>}
    </li>
  );
}

/** The outcomes of a step: two ways to write each, and how it is read out. */
export const SCHAUBILD_RESULTS = {
  positive: { bare: '+', parenthesized: '(+)', spoken: 'Ergebnis: positiv' },
  negative: { bare: '−', parenthesized: '(−)', spoken: 'Ergebnis: negativ' },
};

export const STEP_INTENSITY_BY_LEVEL = { 1: 'light', 2: 'tint', 3: 'tint', 4: 'tint' } as const;
