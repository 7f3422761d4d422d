import type { ReactNode } from 'react';

import { Schaubild, SchaubildBand, SchaubildSchema, SchaubildStep } from '../schaubild';

export const designWidth = 616;

export default function SchemaOfActionForAdministrativeAct() {
  // Each band and its scheme share a flex column, which keeps the heading closer to its own steps
  // than a common list would show. Steps of the second block state the intensity 'medium' one by
  // one, matching their band; a step added there needs it too, while those of the first block set
  // none. Markers are literal text, so inserting a step means renumbering the ones after it.
  return (
    <Schaubild title="Wie lautet das grundlegende Prüfungsschema der Verpflichtungsklage?">
      <div className="flex flex-col gap-3">
        <SchaubildBand tone="apricot" intensity="light" className="text-schaubild-foreground">
          Zulässigkeit
        </SchaubildBand>
        <SchaubildSchema tone="apricot">
          <SchaubildStep
            marker="I"
            label={<>Eröffnung des Verwaltungsrechtswegs, §&nbsp;40&nbsp;I&nbsp;1&nbsp;VwGO</>}
          />
          <SchaubildStep
            marker="II"
            label={
              <>
                Statthafte Klageart{' '}
                <em>(Verpflichtungsklage, §&nbsp;42&nbsp;I&nbsp;Alt.&nbsp;2&nbsp;VwGO)</em>
              </>
            }
          />
          <SchaubildStep
            marker="III"
            label={
              <>
                Besondere Voraussetzungen <em>(der Verpflichtungsklage)</em>
              </>
            }
          >
            <Requirement marker="1">Klagebefugnis, §&nbsp;42&nbsp;II&nbsp;VwGO</Requirement>
            <Requirement marker="2">
              Vorverfahren, soweit erforderlich, §§&nbsp;68&nbsp;ff.&nbsp;VwGO
            </Requirement>
            <Requirement marker="3">Klagefrist, §&nbsp;74&nbsp;II&nbsp;VwGO</Requirement>
            <Requirement marker="4">Richtiger Klagegegner, §&nbsp;78&nbsp;VwGO</Requirement>
          </SchaubildStep>
          <SchaubildStep marker="IV" label="Allgemeine Voraussetzungen">
            <Requirement marker="1">
              Beteiligten- und Prozessfähigkeit, §§&nbsp;61,&nbsp;62&nbsp;VwGO
            </Requirement>
            <Requirement marker="2">Zuständigkeit des Gerichts, §§&nbsp;45,&nbsp;52&nbsp;VwGO</Requirement>
            <Requirement marker="3">Allgemeines Rechtsschutzbedürfnis</Requirement>
          </SchaubildStep>
        </SchaubildSchema>
      </div>
      <div className="flex flex-col gap-3">
        <SchaubildBand tone="slate" intensity="medium">
          Begründetheit <em>(§&nbsp;113&nbsp;V&nbsp;VwGO)</em>
        </SchaubildBand>
        <SchaubildSchema tone="slate">
          <SchaubildStep marker="I" intensity="medium" label="Anspruchsgrundlage" />
          <SchaubildStep
            marker="II"
            intensity="medium"
            label={
              <>
                <em>Formelle</em> Anspruchsvoraussetzungen
              </>
            }
          />
          <SchaubildStep
            marker="III"
            intensity="medium"
            label={
              <>
                <em>Materielle</em> Anspruchsvoraussetzungen
              </>
            }
          />
          <SchaubildStep
            marker="IV"
            intensity="medium"
            label="Rechtsfolge: gebundene Entscheidung oder Ermessen"
          />
        </SchaubildSchema>
      </div>
    </Schaubild>
  );
}

/**
 * A sub-point directly below a top step, hence level 2. It sets neither tone nor intensity, so
 * colour is not decided here. The children become the label and may be any node, not just a
 * string, which leaves room for emphasis inside a requirement.
 */
function Requirement({ marker, children }: { marker: string; children: ReactNode }) {
  return <SchaubildStep level={2} marker={marker} weight="bold" label={children} />;
}
