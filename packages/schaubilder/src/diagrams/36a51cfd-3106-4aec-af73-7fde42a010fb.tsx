/*
 * Lays out a checklist for acquiring a mortgage from someone who does not hold it, read from top
 * to bottom. Steps that hold for both kinds of mortgage run across the full width, and what
 * differs stands between them in two columns, one for each kind. Colour tells the kinds apart:
 * apricot notes belong to the left column, slate ones to the right, and a Step carries both.
 */
import type { ReactNode } from 'react';

import { Schaubild, SchaubildHeaderBox, SchaubildResult, SchaubildText } from '../schaubild';

export const designWidth = 680;

/**
 * Both two-column grids use the same columns and gap, so that the note on § 1155 BGB lines up with
 * the right column further up. Its col-start-2 leaves the left side empty, because that
 * requirement concerns just the mortgage with a certificate. There, the two notes below "oder"
 * form one alternative together and therefore sit closer (gap-2) than the parts around them
 * (gap-3).
 */
export default function AcquiringMortgageFromNonHolder() {
  return (
    <Schaubild title="Wie lautet das Prüfungsschema für den Zweiterwerb einer Hypothek vom Nichtberechtigten?">
      <div className="flex flex-col gap-4">
        <Step>Einigung über die Abtretung der Forderung, §§&nbsp;398,&nbsp;1153&nbsp;BGB</Step>
        <div className="grid grid-cols-2 items-start gap-12">
          <div className="flex flex-col gap-3">
            <SchaubildText align="center" weight="bold">
              Buchhypothek
            </SchaubildText>
            <ApricotNote>
              Eintragung im Grundbuch
              <br />
              §§&nbsp;1154&nbsp;III,&nbsp;873&nbsp;I&nbsp;BGB
            </ApricotNote>
          </div>
          <div className="flex flex-col gap-3">
            <SchaubildText align="center" weight="bold">
              Briefhypothek
            </SchaubildText>
            <SlateNote>
              Schriftliche Abtretungs&shy;erklärung und Übergabe des Hypotheken&shy;briefs
              <br />
              §&nbsp;1154&nbsp;I&nbsp;1&nbsp;BGB
            </SlateNote>
            <SchaubildText align="center" weight="bold">
              oder
            </SchaubildText>
            <div className="flex flex-col gap-2">
              <SlateNote>
                Eintragung im Grundbuch
                <br />
                §&nbsp;1154&nbsp;II&nbsp;BGB
              </SlateNote>
              <SlateNote>
                und Übergabe des Hypotheken&shy;briefs
                <br />
                §&nbsp;1154&nbsp;I&nbsp;1&nbsp;BGB
              </SlateNote>
            </div>
          </div>
        </div>
        <Step>
          <em>Falls die Forderung fehlt: Überwindung nach §§&nbsp;1138,&nbsp;892&nbsp;BGB</em>
        </Step>
        <div className="grid grid-cols-2 items-start gap-12">
          <div className="col-start-2">
            <SlateNote>
              <em>
                Bei nicht eingetragenem Veräußerer:
                <br />
                Legitimation durch zusammenhängende Reihe öffentlich beglaubigter Abtretungs&shy;erklärungen
                <br />
                §&nbsp;1155&nbsp;S.&nbsp;1&nbsp;BGB
              </em>
            </SlateNote>
          </div>
        </div>
        <Step>Unrichtigkeit des Grundbuchs, §&nbsp;892&nbsp;I&nbsp;1&nbsp;BGB</Step>
        <Step>
          Kein Ausschluss durch Widerspruch oder Kenntnis, §&nbsp;892&nbsp;I&nbsp;1&nbsp;BGB,
          <br />
          bei der Briefhypothek auch nicht durch den Brief, §&nbsp;1140&nbsp;BGB
        </Step>
      </div>
    </Schaubild>
  );
}

/** Holds for both kinds of mortgage, so it wears the colours of both. */
function Step({ children }: { children: ReactNode }) {
  // The main colour repeats that of ApricotNote and the end bar that of SlateNote, so a change of
  // colour in either note has to be made here as well.
  return (
    <SchaubildHeaderBox
      tone="apricot"
      intensity="light"
      endBar={{ tone: 'slate', intensity: 'medium' }}
      align="center"
    >
      {children}
    </SchaubildHeaderBox>
  );
}

/**
 * Marks what applies to the left column, the mortgage entered in the register without a
 * certificate.
 */
function ApricotNote({ children }: { children: ReactNode }) {
  return (
    <SchaubildResult tone="apricot" intensity="light">
      {children}
    </SchaubildResult>
  );
}

/**
 * Marks what applies to the right column, including the later note that stands there alone.
 */
function SlateNote({ children }: { children: ReactNode }) {
  return (
    <SchaubildResult tone="slate" intensity="medium">
      {children}
    </SchaubildResult>
  );
}
