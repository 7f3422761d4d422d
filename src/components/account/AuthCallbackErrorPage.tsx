import { AuthCallbackErrorView } from './AuthCallbackErrorView';

export function AuthCallbackErrorPage({ error }: { error: unknown }) {
  return (
    <AuthCallbackErrorView
      title="Anmeldung fehlgeschlagen"
      description="Die Anmeldung mit deinem Social-Login-Anbieter konnte nicht abgeschlossen werden."
      error={error}
    />
  );
}
