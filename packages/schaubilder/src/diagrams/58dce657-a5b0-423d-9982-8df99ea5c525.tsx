/*
 * Draws the parties to a construction contract as figures on a canvas with fixed coordinates, and
 * the contracts between them as boxes. Connectors refer to the items by id and run from a contract
 * to each of its two parties. Solid apricot lines stand for contracts, dashed carmine ones without
 * arrowheads for the missing contract. Each connector also puts its meaning into words through its
 * relation.
 */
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
 * Equals the width of the canvas, whose rightmost item ends exactly there: 374 + 178 = 552.
 */
export const designWidth = 552;

/**
 * Without "as const" the values would widen to string and no longer fit props that accept just
 * certain names.
 */
const CONTRACT = { tone: 'apricot', intensity: 'light' } as const;
const NO_CONTRACT = { tone: 'carmine', intensity: 'deep' } as const;

/**
 * The values of "at" are fractions of a side, chosen to keep the lines straight. The box
 * "bauvertrag" has its middle at 392 + 80 / 2 = 432, and 0.8 down the side of "besteller" is 304 +
 * 0.8 × 160 = 432 as well; "general" starts 2 higher and so needs 0.8125. Upright lines meet in
 * the same way: "werkvertrag" and "general" both have their middle at x = 463. Whoever moves or
 * resizes an item has to work out the fractions of its connectors again, and a changed id has to
 * be changed in them too.
 */
export default function PartiesOfConstructionContract() {
  return (
    <Schaubild title="Konstellation: Bauvertrag">
      <SchaubildCanvas width={552} height={480}>
        <SchaubildCanvasItem id="besteller" x={30} y={304} width={112} height={160}>
          <SchaubildPerson label="Besteller" />
        </SchaubildCanvasItem>
        <SchaubildCanvasItem id="general" x={407} y={302} width={112} height={160}>
          <SchaubildPerson label="General&shy;unternehmer" />
        </SchaubildCanvasItem>
        <SchaubildCanvasItem id="bauvertrag" x={176} y={392} width={196} height={80}>
          <SchaubildHeaderBox {...CONTRACT} align="center">
            Bauvertrag
            <br />
            §§&nbsp;631&nbsp;ff.,&nbsp;650a&nbsp;ff.&nbsp;BGB
          </SchaubildHeaderBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'bauvertrag', side: 'left' }}
          to={{ id: 'besteller', side: 'right', at: 0.8 }}
          {...CONTRACT}
          relation="Pfeil vom Bauvertrag zum Besteller."
        />
        <SchaubildCanvasConnector
          from={{ id: 'bauvertrag', side: 'right' }}
          to={{ id: 'general', side: 'left', at: 0.8125 }}
          {...CONTRACT}
          relation="Pfeil vom Bauvertrag zum Generalunternehmer."
        />
        <SchaubildCanvasItem id="sub" x={220} y={0} width={112} height={160}>
          <SchaubildPerson label="Sub&shy;unternehmer" />
        </SchaubildCanvasItem>
        <SchaubildCanvasItem id="werkvertrag" x={374} y={87} width={178} height={74}>
          <SchaubildHeaderBox {...CONTRACT} align="center">
            Werkvertrag
            <br />
            §§&nbsp;631&nbsp;ff.&nbsp;BGB
          </SchaubildHeaderBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'werkvertrag', side: 'left' }}
          to={{ id: 'sub', side: 'right', at: 0.775 }}
          {...CONTRACT}
          relation="Pfeil vom Werkvertrag zum Subunternehmer."
        />
        <SchaubildCanvasConnector
          from={{ id: 'werkvertrag', side: 'bottom', at: 0.5 }}
          to={{ id: 'general', side: 'top' }}
          {...CONTRACT}
          relation="Pfeil vom Werkvertrag zum Generalunternehmer."
        />
        <SchaubildCanvasItem id="hinweis" x={0} y={71} width={172} height={104}>
          <SchaubildBox {...NO_CONTRACT} weight="bold">
            <em>Zwischen Besteller und Sub&shy;unternehmer besteht kein Vertrag!</em>
          </SchaubildBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'hinweis', side: 'right', at: 0.51 }}
          to={{ id: 'sub', side: 'left', at: 0.775 }}
          dashed
          direction="none"
          {...NO_CONTRACT}
          relation="Gestrichelte Linie vom Hinweis zum Subunternehmer."
        />
        <SchaubildCanvasConnector
          from={{ id: 'hinweis', side: 'bottom' }}
          to={{ id: 'besteller', side: 'top' }}
          dashed
          direction="none"
          {...NO_CONTRACT}
          relation="Gestrichelte Linie vom Hinweis zum Besteller."
        />
      </SchaubildCanvas>
    </Schaubild>
  );
}
