import { useEffect } from 'react';

import { identifyAnalyticsUser } from '@/lib/analytics/analyticsClient';
import { webAuthClient } from '@/lib/auth/webAuthClient';
import { setMonitoringUser } from '@/lib/monitoring';
import { useInitializationStore } from '@/stores/initialization.store';

import { identifySurveyUser } from './surveyTool';

/** Tells the outside services who is signed in, and when nobody is any more. */
export function SyncSurveyIdentity() {
  const { data: session } = webAuthClient.useSession();
  const isSurveyToolReady = useInitializationStore(
    ({ initialitationState }) => initialitationState === 'success',
  );
  const id = session?.user.id;
  const email = session?.user.email ?? '';

  useEffect(() => {
    if (isSurveyToolReady) identifySurveyUser(id ? { id, email } : undefined);
  }, [isSurveyToolReady, id, email]);
  useEffect(() => identifyAnalyticsUser(id ? { id, email } : undefined), [id, email]);
  useEffect(() => setMonitoringUser(id), [id]);

  return null;
}
