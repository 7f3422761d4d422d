/*
 * Treats being rendered at all as an error: it reports that to the logger and shows the shared
 * error view with a general message.
 */
import { useEffect } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { reportError } from '@/lib/logger';

import { AuthCallbackErrorView } from './kit/AuthCallbackErrorView';

/**
 * Created once outside the component, so each render passes the same object to the view.
 */
const UNEXPECTED_ERROR = new Error('Unerwarteter Fehler');

/** Nobody should see this page: its loader either leads on or fails. */
export function AuthCallbackPage() {
  usePageTitleUpdate('Fehler bei der Anmeldung');
  // The empty dependency list ties the report to mounting, so renders that follow do not repeat
  // it.
  useEffect(() => {
    reportError(new Error('Auth callback rendered without a redirect'), {
      operation: 'auth.socialCallback',
    });
  }, []);

  return (
    <AuthCallbackErrorView
      title="Unerwarteter Fehler"
      description="Die Anmeldung konnte nicht abgeschlossen werden. Bitte versuche es erneut."
      error={UNEXPECTED_ERROR}
    />
  );
}
