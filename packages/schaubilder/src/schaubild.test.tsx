/*
 * Checks the diagram kit by what comes out of it: the text a screen reader would meet, the classes
 * chosen for colours, and the errors thrown for impossible input. Reading cases go through
 * readingOf, which drops whatever is aria-hidden and joins the remaining text nodes with a bar.
 * Failure cases render directly, since the error itself is the result.
 */
import { render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { describe, expect, test, vi } from 'vitest';

import { contrastTextFor, lineColorFor } from './kit/tones';
import { readingOf } from './readingOf';
import {
  SchaubildBox,
  SchaubildBranch,
  SchaubildCanvas,
  SchaubildCanvasConnector,
  SchaubildCanvasItem,
  SchaubildConnector,
  SchaubildHeaderBox,
  SchaubildHub,
  SchaubildPerson,
  SchaubildSchema,
  SchaubildStep,
  SchaubildTimeline,
  SchaubildTimelineMarker,
  SchaubildTimelinePoint,
  SchaubildTimelineSpan,
} from './schaubild';

// Each row holds a name, a function that builds the diagram and the expected reading. Some rows
// pin down limits: the gathering hub expects only 1 and 3 from its top, so the null uses up a
// place and the 4 drops out. The timeline expects its stray text and the empty label to be
// missing, but other labels to be read even when labels is "none".
test.each<[string, () => ReactNode, string]>([
  ['a connector alone', () => <SchaubildConnector />, 'führt zu'],
  ['a connector with a label', () => <SchaubildConnector direction="right" label="ja" />, 'ja | führt zu'],
  ['a silent connector', () => <SchaubildConnector relation="" />, ''],
  [
    'a reference',
    () => (
      <SchaubildHeaderBox tone="pine" intensity="deep" refersTo="§ 142 I BGB">
        Anfechtung
      </SchaubildHeaderBox>
    ),
    'Anfechtung | siehe | § 142 I BGB',
  ],
  [
    'a step with everything',
    () => (
      <SchaubildSchema>
        <SchaubildStep marker="I" label="Angebot" refersTo="§ 145 BGB" result="negative" note="Notiz">
          <SchaubildStep label="Bindung" />
        </SchaubildStep>
      </SchaubildSchema>
    ),
    'I | Angebot | siehe | § 145 BGB | Ergebnis: negativ | Notiz | Bindung',
  ],
  [
    'a branch, whose relation follows labels only',
    () => (
      <SchaubildBranch parent="Frage" labels={['ja']}>
        {['A', null, 'B']}
      </SchaubildBranch>
    ),
    'Frage | ja | führt zu | A | B',
  ],
  [
    'a hub that gathers',
    () => <SchaubildHub center="Mitte" top={['1', null, '3', '4']} bottom={['5']} />,
    '1 | 3 | 5 | führen zu | Mitte',
  ],
  [
    'a hub that spreads, with four rows at most',
    () => <SchaubildHub flow="out" center="Mitte" heads={['L', 'R']} start={['1', '2', '3', '4', '5']} />,
    'Mitte | umfasst | L | R | 1 | 2 | 3 | 4',
  ],
  [
    'a timeline in the order of its children',
    () => (
      <SchaubildTimeline labels="none">
        <SchaubildTimelinePoint label="Vertrag" />
        <SchaubildTimelineSpan from={0} to={1} side="above">
          Schwebezeit
        </SchaubildTimelineSpan>
        verloren
        <SchaubildTimelineMarker at={0.5} label="Widerruf" />
        <SchaubildTimelinePoint label="" />
      </SchaubildTimeline>
    ),
    'Vertrag | Schwebezeit | Widerruf',
  ],
  [
    'a canvas in the order of its children, with lines to items that come later',
    () => (
      <SchaubildCanvas width={300} height={100}>
        <SchaubildCanvasConnector from="a" to="b" relation="Pfeil von A nach B" label="Kauf" />
        <>
          <SchaubildCanvasItem id="a" x={0} y={0} width={50} height={50}>
            <SchaubildPerson label="A" />
          </SchaubildCanvasItem>
        </>
        <SchaubildCanvasItem id="b" x={200} y={0} width={50} height={50}>
          B
        </SchaubildCanvasItem>
      </SchaubildCanvas>
    ),
    'Pfeil von A nach B | Kauf | Person: | A | B',
  ],
])('%s is read in order', (_piece, diagram, reading) => {
  // The comparison is exact, so a text split over two nodes breaks a case just as a wrong order
  // does. A diagram with nothing to read gives an empty string.
  expect(readingOf(diagram())).toBe(reading);
});

test('text keeps its contrast to the ground', () => {
  // One row for each intensity, with slate in the theme contrast beside mustard in the fixed one.
  // They first part at medium, where slate takes inverse text but mustard takes the dark one.
  const texts = (['deep', 'medium', 'light', 'tint'] as const).map((intensity) => [
    contrastTextFor('slate', intensity),
    contrastTextFor('mustard', intensity, 'fixed'),
  ]);
  expect(texts).toEqual([
    ['text-inverse', 'text-inverse'],
    ['text-inverse', 'text-schaubild-foreground'],
    ['text-foreground', 'text-schaubild-foreground'],
    ['text-foreground', 'text-schaubild-foreground'],
  ]);
});

describe('a diagram that cannot be right fails, so that its picture can take its place', () => {
  // Rows with a directive pass what the types forbid, to show that it also fails at run time. The
  // directive itself becomes a type error once the types allow that input.
  test.each<[string, () => ReactNode, string]>([
    // @ts-expect-error no tone of diagrams
    ['a foreign tone', () => <SchaubildBox tone="scarlet" intensity="deep" />, 'No diagram tone "scarlet"'],
    [
      'a foreign tone that would not even show',
      () => (
        <SchaubildTimeline>
          {/* @ts-expect-error no tone of diagrams */}
          <SchaubildTimelineSpan from={0} to={1} tone="neutral" />
        </SchaubildTimeline>
      ),
      'No diagram tone "neutral"',
    ],
    // @ts-expect-error a box needs one
    ['no tone', () => <SchaubildHeaderBox intensity="deep" />, 'No diagram tone "undefined"'],
    [
      'two items of one name',
      () => (
        <SchaubildCanvas width={9} height={9}>
          <SchaubildCanvasItem id="a" x={0} y={0} />
          <SchaubildCanvasItem id="a" x={0} y={0} />
        </SchaubildCanvas>
      ),
      'SchaubildCanvas: two items with id "a"',
    ],
    [
      'a line to an item without a size',
      () => (
        <SchaubildCanvas width={9} height={9}>
          <SchaubildCanvasItem id="a" x={0} y={0} width={5} />
          <SchaubildCanvasConnector from={{ x: 0, y: 0 }} to="a" />
        </SchaubildCanvas>
      ),
      'SchaubildCanvasConnector: no item with id "a" and a width and height',
    ],
  ])('%s', (_fault, diagram, message) => {
    // React logs errors thrown while rendering, which would clutter the output of a passing test.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    // The render has to run inside the arrow function, or its error would escape before expect
    // could catch it. A string given to toThrow only needs to be contained in the message.
    expect(() => render(diagram())).toThrow(message);
  });

  // Unlike a tone, an intensity isn't checked: "pale" finds no entry in LINES and falls back to an
  // empty string. That leaves a space behind the tone's class, hence the trim.
  test('a foreign intensity only leaves the piece without its colour', () => {
    // @ts-expect-error no shade
    expect(lineColorFor('slate', 'pale').trim()).toBe('schaubild-slate');
  });
});
