import { useSyncExternalStore } from 'react';

import { onConsentChanged } from '@/lib/consent/consentEvents';
import { readConsentSelection } from '@/lib/consent/consentRecord';

export function useIsConsentDecided() {
  return useSyncExternalStore(onConsentChanged, () => readConsentSelection() !== undefined);
}
