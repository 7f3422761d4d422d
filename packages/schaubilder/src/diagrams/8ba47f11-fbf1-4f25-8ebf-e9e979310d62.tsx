/*
 * Shows the detailed examination scheme for withdrawal from a contract, with a note beside it that
 * is joined to steps II and III by a bracket. A canvas holds scheme and note, since the bracket
 * has to be drawn across both. It consists of two connectors without arrowheads, one into the top
 * of the note and one out of its bottom. Beneath the canvas a result box states the legal
 * consequence and a point to remember.
 */
import {
  Schaubild,
  SchaubildCanvas,
  SchaubildCanvasConnector,
  SchaubildCanvasItem,
  SchaubildResult,
  SchaubildSchema,
  SchaubildStep,
} from '../schaubild';

/**
 * Scheme of 540, a gap of 24 and the note of 156 make up the 720 of the canvas.
 */
export const designWidth = 720;

export default function DetailedSchemaOfWithdrawal() {
  // The free ends of the bracket are bare coordinates on the right edge of the scheme, at y 62 and
  // y 238, not links to steps. The scheme has no set height, so a step added or a label that wraps
  // shifts the rows while the bracket stays; both values then need adjusting. They lie 20 above
  // and 20 below the note, which spans 82 to 218. The result box takes three quarters of the
  // width, 540 of 720, to match the scheme.
  return (
    <Schaubild title="Wie lautet das ausführliche Prüfungsschema des Rücktritts?">
      <SchaubildCanvas width={720} height={344}>
        <SchaubildCanvasItem x={0} y={0} width={540}>
          <SchaubildSchema tone="apricot">
            <SchaubildStep marker="I" label={<>Rücktrittserklärung, §&nbsp;349&nbsp;BGB</>} />
            <SchaubildStep
              marker="II"
              tone="slate"
              intensity="medium"
              label={
                <>
                  Rücktrittsgrund, <em>zum Beispiel §&nbsp;323&nbsp;I&nbsp;BGB</em>
                </>
              }
            >
              <Requirement marker="1">Gegenseitiger Vertrag</Requirement>
              <Requirement marker="2">Fällige Leistung nicht oder nicht vertragsgemäß erbracht</Requirement>
              <Requirement marker="3">Angemessene Frist erfolglos abgelaufen oder entbehrlich</Requirement>
            </SchaubildStep>
            <SchaubildStep
              marker="III"
              tone="slate"
              intensity="medium"
              label={<>Kein Ausschluss, §&nbsp;323&nbsp;V,&nbsp;VI&nbsp;BGB</>}
            />
            <SchaubildStep
              marker="IV"
              tone="cobalt"
              intensity="medium"
              label={<>Keine Unwirksamkeit wegen Verjährung, §&nbsp;218&nbsp;BGB</>}
            />
            <SchaubildStep
              marker="V"
              tone="carmine"
              intensity="deep"
              label={<>Rechtsfolge: Rückgewähr, §§&nbsp;346&nbsp;ff.&nbsp;BGB</>}
            />
          </SchaubildSchema>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ x: 540, y: 62 }}
          to={{ id: 'kern', side: 'top' }}
          route="hv"
          direction="none"
          tone="slate"
          intensity="medium"
          relation="Klammer von Punkt II bis Punkt III mit dem Hinweis:"
        />
        <SchaubildCanvasItem id="kern" x={564} y={82} width={156} height={136}>
          <SchaubildResult tone="slate" intensity="medium">
            <em>Kern der Prüfung bei jedem Rücktrittsgrund</em>
          </SchaubildResult>
        </SchaubildCanvasItem>
        <SchaubildCanvasConnector
          from={{ id: 'kern', side: 'bottom' }}
          to={{ x: 540, y: 238 }}
          route="vh"
          direction="none"
          tone="slate"
          intensity="medium"
          relation="Die Klammer endet bei Punkt III."
        />
      </SchaubildCanvas>
      <SchaubildResult tone="carmine" intensity="deep" weight="regular" className="w-3/4">
        <strong>Der Vertrag wandelt sich in ein Rück&shy;gewähr&shy;schuld&shy;verhältnis um.</strong>
        <br />
        <br />
        <em>
          <strong>Merke:</strong> Wer eine Leistung empfangen hat, ist insoweit{' '}
          <strong>Rückgewähr&shy;schuldner</strong>; wer sie erbracht hat, ist{' '}
          <strong>Rückgewähr&shy;gläubiger</strong>. Meist ist jede Partei beides.
        </em>
      </SchaubildResult>
    </Schaubild>
  );
}

/**
 * One numbered sub-point of step II, fixed at level 2 and in a lighter shade of the slate that
 * step uses. The children must be a plain string and become the label.
 */
function Requirement({ marker, children }: { marker: string; children: string }) {
  return (
    <SchaubildStep level={2} marker={marker} tone="slate" intensity="light" weight="bold" label={children} />
  );
}
