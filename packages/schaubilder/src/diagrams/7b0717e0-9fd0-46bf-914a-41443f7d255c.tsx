import type { ReactNode } from 'react';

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

export default function SourcesOfUnionPrimaryLaw() {
  return (
    <Schaubild title="Welche Quellen des Primärrechts enthält das materielle Unionsrecht?">
      <SchaubildCanvas width={600} height={608}>
        <SchaubildCanvasItem id="quellen" x={208} y={222} width={184} height={80}>
          <SchaubildBox tone="apricot" intensity="medium" contrast="fixed" weight="bold">
            Quellen des Primärrechts
          </SchaubildBox>
        </SchaubildCanvasItem>
        {source(
          'above left',
          <>
            Gründungsverträge
            <br />
            EUV und AEUV
          </>,
          'Verträge der Mitgliedstaaten, auf denen die Union beruht',
        )}
        {source(
          'above right',
          'Gewohnheitsrecht',
          <>Entsteht durch ständige Übung und gemeinsame Rechts&shy;überzeugung</>,
        )}
        {source(
          'below left',
          'Allgemeine Rechtsgrundsätze',
          'Vom EuGH gewonnen aus EMRK und gemeinsamen Verfassungstraditionen',
        )}
        {source(
          'below right',
          'Charta der Grundrechte (GRCh)',
          'Katalog der Grundrechte, den Verträgen gleichrangig',
        )}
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

/** Beside the middle, and what it is beyond it. No component, as the canvas has to see what is placed on it. */
function source(place: `${'above' | 'below'} ${'left' | 'right'}`, name: ReactNode, description: ReactNode) {
  const isAbove = place.startsWith('above');
  const side = place.endsWith('left') ? 'left' : 'right';
  const x = side === 'left' ? 0 : 400;
  return (
    <>
      <SchaubildCanvasConnector
        from={{ id: 'quellen', side }}
        to={{ id: place, side: isAbove ? 'bottom' : 'top' }}
        route="hv"
        relation="Pfeil von den Quellen des Primärrechts zu:"
      />
      <SchaubildCanvasItem id={place} x={x} y={isAbove ? 104 : 352} width={200} height={68}>
        <SchaubildHeaderBox tone="apricot" intensity="light">
          {name}
        </SchaubildHeaderBox>
      </SchaubildCanvasItem>
      <SchaubildCanvasItem x={x} y={isAbove ? 0 : 432} width={200} height={92}>
        <SchaubildResult tone="apricot" intensity="light">
          {description}
        </SchaubildResult>
      </SchaubildCanvasItem>
    </>
  );
}
