import { getRouteApi, Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { useState } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { AuthStatusLayout } from './kit/AuthStatusLayout';
import { ResetPasswordForm } from './reset-password/ResetPasswordForm';

const NEW_LINK_HINT = 'Auf der Anmeldeseite kannst du über „Passwort vergessen?“ einen neuen Link anfordern.';

/** Opened from the e-mail that somebody asked for who forgot their password. */
export function ResetPasswordPage() {
  const { error, 'redirected-from': redirectedFrom, token } = getRouteApi('/reset-password').useSearch();
  const [isChanged, setIsChanged] = useState(false);
  usePageTitleUpdate('Passwort zurücksetzen');

  if (error !== undefined) {
    return (
      <AuthStatusLayout
        title="Der Link ist abgelaufen"
        intro={`Dieser Link zum Zurücksetzen wurde schon benutzt oder ist nicht mehr gültig. ${NEW_LINK_HINT}`}
      >
        <BackToLoginButton redirectedFrom={redirectedFrom} />
      </AuthStatusLayout>
    );
  }
  if (!token) {
    return (
      <AuthStatusLayout
        title="Der Link ist unvollständig"
        intro={`Öffne den Link aus der E-Mail zum Zurücksetzen bitte vollständig. ${NEW_LINK_HINT}`}
      >
        <BackToLoginButton redirectedFrom={redirectedFrom} />
      </AuthStatusLayout>
    );
  }
  if (isChanged) {
    return (
      <AuthStatusLayout
        title="Passwort erfolgreich geändert"
        intro="Du kannst dich jetzt mit deinem neuen Passwort anmelden."
      >
        <BackToLoginButton redirectedFrom={redirectedFrom} />
      </AuthStatusLayout>
    );
  }
  return (
    <AuthStatusLayout title="Neues Passwort" width="narrow">
      <ResetPasswordForm token={token} onSuccess={() => setIsChanged(true)} />
    </AuthStatusLayout>
  );
}

function BackToLoginButton({ redirectedFrom }: { redirectedFrom?: string }) {
  return (
    <Button asChild className="w-full">
      <Link to="/login" search={{ 'redirected-from': redirectedFrom }}>
        Zum Login
      </Link>
    </Button>
  );
}
