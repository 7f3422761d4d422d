import type { ConsentSelection } from './consentRecord';
import { CONSENT_VENDORS } from './vendors';

export type ConsentCategoryStatus = 'active' | 'inactive' | 'partial';

/** How much of the optional services may run; without a decision that is nothing. */
export function consentCategoryStatus(
  selection: Partial<ConsentSelection> | undefined,
): ConsentCategoryStatus {
  const granted = CONSENT_VENDORS.filter(({ id }) => selection?.[id] === true);
  if (granted.length === 0) return 'inactive';
  return granted.length === CONSENT_VENDORS.length ? 'active' : 'partial';
}
