import type { ReactNode } from 'react';

import { Schaubild, SchaubildBox, SchaubildHeaderBox, SchaubildResult } from '../schaubild';

export const designWidth = 720;

export default function InterestsInDamages() {
  return (
    <Schaubild title="Was ist der Unterschied zwischen negativem, positivem und dem Integritätsinteresse?">
      <div className="grid grid-cols-3 gap-x-5 gap-y-4">
        <Column>
          <SchaubildHeaderBox tone="slate" intensity="medium">
            Negatives Interesse
          </SchaubildHeaderBox>
          <SchaubildResult
            tone="slate"
            intensity="medium"
            align="start"
            weight="regular"
            className="content-start"
          >
            <strong>Vertrauens&shy;schaden:</strong>
            <br />
            Der Geschädigte hat auf die Wirk&shy;samkeit einer Erklärung oder eines Vertrags vertraut, etwa
            bei §&nbsp;122&nbsp;I&nbsp;BGB.
          </SchaubildResult>
          <SchaubildBox tone="slate" intensity="medium" align="start" weight="bold" className="content-start">
            Er wird so gestellt, als hätte er nie auf die Wirksamkeit vertraut.
          </SchaubildBox>
        </Column>
        <Column>
          <SchaubildHeaderBox tone="apricot" intensity="light">
            Positives Interesse
          </SchaubildHeaderBox>
          <SchaubildResult
            tone="apricot"
            intensity="light"
            align="start"
            weight="regular"
            className="content-start"
          >
            <strong>Nicht&shy;erfüllungs&shy;schaden:</strong>
            <br />
            Der Geschädigte hat die Leistung nicht oder nicht wie geschuldet erhalten, etwa bei
            §§&nbsp;280&nbsp;I,&nbsp;III,&nbsp;281&nbsp;BGB.
          </SchaubildResult>
          <SchaubildBox
            tone="apricot"
            intensity="light"
            contrast="fixed"
            align="start"
            weight="bold"
            className="content-start"
          >
            Er wird so gestellt, als wäre ordnungsgemäß erfüllt worden.
          </SchaubildBox>
        </Column>
        <Column>
          <SchaubildHeaderBox tone="carmine" intensity="light">
            Integritäts&shy;interesse
          </SchaubildHeaderBox>
          <SchaubildResult
            tone="carmine"
            intensity="light"
            align="start"
            weight="regular"
            className="content-start"
          >
            <strong>Begleit&shy;schaden:</strong>
            <br />
            Der Geschädigte ist an seinen übrigen Rechten, Rechts&shy;gütern oder Interessen verletzt, etwa
            bei §§&nbsp;280&nbsp;I,&nbsp;241&nbsp;II&nbsp;BGB.
          </SchaubildResult>
          <SchaubildBox
            tone="carmine"
            intensity="light"
            contrast="fixed"
            align="start"
            weight="bold"
            className="content-start"
          >
            Er wird so gestellt, als hätte es die Verletzung nie gegeben.
          </SchaubildBox>
        </Column>
      </div>
    </Schaubild>
  );
}

/** Shares the rows of its neighbours, so that heading, definition and consequence line up. */
function Column({ children }: { children: ReactNode }) {
  return <div className="row-span-3 grid grid-rows-subgrid content-start">{children}</div>;
}
