/*
 * Renders the examination scheme for robbery as nested steps, four levels deep, with no data or
 * logic of its own. Nesting gives the structure, and the level on each inner step repeats its
 * depth by hand, so the two have to be changed together.
 */
import { Schaubild, SchaubildSchema, SchaubildStep } from '../schaubild';

export const designWidth = 620;

export default function SchemaOfRobbery() {
  // Top steps leave the level out, and the inner ones state 2, 3 or 4. Each depth has its own kind
  // of marker: I, then 1, then a, then aa. Markers are literal text and start again under each
  // parent, so inserting a step means relabelling the siblings after it. The shade goes from
  // medium on the first level to light on the second.
  return (
    <Schaubild title="Wie lautet das Prüfungsschema von §&nbsp;249&nbsp;StGB?">
      <SchaubildSchema tone="apricot">
        <SchaubildStep marker="I" intensity="medium" label={<>Tatbestand, §&nbsp;249&nbsp;I&nbsp;StGB</>}>
          <SchaubildStep level={2} marker="1" intensity="light" weight="bold" label="Objektiver Tatbestand">
            <SchaubildStep level={3} marker="a" weight="bold" label="Fremde bewegliche Sache" />
            <SchaubildStep level={3} marker="b" weight="bold" label="Qualifiziertes Nötigungsmittel">
              <SchaubildStep level={4} marker="aa" weight="bold" label="Gewalt gegen eine Person oder" />
              <SchaubildStep
                level={4}
                marker="bb"
                weight="bold"
                label="Drohung mit gegenwärtiger Gefahr für Leib oder Leben"
              />
            </SchaubildStep>
            <SchaubildStep level={3} marker="c" weight="bold" label="Wegnahme" />
            <SchaubildStep
              level={3}
              marker="d"
              weight="bold"
              label="Finalzusammenhang zwischen Nötigungsmittel und Wegnahme"
            />
          </SchaubildStep>
          <SchaubildStep level={2} marker="2" intensity="light" weight="bold" label="Subjektiver Tatbestand">
            <SchaubildStep level={3} marker="a" weight="bold" label="Vorsatz" />
            <SchaubildStep level={3} marker="b" weight="bold" label="Absicht rechtswidriger Zueignung" />
          </SchaubildStep>
        </SchaubildStep>
        <SchaubildStep marker="II" intensity="medium" label="Rechtswidrigkeit" />
        <SchaubildStep marker="III" intensity="medium" label="Schuld" />
      </SchaubildSchema>
    </Schaubild>
  );
}
