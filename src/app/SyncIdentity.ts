import { useEffect, useSyncExternalStore } from 'react';

import { identifyAnalyticsUser } from '@/lib/analytics/analyticsClient';
import { onConsentChanged } from '@/lib/consent/consentEvents';
import { mayName } from '@/lib/consent/consentOwner';
import { setMonitoringUser } from '@/lib/monitoring';
import { useInitializationStore } from '@/lib/survey/initialization.store';
import { identifySurveyUser } from '@/lib/survey/surveyTool';

import type { SessionUser } from './session';

/** Tells the outside services who is signed in, as far as they may know, and when nobody is any more. */
export function SyncIdentity({ user }: { user: SessionUser | undefined }) {
  const isSurveyToolReady = useInitializationStore(
    ({ initialitationState }) => initialitationState === 'success',
  );
  const id = user?.id;
  const email = user?.email ?? '';
  const mayBeNamed = useSyncExternalStore(onConsentChanged, () => id !== undefined && mayName(id, 'posthog'));

  useEffect(() => {
    const named = id && mayBeNamed ? { id, email } : null;
    if (isSurveyToolReady) identifySurveyUser(named);
    identifyAnalyticsUser(named, mayBeNamed !== undefined);
  }, [isSurveyToolReady, id, email, mayBeNamed]);
  useEffect(() => setMonitoringUser(id), [id]);

  return null;
}
