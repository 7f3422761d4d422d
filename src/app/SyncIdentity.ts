import { useEffect } from 'react';

import { identifyAnalyticsUser } from '@/lib/analytics/analyticsClient';
import { setMonitoringUser } from '@/lib/monitoring';
import { useInitializationStore } from '@/lib/survey/initialization.store';
import { identifySurveyUser } from '@/lib/survey/surveyTool';

import type { SessionUser } from './session';

/** Tells the outside services who is signed in, and when nobody is any more. */
export function SyncIdentity({ user }: { user: SessionUser | undefined }) {
  const isSurveyToolReady = useInitializationStore(
    ({ initialitationState }) => initialitationState === 'success',
  );
  const id = user?.id;
  const email = user?.email ?? '';

  useEffect(() => {
    if (isSurveyToolReady) identifySurveyUser(id ? { id, email } : undefined);
  }, [isSurveyToolReady, id, email]);
  useEffect(() => identifyAnalyticsUser(id ? { id, email } : null), [id, email]);
  useEffect(() => setMonitoringUser(id), [id]);

  return null;
}
