/*
 * Turns the result of the confirm route's loader into one of three messages. A missing or failed
 * confirmation leads to the login, a success leads into the app or to the login, depending on
 * whether a session exists. The page confirms nothing itself; it only reads what the loader found.
 */
import { getRouteApi, Link } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';

import { AuthStatusLayout } from './kit/AuthStatusLayout';

const ADDRESS = 'E‑Mail‑Adresse'; // its hyphens do not break

/** Keeps the links of old e-mails working. Today an address is confirmed with a code. */
export function ConfirmEmailPage() {
  const { error, isLinkIncomplete, isSignedIn } = getRouteApi('/confirm').useLoaderData();
  usePageTitleUpdate('E-Mail Bestätigung');

  // Comes before the look at isSignedIn: somebody already signed in can open a dead link too, and
  // would otherwise be told that it worked.
  if (isLinkIncomplete || error) {
    return (
      <AuthStatusLayout
        title={
          isLinkIncomplete
            ? 'Der Bestätigungslink ist unvollständig'
            : 'Dieser Bestätigungslink gilt nicht mehr'
        }
        intro={`Wir bestätigen ${ADDRESS}n jetzt mit einem Code. Melde dich mit deiner ${ADDRESS} und deinem Passwort an, dann schicken wir dir einen neuen Code.`}
      >
        <ToLoginButton />
      </AuthStatusLayout>
    );
  }
  if (isSignedIn) {
    return (
      <AuthStatusLayout title={`${ADDRESS} erfolgreich bestätigt`} intro="Du bist jetzt angemeldet.">
        <Button asChild className="w-full">
          <Link to="/">Weiter zu Veltrana</Link>
        </Button>
      </AuthStatusLayout>
    );
  }
  // Reached only with a confirmed address and no session, so the way on is the login.
  return (
    <AuthStatusLayout
      title={`${ADDRESS} erfolgreich bestätigt`}
      intro={`Du kannst dich jetzt mit deiner ${ADDRESS} anmelden.`}
    >
      <ToLoginButton />
    </AuthStatusLayout>
  );
}

function ToLoginButton() {
  return (
    <Button asChild className="w-full">
      <Link to="/login">Zur Anmeldung</Link>
    </Button>
  );
}
