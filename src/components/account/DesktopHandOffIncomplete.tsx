/*
 * Shows a dead end of the desktop sign-in: fixed texts without any button, since only the app can
 * open a new link.
 */
import { AuthLayout } from './AuthLayout';
import { DESKTOP_AUTH_KICKER, DESKTOP_AUTH_STORY } from './authStories';

export function DesktopHandOffIncomplete() {
  return (
    <AuthLayout
      kicker={DESKTOP_AUTH_KICKER}
      story={DESKTOP_AUTH_STORY}
      title="Dieser Link ist unvollständig"
      intro="Starte die Anmeldung bitte erneut in der Veltrana-App. Sie öffnet dann einen neuen Link in deinem Browser."
    />
  );
}
