/*
 * Arranges six claims around a central box, three above and three below, with arrows leading to
 * the middle. The hub receives the claims as two arrays, and a small helper builds each one from a
 * claim and its statute.
 */
import type { ReactNode } from 'react';

import { Schaubild, SchaubildBox, SchaubildHeaderBox, SchaubildHub } from '../schaubild';

export const designWidth = 592;

export default function ClaimsAfterWithdrawal() {
  // The relation text names the number of arrows, so it has to change when a claim is added to or
  // taken from either array. The elements need keys because they are passed in arrays.
  return (
    <Schaubild title="Welche Ansprüche können sich aufgrund eines Rücktritts gemäß den §§&nbsp;346&nbsp;ff.&nbsp;BGB ergeben?">
      <SchaubildHub
        relation="Alle sechs Pfeile führen zur Mitte:"
        top={[
          <ClaimPair key="leistung" law={<>§&nbsp;346&nbsp;I&nbsp;BGB</>}>
            Rückgewähr der Leistung
          </ClaimPair>,
          <ClaimPair key="nutzungen" law={<>§&nbsp;346&nbsp;I&nbsp;BGB</>}>
            Herausgabe gezogener Nutzungen
          </ClaimPair>,
          <ClaimPair key="wertersatz" law={<>§&nbsp;346&nbsp;II&nbsp;BGB</>}>
            Wertersatz statt Rückgewähr
          </ClaimPair>,
        ]}
        center={
          <SchaubildBox tone="apricot" intensity="light" contrast="fixed" weight="bold" className="min-h-16">
            §§&nbsp;346&nbsp;ff.&nbsp;BGB
          </SchaubildBox>
        }
        bottom={[
          <ClaimPair key="schadensersatz" lawFirst law={<>§&nbsp;346&nbsp;IV&nbsp;BGB</>}>
            Schadensersatz bei Pflicht&shy;verletzung
          </ClaimPair>,
          <ClaimPair key="versaeumt" lawFirst law={<>§&nbsp;347&nbsp;I&nbsp;BGB</>}>
            Wertersatz für nicht gezogene Nutzungen
          </ClaimPair>,
          <ClaimPair key="verwendungen" lawFirst law={<>§&nbsp;347&nbsp;II&nbsp;1&nbsp;BGB</>}>
            Ersatz notwendiger Verwendungen
          </ClaimPair>,
        ]}
      />
    </Schaubild>
  );
}

/**
 * Set lawFirst for claims below the centre; left out, it is false, which suits the row above.
 */
type ClaimPairProps = { law: ReactNode; lawFirst?: boolean; children: ReactNode };

/** A claim and its statute, which always faces the centre. */
function ClaimPair({ law, lawFirst = false, children }: ClaimPairProps) {
  const statute = (
    <SchaubildHeaderBox tone="apricot" intensity="light">
      {law}
    </SchaubildHeaderBox>
  );
  // Only one of the two conditions holds, so the statute appears exactly once: after the claim in
  // the upper row, before it in the lower. The fragment adds no wrapper element around the two
  // boxes.
  return (
    <>
      {lawFirst && statute}
      <SchaubildBox tone="apricot" intensity="light" contrast="fixed" weight="bold">
        {children}
      </SchaubildBox>
      {!lawFirst && statute}
    </>
  );
}
