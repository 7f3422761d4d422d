/*
 * Draws two cases of § 123 II BGB one above the other, each as a box with the statute and its
 * condition next to a canvas of people, boxes and arrows. The scene common to both comes from two
 * functions that take a colour and a top offset, so the cases differ only in colour, height and
 * the additional beneficiary part of the second. Connectors find their ends through item ids, so
 * the two functions have to be called within the same canvas: one draws an arrow to a person that
 * the other places. Positions are fixed pixel numbers that depend on one another.
 */
import type { ReactNode } from 'react';

import {
  Schaubild,
  SchaubildBox,
  SchaubildCanvas,
  SchaubildCanvasConnector,
  SchaubildCanvasItem,
  SchaubildHeaderBox,
  SchaubildPerson,
} from '../schaubild';

/**
 * The sum of one row: the condition box of w-28 (112 px), a gap-4 (16 px) and the canvas of 496 px
 * give 624. Change one of these and this number has to follow.
 */
export const designWidth = 624;

/**
 * The const assertion keeps 'slate' and 'medium' as literal types instead of string, which makes
 * Colour below a union of exactly two pairs.
 */
const DIRECT = { tone: 'slate', intensity: 'medium' } as const;
const FOR_OTHERS = { tone: 'apricot', intensity: 'light' } as const;
/**
 * Lets the scene functions take one of the two pairs and spread it into boxes and connectors, so
 * tone and intensity cannot be mixed between the cases.
 */
type Colour = typeof DIRECT | typeof FOR_OTHERS;

/**
 * Right edge of the widest row: the recipient stands at x 384 and is 112 wide, which makes 496.
 * Both canvases use it, so the two cases line up.
 */
const CANVAS_WIDTH = 496;

/** Where lines meet a person: as high as the middle of the boxes beside it. */
const SHOULDER = 111 / 158;

/**
 * The canvas heights follow from the offsets passed to deceit, whose person is 158 high: 194 + 158
 * = 352 in the first case and 345 + 158 = 503 in the second. There the beneficiary takes y 0 to
 * 158, so the contract starts at 162 to clear it. Moving an offset means changing the height too.
 */
export default function AvoidanceForDeceitByThirdParty() {
  return (
    <Schaubild title="Wie unterscheiden sich die Anfechtungskonstellationen in §&nbsp;123&nbsp;II&nbsp;BGB?">
      <div className="flex gap-4">
        <SchaubildBox {...DIRECT} align="start" weight="bold" className="w-28 px-2.5">
          §&nbsp;123&nbsp;II&nbsp;1&nbsp;BGB
          <Condition>Anfechtbar, wenn der Empfänger die Täuschung kannte oder kennen musste</Condition>
        </SchaubildBox>
        <SchaubildCanvas width={CANVAS_WIDTH} height={352}>
          {contract(DIRECT, 0)}
          {deceit(DIRECT, 194)}
        </SchaubildCanvas>
      </div>
      <div className="flex gap-4">
        <SchaubildBox {...FOR_OTHERS} contrast="fixed" align="start" weight="bold" className="w-28 px-2.5">
          §&nbsp;123&nbsp;II&nbsp;2&nbsp;BGB
          <Condition>
            Dem Rechts&shy;erwerber gegen&shy;über anfechtbar, wenn er selbst die Täuschung kannte oder kennen
            musste
          </Condition>
        </SchaubildBox>
        <SchaubildCanvas width={CANVAS_WIDTH} height={503}>
          {contract(FOR_OTHERS, 162)}
          <SchaubildCanvasConnector
            from={{ id: 'anfechtender', side: 'top' }}
            to={{ id: 'leistung', side: 'left' }}
            route="vh"
            direction="none"
            {...FOR_OTHERS}
            relation="Linie ohne Pfeilspitze vom Anfechtenden zur Leistung an Dritte."
          />
          <SchaubildCanvasItem id="leistung" x={128} y={79} width={160} height={64}>
            <SchaubildHeaderBox {...FOR_OTHERS} align="center">
              Leistung an Dritte
              <br />
              §&nbsp;328&nbsp;I&nbsp;BGB
            </SchaubildHeaderBox>
          </SchaubildCanvasItem>
          <SchaubildCanvasConnector
            from={{ id: 'leistung', side: 'right' }}
            to={{ id: 'rechtserwerber', side: 'left', at: SHOULDER }}
            {...FOR_OTHERS}
            relation="Pfeil von der Leistung an Dritte zum Rechtserwerber."
          />
          <SchaubildCanvasItem id="rechtserwerber" x={336} y={0} width={112} height={158}>
            <SchaubildPerson label="Rechts&shy;erwerber" />
          </SchaubildCanvasItem>
          {deceit(FOR_OTHERS, 345)}
        </SchaubildCanvas>
      </div>
    </Schaubild>
  );
}

