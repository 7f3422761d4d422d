/*
 * Draws three kinds of tort liability side by side, with a special case across the full width
 * below them. The outer grid owns the columns and rows, and each Column borrows three of those
 * rows for its heading, its middle part and its statutes. The colour of a column runs through all
 * its parts, from a stronger heading to a lighter middle. Soft hyphens mark where long words may
 * break, and no-break spaces hold citations together.
 */
import type { ReactNode } from 'react';

import { Schaubild, SchaubildBox, SchaubildBranch, SchaubildHeaderBox, SchaubildResult } from '../schaubild';

export const designWidth = 660;

/**
 * The three columns differ in their middle part: the first branches into two boxes, the second
 * into one, and the third has a plain box, since nothing about fault is left to prove or rebut
 * there. Whatever the middle is, it has to stay a single child of its Column, or the statutes
 * below it slip out of their row. The special case stands outside the grid because it belongs to
 * none of the columns.
 */
export default function KindsOfTortLiability() {
  return (
    <Schaubild title="Wie unterscheiden sich die verschiedenen Arten der Haftung im Deliktsrecht?">
      <div className="flex flex-col gap-4">
        <div className="grid grid-cols-3 gap-x-5 gap-y-6">
          <Column>
            <SchaubildHeaderBox tone="slate" intensity="medium">
              Verschuldens&shy;haftung
            </SchaubildHeaderBox>
            <SchaubildBranch
              tone="slate"
              intensity="medium"
              arrows
              className="self-start"
              parent={
                <SchaubildBox tone="slate" intensity="light" contrast="fixed" weight="bold">
                  Der Geschädigte muss das Ver&shy;schulden beweisen
                </SchaubildBox>
              }
            >
              <SchaubildBox tone="slate" intensity="light" contrast="fixed">
                <em>Vorsatz</em>
              </SchaubildBox>
              <SchaubildBox tone="slate" intensity="light" contrast="fixed">
                <em>Fahr&shy;lässigkeit</em>, §&nbsp;276&nbsp;II&nbsp;BGB
              </SchaubildBox>
            </SchaubildBranch>
            <SchaubildResult tone="slate" intensity="medium" align="start">
              §§&nbsp;823&nbsp;I,&nbsp;II,&nbsp;826&nbsp;BGB
            </SchaubildResult>
          </Column>
          <Column>
            <SchaubildHeaderBox tone="apricot" intensity="light">
              Haftung für ver&shy;mutetes Verschulden
            </SchaubildHeaderBox>
            <SchaubildBranch
              tone="apricot"
              intensity="light"
              arrows
              className="self-start"
              parent={
                <SchaubildBox tone="apricot" intensity="tint" contrast="fixed" weight="bold">
                  Das Ver&shy;schulden wird vermutet
                </SchaubildBox>
              }
            >
              <SchaubildBox tone="apricot" intensity="tint" contrast="fixed">
                Widerlegbar durch <em>Exkul&shy;pation</em>
              </SchaubildBox>
            </SchaubildBranch>
            <SchaubildResult tone="apricot" intensity="light" align="start">
              §§&nbsp;831,&nbsp;832,&nbsp;833&nbsp;S.&nbsp;2&nbsp;BGB
              <br />
              §&nbsp;836&nbsp;BGB, §&nbsp;18&nbsp;I&nbsp;StVG
            </SchaubildResult>
          </Column>
          <Column>
            <SchaubildHeaderBox tone="carmine" intensity="light">
              Gefährdungs&shy;haftung
            </SchaubildHeaderBox>
            <SchaubildBox
              tone="carmine"
              intensity="tint"
              contrast="fixed"
              weight="bold"
              className="min-h-24 self-start"
            >
              Die Haftung hängt nicht von einem Ver&shy;schulden ab
            </SchaubildBox>
            <SchaubildResult tone="carmine" intensity="light" align="start">
              §&nbsp;833&nbsp;S.&nbsp;1&nbsp;BGB, §&nbsp;7&nbsp;I&nbsp;StVG
              <br />
              §&nbsp;1&nbsp;ProdHaftG
            </SchaubildResult>
          </Column>
        </div>
        <SchaubildResult tone="carmine" intensity="deep">
          Sonderfall: <em>Aufopferungs&shy;haftung</em>, §&nbsp;904&nbsp;S.&nbsp;2&nbsp;BGB
        </SchaubildResult>
      </div>
    </Schaubild>
  );
}

/** Shares the rows of its neighbours, so that heading, middle and statutes line up. */
function Column({ children }: { children: ReactNode }) {
  // A subgrid has no rows beyond those it spans, so row-span-3 has to match the number of
  // children: a fourth child would get no row of its own. The gap between the rows comes from the
  // outer grid's gap-y-6, as none is set here.
  return <div className="row-span-3 grid grid-rows-subgrid">{children}</div>;
}
