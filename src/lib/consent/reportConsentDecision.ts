import { generateUuid } from '@veltrana/utils/uuid.utils';

import type { ConsentSelection } from './consentRecord';

export type ConsentReporting = { apiHost: string; apiKey: string; source: string };

/** Counts a decision at the analytics service. A new id each time: nobody can be recognised by it. */
export function reportConsentDecision(
  { apiHost, apiKey, source }: ConsentReporting,
  selection: ConsentSelection,
) {
  const { gtm, posthog } = selection;
  const body = {
    api_key: apiKey,
    distinct_id: generateUuid(),
    event: 'consent_decision',
    properties: { gtm, posthog, $process_person_profile: false, choice: choiceOf(selection), source },
  };
  fetch(`${apiHost}/i/v0/e/`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(body),
    credentials: 'omit',
    keepalive: true,
  }).catch(() => {}); // the decision stands without being counted
}

function choiceOf({ gtm, posthog }: ConsentSelection) {
  if (gtm && posthog) return 'all';
  return gtm || posthog ? 'custom' : 'necessary';
}
