/*
 * Turns the search parameters of a reset link into one of four screens: expired, incomplete,
 * changed, or the form for a new password. The form reports back through two callbacks whose
 * result is kept in state, so a link that looked fine at first can still end on the expired
 * screen. The three end screens share one layout with a button to the login.
 */
import { getRouteApi, Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { useState } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { AuthStatusLayout } from './kit/AuthStatusLayout';
import { ResetPasswordForm } from './reset-password/ResetPasswordForm';

const route = getRouteApi('/reset-password');
const NEW_LINK_HINT = 'Auf der Anmeldeseite kannst du über „Passwort vergessen?“ einen neuen Link anfordern.';

/** Opened from the e-mail that somebody asked for who forgot their password. */
export function ResetPasswordPage() {
  const { error, token } = route.useSearch();
  const [outcome, setOutcome] = useState<'changed' | 'expired'>();
  usePageTitleUpdate('Passwort zurücksetzen');

  // Comes before the check of the token: a link that carries an error may have no token, and would
  // otherwise be called incomplete.
  if (error !== undefined || outcome === 'expired') {
    return (
      <Outcome
        title="Der Link ist abgelaufen"
        intro={`Dieser Link zum Zurücksetzen wurde schon benutzt oder ist nicht mehr gültig. ${NEW_LINK_HINT}`}
      />
    );
  }
  // An empty token counts as missing too.
  if (!token) {
    return (
      <Outcome
        title="Der Link ist unvollständig"
        intro={`Öffne den Link aus der E-Mail zum Zurücksetzen bitte vollständig. ${NEW_LINK_HINT}`}
      />
    );
  }
  if (outcome === 'changed') {
    return (
      <Outcome
        title="Passwort erfolgreich geändert"
        intro="Du kannst dich jetzt mit deinem neuen Passwort anmelden."
      />
    );
  }
  return (
    <AuthStatusLayout title="Neues Passwort" width="narrow">
      <ResetPasswordForm
        token={token}
        onSuccess={() => setOutcome('changed')}
        onExpired={() => setOutcome('expired')}
      />
    </AuthStatusLayout>
  );
}

function Outcome(texts: { title: string; intro: string }) {
  // Read from the address again, so that the page somebody wanted at first is not lost on the way
  // to the login.
  const { 'redirected-from': redirectedFrom } = route.useSearch();
  return (
    <AuthStatusLayout {...texts}>
      <Button asChild className="w-full">
        <Link to="/login" search={{ 'redirected-from': redirectedFrom }}>
          Zum Login
        </Link>
      </Button>
    </AuthStatusLayout>
  );
}
