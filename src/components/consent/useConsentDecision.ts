import { useEffect, useState } from 'react';

import { onConsentChanged, onConsentSettingsRequested, takeEarlyRequest } from '@/lib/consent/consentEvents';
import { CONSENT_ALL_DENIED, type ConsentSelection, readConsentSelection } from '@/lib/consent/consentRecord';
import { type ConsentReporting, reportConsentDecision } from '@/lib/consent/reportConsentDecision';
import { writeConsent } from '@/lib/consent/writeConsent';
import { isLocalhost } from '@/lib/environment';

import { useIsConsentDecided } from './useIsConsentDecided';

export type ConsentDecisionOptions = {
  /** Shows nothing yet, and hears nobody. */
  isDeferred: boolean;
  onDecision?: (selection: ConsentSelection, decidedAt: number) => void;
  reporting?: ConsentReporting;
  /** Who decides, unless they have no account. */
  userId?: string;
};

/** What the visitor sees of the question, and what the switches there say. */
export function useConsentDecision({ isDeferred, onDecision, reporting, userId }: ConsentDecisionOptions) {
  const [mode, setMode] = useState<'auto' | 'settings' | 'closed'>('auto');
  const [selection, setSelection] = useState(CONSENT_ALL_DENIED);
  const isDecided = useIsConsentDecided(userId);
  // Developers start with an empty browser too often to be asked each time.
  const firstView = isDecided || isLocalhost ? 'closed' : 'banner';

  useEffect(() => onConsentChanged(() => setSelection((shown) => readConsentSelection() ?? shown)), []);

  useEffect(() => {
    const wasRequested = takeEarlyRequest();
    if (isDeferred) return undefined;
    const showSettings = () => {
      setSelection(readStoredSelection());
      setMode('settings');
    };
    if (wasRequested) showSettings();
    return onConsentSettingsRequested(showSettings);
  }, [isDeferred]);

  const openSettings = () => setMode('settings');

  const closeSettings = () => {
    // What was switched but never saved must not be saved by the other view, which doesn't show it.
    setSelection(readStoredSelection());
    setMode('auto');
  };

  const decide = (chosen: ConsentSelection) => {
    const decidedAt = Date.now();
    setSelection(chosen);
    setMode('closed');
    if (reporting) reportConsentDecision(reporting, chosen);
    try {
      onDecision?.(chosen, decidedAt);
    } finally {
      writeConsent(chosen, decidedAt, userId);
    }
  };

  const view = mode === 'auto' ? firstView : mode;
  return { closeSettings, decide, openSettings, selection, setSelection, view };
}

function readStoredSelection() {
  return readConsentSelection() ?? CONSENT_ALL_DENIED;
}
