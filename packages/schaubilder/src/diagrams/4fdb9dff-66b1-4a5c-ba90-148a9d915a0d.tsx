/*
 * Sets out three requirements of agency as an ordered list, each with a numeral, a heading, an
 * explanation and a remark. Requirement gives the entries their common frame, and Note the common
 * form of the remark, which is passed in as the last of its children. The list element conveys the
 * order, while the visible numerals are plain text handed in by the caller.
 */
import type { ReactNode } from 'react';

import { Schaubild, SchaubildHeaderBox, SchaubildMarker, SchaubildResult } from '../schaubild';

export const designWidth = 660;

export default function RequirementsOfAgency() {
  return (
    <Schaubild title="Welche sind die wichtigsten Voraussetzungen der Stellvertretung und deren Bedeutung?">
      <ol className="flex flex-col gap-6">
        <Requirement marker="I" head="Eigene Willenserklärung">
          <p>
            Der Vertreter bildet selbst einen Willen und erklärt ihn. Das Gesetz spricht von einer
            Willenserklärung, <em>„die jemand […] abgibt“</em>, §&nbsp;164&nbsp;I&nbsp;1&nbsp;BGB.
          </p>
          <Note>
            Der Bote überbringt nur eine fremde Erklärung. Ob jemand Vertreter oder Bote ist, richtet sich
            danach, wie er gegenüber dem Empfänger auftritt.
          </Note>
        </Requirement>
        <Requirement marker="II" head="In fremdem Namen">
          <p>
            Der Geschäftspartner soll wissen, mit wem er es zu tun hat. Der Vertreter handelt deshalb
            erkennbar <em>„im Namen des Vertretenen“</em>, §&nbsp;164&nbsp;I&nbsp;1&nbsp;BGB. Es genügt, dass
            sich das aus den Umständen ergibt, §&nbsp;164&nbsp;I&nbsp;2&nbsp;BGB.
          </p>
          <Note>
            Ist nicht erkennbar, dass er für einen anderen handelt, wird er grundsätzlich selbst
            Vertragspartei. Ein Irrtum darüber berechtigt ihn nicht zur Anfechtung,
            §&nbsp;164&nbsp;II&nbsp;BGB.
          </Note>
        </Requirement>
        <Requirement marker="III" head="Mit Vertretungsmacht">
          <p>
            Der Vertreter bleibt <em>„innerhalb der ihm zustehenden Vertretungsmacht“</em>,
            §&nbsp;164&nbsp;I&nbsp;1&nbsp;BGB. Sie folgt aus dem Gesetz, aus der Stellung als Organ oder aus
            einer Vollmacht, §&nbsp;167&nbsp;I&nbsp;BGB.
          </p>
          <Note>
            Fehlt sie, ist ein Vertrag schwebend unwirksam, §&nbsp;177&nbsp;I&nbsp;BGB. Verweigert der
            Vertretene die Genehmigung, haftet der Vertreter nach Maßgabe des §&nbsp;179&nbsp;BGB.
          </Note>
        </Requirement>
      </ol>
    </Schaubild>
  );
}

/**
 * The numeral is not counted, so putting in or moving a requirement means renumbering the others
 * by hand. With flex the li is no longer displayed as a list item and shows no number of its own
 * beside the marker. The explanation is indented by ms-9 to stand clear of the marker above it,
 * and its own flex column sets the distance between the paragraphs.
 */
function Requirement({ head, marker, children }: { head: string; marker: string; children: ReactNode }) {
  return (
    <li className="flex flex-col gap-3">
      <div className="flex gap-3">
        <SchaubildMarker>{marker}</SchaubildMarker>
        <SchaubildHeaderBox tone="apricot" intensity="light" className="w-1/2">
          {head}
        </SchaubildHeaderBox>
      </div>
      <SchaubildResult
        tone="apricot"
        intensity="light"
        align="start"
        weight="regular"
        className="ms-9 flex flex-col gap-4"
      >
        {children}
      </SchaubildResult>
    </li>
  );
}

/**
 * Renders a paragraph of its own, so it has to stand beside the other paragraphs, not inside one,
 * and its children have to be inline content: HTML allows no paragraph within a paragraph.
 */
function Note({ children }: { children: ReactNode }) {
  return (
    <p>
      <strong>Merke:</strong>
      <br />
      <em>{children}</em>
    </p>
  );
}
