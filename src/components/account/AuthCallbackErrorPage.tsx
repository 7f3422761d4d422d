/*
 * Tells the visitor that a social sign-in failed: it sets the page title and hands the received
 * error on unchanged to the shared error view.
 */
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { AuthCallbackErrorView } from './kit/AuthCallbackErrorView';

export function AuthCallbackErrorPage({ error }: { error: unknown }) {
  usePageTitleUpdate('Fehler bei der Anmeldung');
  return (
    <AuthCallbackErrorView
      title="Anmeldung fehlgeschlagen"
      description="Die Anmeldung mit deinem Social-Login-Anbieter konnte nicht abgeschlossen werden."
      error={error}
    />
  );
}
