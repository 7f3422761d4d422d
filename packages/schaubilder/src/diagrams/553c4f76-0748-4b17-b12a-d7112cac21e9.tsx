/*
 * Sets three kinds of interest in damages side by side, each with its name, the damage it covers
 * and the position the injured party is put in. The outer grid provides the columns, and each
 * Interest fills one of them with three boxes in a single colour. The texts differ in length, so
 * the boxes take their heights from rows that all three share.
 */
import type { ReactNode } from 'react';

import {
  Schaubild,
  SchaubildBox,
  SchaubildHeaderBox,
  type SchaubildIntensity,
  SchaubildResult,
  type SchaubildTone,
} from '../schaubild';

export const designWidth = 720;

export default function InterestsInDamages() {
  return (
    <Schaubild title="Was ist der Unterschied zwischen negativem, positivem und dem Integritätsinteresse?">
      <div className="grid grid-cols-3 gap-x-5 gap-y-4">
        <Interest
          tone="slate"
          intensity="medium"
          name="Negatives Interesse"
          damage="Vertrauens&shy;schaden"
          consequence="Er wird so gestellt, als hätte er nie auf die Wirksamkeit vertraut."
        >
          Der Geschädigte hat auf die Wirk&shy;samkeit einer Erklärung oder eines Vertrags vertraut, etwa bei
          §&nbsp;122&nbsp;I&nbsp;BGB.
        </Interest>
        <Interest
          tone="apricot"
          intensity="light"
          name="Positives Interesse"
          damage="Nicht&shy;erfüllungs&shy;schaden"
          consequence="Er wird so gestellt, als wäre ordnungsgemäß erfüllt worden."
        >
          Der Geschädigte hat die Leistung nicht oder nicht wie geschuldet erhalten, etwa bei
          §§&nbsp;280&nbsp;I,&nbsp;III,&nbsp;281&nbsp;BGB.
        </Interest>
        <Interest
          tone="carmine"
          intensity="light"
          name="Integritäts&shy;interesse"
          damage="Begleit&shy;schaden"
          consequence="Er wird so gestellt, als hätte es die Verletzung nie gegeben."
        >
          Der Geschädigte ist an seinen übrigen Rechten, Rechts&shy;gütern oder Interessen verletzt, etwa bei
          §§&nbsp;280&nbsp;I,&nbsp;241&nbsp;II&nbsp;BGB.
        </Interest>
      </div>
    </Schaubild>
  );
}

/**
 * Soft hyphens work in the string props because JSX decodes character references in quoted
 * attributes. Inside braces, as in damage={'Begleit&shy;schaden'}, the reference would show as
 * text.
 */
type InterestProps = {
  tone: SchaubildTone;
  intensity: SchaubildIntensity;
  name: string;
  damage: string;
  consequence: string;
  children: ReactNode;
};

/** Shares the rows of its neighbours, so that heading, definition and consequence line up. */
function Interest({ name, damage, consequence, children, ...colour }: InterestProps) {
  // What is left in colour is the tone and the intensity, which go to all three boxes. A prop
  // added to InterestProps has to be taken out by name above, or it is spread onto the boxes too.
  // The number of boxes has to stay at three to fit row-span-3.
  return (
    <div className="row-span-3 grid grid-rows-subgrid content-start">
      <SchaubildHeaderBox {...colour}>{name}</SchaubildHeaderBox>
      <SchaubildResult {...colour} align="start" weight="regular" className="content-start">
        <strong>{damage}:</strong>
        <br />
        {children}
      </SchaubildResult>
      <SchaubildBox {...colour} contrast="fixed" align="start" weight="bold" className="content-start">
        {consequence}
      </SchaubildBox>
    </div>
  );
}
