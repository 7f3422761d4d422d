/*
 * Tells whoever came with an incomplete link to start again in the app; it offers no button.
 */
import { AuthLayout } from '../kit/AuthLayout';
import { DESKTOP_AUTH_BRAND } from '../kit/authStories';

export function DesktopHandOffIncomplete() {
  return (
    <AuthLayout
      {...DESKTOP_AUTH_BRAND}
      title="Dieser Link ist unvollständig"
      intro="Starte die Anmeldung bitte erneut in der Veltrana-App. Sie öffnet dann einen neuen Link in deinem Browser."
    />
  );
}
