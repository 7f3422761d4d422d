/*
 * Turns a fault found in posted HTML into a `bad-request` refusal.
 */
import { findTextFault } from '@veltrana/shared/postedText';

import { refusal } from './clientErrors';

export function refuseUnfitText(html: string) {
  const fault = findTextFault(html);
  if (fault) throw refusal('bad-request', fault);
}
