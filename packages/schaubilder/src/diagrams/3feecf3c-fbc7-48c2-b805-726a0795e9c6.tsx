/*
 * Compares two legal roles in a grid of five columns: one role on the left, the other on the right
 * and the criterion between them. The elements are written in reading order, criterion first and
 * then both sides, while grid classes put them in their places. As a listener can't see the
 * columns, each cell begins with the hidden name of its side. The last row is written out by hand
 * because its cells hold whole lists.
 */
import type { ReactNode } from 'react';

import { Schaubild, SchaubildBox, SchaubildHeaderBox, SchaubildText } from '../schaubild';

export const designWidth = 620;

/**
 * Rows start at 2 because the two headings, which name no row, fill the first one.
 */
type Row = 2 | 3 | 4;
/**
 * The class names are written out in full since Tailwind finds classes by searching the source
 * text; one put together as `row-start-${row}` would not be found there. A new row needs an entry
 * here and in Row.
 */
const ROWS = { 2: 'row-start-2', 3: 'row-start-3', 4: 'row-start-4' };

export default function IntermediaryPossessorAndServant() {
  return (
    <Schaubild title="Wie werden der Besitzmittler (§&nbsp;868&nbsp;BGB) und der Besitzdiener (§&nbsp;855&nbsp;BGB) voneinander abgegrenzt?">
      <div className="grid grid-cols-5 gap-x-4 gap-y-8">
        <SchaubildHeaderBox tone="slate" intensity="medium" align="center" className="col-span-2 col-start-1">
          Besitzmittler
          <br />
          §&nbsp;868&nbsp;BGB
        </SchaubildHeaderBox>
        <SchaubildHeaderBox
          tone="apricot"
          intensity="light"
          align="center"
          className="col-span-2 col-start-4"
        >
          Besitzdiener
          <br />
          §&nbsp;855&nbsp;BGB
        </SchaubildHeaderBox>

        <Criterion row={2}>Selbst Besitzer</Criterion>
        <SideCell column="mittler" row={2}>
          (+)
        </SideCell>
        <SideCell column="diener" row={2}>
          (−)
        </SideCell>

        <Criterion row={3}>An Weisungen gebunden</Criterion>
        <SideCell column="mittler" row={3}>
          (−)
        </SideCell>
        <SideCell column="diener" row={3}>
          (+)
        </SideCell>

        <Criterion row={4}>Besitz&shy;mittlungs&shy;verhältnis</Criterion>
        <SchaubildBox
          tone="slate"
          intensity="medium"
          weight="bold"
          className="col-span-2 col-start-1 row-start-4 content-start"
        >
          <span className="sr-only">Besitzmittler: </span>
          (+) Auf Zeit zum Besitz berechtigt oder verpflichtet
          <br />
          <br />
          <em className="block text-start">zum Beispiel</em>
          <ul className="list-disc pl-5 text-start italic">
            <li>Mieter</li>
            <li>Pächter</li>
            <li>Verwahrer</li>
          </ul>
        </SchaubildBox>
        <SchaubildBox
          tone="apricot"
          intensity="light"
          contrast="fixed"
          weight="bold"
          className="col-span-2 col-start-4 row-start-4 content-start"
        >
          <span className="sr-only">Besitzdiener: </span>
          (−) Übt die tatsächliche Gewalt nur für einen anderen aus
          <br />
          <br />
          <em className="block text-start">zum Beispiel</em>
          <ul className="list-disc pl-5 text-start italic">
            <li>Ladenangestellter</li>
            <li>Haushaltshilfe</li>
          </ul>
        </SchaubildBox>
      </div>
    </Schaubild>
  );
}

/**
 * Always stands in the middle column, centred in height against the cells beside it, and has to be
 * given the same row as they are.
 */
function Criterion({ row, children }: { row: Row; children: ReactNode }) {
  return (
    <SchaubildText align="center" weight="bold" className={`col-start-3 self-center ${ROWS[row]}`}>
      {children}
    </SchaubildText>
  );
}

/**
 * A small box for a plain (+) or (−). It spans the two columns of its side but keeps its own
 * width, so it sits centred below the heading.
 */
function SideCell({
  column,
  row,
  children,
}: {
  column: 'mittler' | 'diener';
  row: Row;
  children: ReactNode;
}) {
  const isMittler = column === 'mittler';

  // For "mittler" in row 2 the classes end in "col-start-1 row-start-2", for "diener" in
  // "col-start-4 row-start-2". The colours follow the headings, so both have to change together.
  return (
    <SchaubildBox
      tone={isMittler ? 'slate' : 'apricot'}
      intensity={isMittler ? 'medium' : 'light'}
      contrast="fixed"
      weight="bold"
      className={`col-span-2 h-16 w-20 justify-self-center ${isMittler ? 'col-start-1' : 'col-start-4'} ${ROWS[row]}`}
    >
      <span className="sr-only">{isMittler ? 'Besitzmittler' : 'Besitzdiener'}: </span>
      {children}
    </SchaubildBox>
  );
}
