/*
 * Draws a map of the sources of primary law: a central box with an arrow to a source in each of
 * the four corners, an explanation next to each source, and a conclusion across the full width
 * below. Connectors refer to items by id, so only the centre and the four sources carry one;
 * explanations and conclusion are placed by position alone. The layout mirrors itself around the
 * centre, and a change to one corner has to be repeated in the others to keep it even.
 */
import {
  Schaubild,
  SchaubildBox,
  SchaubildCanvas,
  SchaubildCanvasConnector,
  SchaubildCanvasItem,
  SchaubildHeaderBox,
  SchaubildResult,
} from '../schaubild';

export const designWidth = 600;

/**
 * Ends in a colon because the name of the source completes it: each connector is written directly
 * before the item it points to. Keep that order when adding or moving a source.
 */
const ARROW_TO_SOURCE = 'Pfeil von den Quellen des Primärrechts zu:';

export default function SourcesOfUnionPrimaryLaw() {
  // The centre box spans x 208 to 392 and y 222 to 302, so its middle is (300, 262). An arrow to
  // the upper left leaves at (208, 262), runs level to x 100, the middle of the 200 wide source,
  // and turns up to its bottom edge at 172. The lower sources start at 352, so both vertical parts
  // are 90 long. Explanations sit on the outer side of their source with a gap of 12: 0 to 92
  // above 104, and 432 below 420. The conclusion starts 12 below the last explanation and ends at
  // 536 + 72 = 608, the canvas height.
  return (
    <Schaubild title="Welche Quellen des Primärrechts enthält das materielle Unionsrecht?">
      <SchaubildCanvas width={600} height={608}>
        <SchaubildCanvasItem id="quellen" x={208} y={222} width={184} height={80}>
          <SchaubildBox tone="apricot" intensity="medium" contrast="fixed" weight="bold">
            Quellen des Primärrechts
          </SchaubildBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'quellen', side: 'left' }}
          to={{ id: 'gruendung', side: 'bottom' }}
          route="hv"
          relation={ARROW_TO_SOURCE}
        />
        <SchaubildCanvasItem id="gruendung" x={0} y={104} width={200} height={68}>
          <SchaubildHeaderBox tone="apricot" intensity="light">
            Gründungsverträge
            <br />
            EUV und AEUV
          </SchaubildHeaderBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasItem x={0} y={0} width={200} height={92}>
          <SchaubildResult tone="apricot" intensity="light">
            Verträge der Mitgliedstaaten, auf denen die Union beruht
          </SchaubildResult>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'quellen', side: 'right' }}
          to={{ id: 'gewohnheit', side: 'bottom' }}
          route="hv"
          relation={ARROW_TO_SOURCE}
        />
        <SchaubildCanvasItem id="gewohnheit" x={400} y={104} width={200} height={68}>
          <SchaubildHeaderBox tone="apricot" intensity="light">
            Gewohnheitsrecht
          </SchaubildHeaderBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasItem x={400} y={0} width={200} height={92}>
          <SchaubildResult tone="apricot" intensity="light">
            Entsteht durch ständige Übung und gemeinsame Rechts&shy;überzeugung
          </SchaubildResult>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'quellen', side: 'left' }}
          to={{ id: 'grundsaetze', side: 'top' }}
          route="hv"
          relation={ARROW_TO_SOURCE}
        />
        <SchaubildCanvasItem id="grundsaetze" x={0} y={352} width={200} height={68}>
          <SchaubildHeaderBox tone="apricot" intensity="light">
            Allgemeine Rechtsgrundsätze
          </SchaubildHeaderBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasItem x={0} y={432} width={200} height={92}>
          <SchaubildResult tone="apricot" intensity="light">
            Vom EuGH gewonnen aus EMRK und gemeinsamen Verfassungstraditionen
          </SchaubildResult>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'quellen', side: 'right' }}
          to={{ id: 'grch', side: 'top' }}
          route="hv"
          relation={ARROW_TO_SOURCE}
        />
        <SchaubildCanvasItem id="grch" x={400} y={352} width={200} height={68}>
          <SchaubildHeaderBox tone="apricot" intensity="light">
            Charta der Grundrechte (GRCh)
          </SchaubildHeaderBox>
        </SchaubildCanvasItem>
        <SchaubildCanvasItem x={400} y={432} width={200} height={92}>
          <SchaubildResult tone="apricot" intensity="light">
            Katalog der Grundrechte, den Verträgen gleichrangig
          </SchaubildResult>
        </SchaubildCanvasItem>
        <SchaubildCanvasItem x={0} y={536} width={600} height={72}>
          <SchaubildResult tone="carmine" intensity="deep">
            Das Primärrecht gilt in den Mitgliedstaaten <em>unmittelbar</em> und hat{' '}
            <em>Anwendungsvorrang</em> vor dem nationalen Recht.
          </SchaubildResult>
        </SchaubildCanvasItem>
      </SchaubildCanvas>
    </Schaubild>
  );
}
