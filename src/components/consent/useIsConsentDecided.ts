/*
 * Tells a component whether a consent selection is stored and belongs to the given user, and
 * renders it again when that answer changes.
 */
import { useSyncExternalStore } from 'react';

import { onConsentChanged } from '@/lib/consent/consentEvents';
import { ownsConsent } from '@/lib/consent/consentOwner';
import { readConsentSelection } from '@/lib/consent/consentRecord';

export function useIsConsentDecided(userId: string | undefined) {
  return useSyncExternalStore(
    onConsentChanged,
    () => readConsentSelection() !== undefined && ownsConsent(userId),
  );
}
