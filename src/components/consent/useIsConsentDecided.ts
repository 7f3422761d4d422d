import { useSyncExternalStore } from 'react';

import { onConsentChanged } from '@/lib/consent/consentEvents';
import { ownsConsent } from '@/lib/consent/consentOwner';
import { readConsentSelection } from '@/lib/consent/consentRecord';

/** By the user, or by any visitor where nobody is signed in. */
export function useIsConsentDecided(userId: string | undefined) {
  return useSyncExternalStore(
    onConsentChanged,
    () => readConsentSelection() !== undefined && (!userId || ownsConsent(userId)),
  );
}
