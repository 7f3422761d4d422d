/*
 * Fills the referral tables with two codes and the referrals made through them. The codes have to
 * go in first, because `noteReferral` silently does nothing for a code that it can't find.
 */
import { daysAgo } from '../ago';
import type { Backend } from '../area';
import { sampleUserId } from '../authentication/sample';
import { insert } from '../database';
import { JONAS, LENA, NEWCOMER, PAUL } from '../story';
import { noteFirstPayment, noteReferral } from './referrals';

/** Jonas told Lena about the platform, and she told Paul, who has stayed, and the newcomer. */
export function fillReferrals(backend: Backend) {
  insert(backend.db, 'into referralCode', { userId: sampleUserId(backend, JONAS), code: 'JONAS789' });
  insert(backend.db, 'into referralCode', { userId: sampleUserId(backend, LENA), code: 'LENA2345' });
  noteReferral(backend.db, sampleUserId(backend, LENA), 'JONAS789');
  noteReferral(backend.db, sampleUserId(backend, PAUL), 'LENA2345');
  // Updates the row from the line above, so it can't come earlier.
  noteFirstPayment(backend.db, sampleUserId(backend, PAUL), daysAgo(200));
  noteReferral(backend.db, sampleUserId(backend, NEWCOMER), 'LENA2345');
}
