/*
 * Renders the functions of the commercial register as rows, each leading from a name through an
 * arrow to its explanation. Text and colours come from the list at the end, and the component lays
 * the rows out on one grid so that names, arrows and explanations line up.
 */
import type { ReactNode } from 'react';

import {
  Schaubild,
  SchaubildBox,
  SchaubildConnector,
  SchaubildHeaderBox,
  type SchaubildIntensity,
  type SchaubildTone,
} from '../schaubild';

export const designWidth = 576;

export default function FunctionsOfCommercialRegister() {
  // Each row spans the twelve columns and passes them on as a subgrid, shared out as 4 for the
  // name, 2 for the arrow and 6 for the explanation. The arrow does not take the intensity 'tint'
  // but falls back to 'light', which concerns the carmine row; other values go through unchanged.
  return (
    <Schaubild title="Welche rechtlichen Funktionen erfüllt das Handelsregister?">
      <div className="grid grid-cols-12 gap-y-6">
        {FUNCTIONS.map(({ definition, intensity, name, tone }) => (
          <div key={tone} className="col-span-12 grid grid-cols-subgrid items-center">
            <SchaubildHeaderBox tone={tone} intensity={intensity} className="col-span-4">
              {name}
            </SchaubildHeaderBox>
            <SchaubildConnector
              direction="right"
              tone={tone}
              intensity={intensity === 'tint' ? 'light' : intensity}
              relation="Pfeil zur Erklärung:"
              className="col-span-2 self-stretch"
            />
            <SchaubildBox
              tone={tone}
              intensity={intensity}
              contrast="fixed"
              align="start"
              weight="bold"
              className="col-span-6"
            >
              {definition}
            </SchaubildBox>
          </div>
        ))}
      </div>
    </Schaubild>
  );
}

type RegisterFunction = {
  definition: ReactNode;
  intensity: SchaubildIntensity;
  name: ReactNode;
  /**
   * Also the React key of the row, so no two functions may share a tone.
   */
  tone: SchaubildTone;
};

/**
 * Rows appear in this order. Names are nodes rather than strings so that the first part of the
 * compound can be emphasised.
 */
const FUNCTIONS: RegisterFunction[] = [
  {
    definition: <>Jeder kann die eingetragenen Tatsachen einsehen, §&nbsp;9&nbsp;I&nbsp;HGB.</>,
    intensity: 'light',
    name: (
      <>
        <em>Publizitäts</em>funktion
      </>
    ),
    tone: 'apricot',
  },
  {
    definition: <>Wer auf das Register vertraut, wird grundsätzlich geschützt, §&nbsp;15&nbsp;HGB.</>,
    intensity: 'light',
    name: (
      <>
        <em>Schutz</em>funktion
      </>
    ),
    tone: 'slate',
  },
  {
    definition: <>Ein amtlicher Ausdruck belegt, was eingetragen ist, §&nbsp;9&nbsp;IV&nbsp;HGB.</>,
    intensity: 'light',
    name: (
      <>
        <em>Beweis</em>funktion
      </>
    ),
    tone: 'cobalt',
  },
  {
    definition: <>Das Registergericht prüft jede Anmeldung, bevor es einträgt.</>,
    intensity: 'tint',
    name: (
      <>
        <em>Kontroll</em>funktion
      </>
    ),
    tone: 'carmine',
  },
];