/** Whose knowledge decides: the one thing in which the two cases differ. */
function Condition({ children }: { children: ReactNode }) {
  // An em is italic by default and font-normal undoes the bold of the surrounding box, while block
  // puts the condition on a line of its own beneath the statute.
  return <em className="mt-2 block font-normal">{children}</em>;
}

// Both cases show the same people. These are no components, as the canvas has to see what they place on it.
const contract = (colour: Colour, top: number) => (
  <>
    <SchaubildCanvasItem id="anfechtender" x={0} y={top} width={112} height={158}>
      <SchaubildPerson label="Anfechten&shy;der" />
    </SchaubildCanvasItem>
    <SchaubildCanvasItem id="empfaenger" x={384} y={top} width={112} height={158}>
      <SchaubildPerson label="Erklärungs&shy;empfänger" />
    </SchaubildCanvasItem>
    <SchaubildCanvasItem id="beziehung" x={160} y={top + 79} width={176} height={64}>
      <SchaubildHeaderBox {...colour} align="center">
        Rechtsverhältnis
      </SchaubildHeaderBox>
    </SchaubildCanvasItem>
    <SchaubildCanvasConnector
      from={{ id: 'beziehung', side: 'left' }}
      to={{ id: 'anfechtender', side: 'right', at: SHOULDER }}
      {...colour}
      relation="Pfeil vom Rechtsverhältnis zum Anfechtenden."
    />
    <SchaubildCanvasConnector
      from={{ id: 'beziehung', side: 'right' }}
      to={{ id: 'empfaenger', side: 'left', at: SHOULDER }}
      {...colour}
      relation="Pfeil vom Rechtsverhältnis zum Erklärungsempfänger."
    />
  </>
);

/**
 * Has to share a canvas with contract, since its last connector ends at 'anfechtender', which is
 * placed there. The deceit box is centred at top + 89 + 22 = top + 111, the same height as
 * SHOULDER on the third party, so the line between them runs level. From the left edge of the box
 * at x 88 the arrow goes on to x 56, the middle of the person, and then turns up to the bottom
 * edge.
 */
const deceit = (colour: Colour, top: number) => (
  <>
    <SchaubildCanvasItem id="dritter" x={264} y={top} width={112} height={158}>
      <SchaubildPerson label="Dritter" />
    </SchaubildCanvasItem>
    <SchaubildCanvasConnector
      from={{ id: 'dritter', side: 'left', at: SHOULDER }}
      to={{ id: 'taeuschung', side: 'right' }}
      direction="none"
      {...colour}
      relation="Linie ohne Pfeilspitze vom Dritten zur Täuschung."
    />
    <SchaubildCanvasItem id="taeuschung" x={88} y={top + 89} width={120} height={44}>
      <SchaubildHeaderBox {...colour} align="center">
        Täuschung
      </SchaubildHeaderBox>
    </SchaubildCanvasItem>
    <SchaubildCanvasConnector
      from={{ id: 'taeuschung', side: 'left' }}
      to={{ id: 'anfechtender', side: 'bottom' }}
      route="hv"
      {...colour}
      relation="Pfeil von der Täuschung zum Anfechtenden."
    />
  </>
);
