import { daysAgo } from '../ago';
import type { Backend } from '../area';
import { sampleUserId } from '../authentication/sample';
import { JONAS, LENA, NEWCOMER, PAUL } from '../story';
import { noteFirstPayment, noteReferral } from './referrals';

/** Jonas told Lena about the platform, and she told Paul, who has stayed, and the newcomer. */
export function fillReferrals(backend: Backend) {
  const addCode = backend.db.prepare('insert into referralCode (userId, code) values (?, ?)');
  addCode.run(sampleUserId(backend, JONAS), 'JONAS789');
  addCode.run(sampleUserId(backend, LENA), 'LENA2345');
  noteReferral(backend.db, sampleUserId(backend, LENA), 'JONAS789');
  noteReferral(backend.db, sampleUserId(backend, PAUL), 'LENA2345');
  noteFirstPayment(backend.db, sampleUserId(backend, PAUL), daysAgo(200));
  noteReferral(backend.db, sampleUserId(backend, NEWCOMER), 'LENA2345');
}
