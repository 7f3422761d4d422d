/*
 * Opens the desktop app by a link that carries the token, without a click, once the refresh of the
 * match keys has ended. The same link stands on a button for a browser that did not follow it, and
 * a second button leads on in the browser.
 */
import { Button } from '@veltrana/design-system/button';
import { useEffect } from 'react';

import { Notice } from '@/components/page/Notice';
import { apiClient } from '@/lib/api';
import { buildDesktopCallbackLink, desktopProtocol, forgetDesktopHandOff } from '@/lib/auth/desktopHandOff';
import { refreshMatchKeysCapped } from '@/lib/auth/refreshMatchKeys';

/** Takes the token to the app. */
export function DesktopHandOffComplete({ token }: { token: string }) {
  const link = buildDesktopCallbackLink(desktopProtocol, token);

  useEffect(() => {
    // Set by the cleanup, so that a refresh which ends after the screen was left no longer opens
    // the app.
    let isLeft = false;
    // The token is in the props by now, so this need not wait for the refresh.
    forgetDesktopHandOff();
    void refreshMatchKeysCapped(() => apiClient.attribution.refreshMatchKeys.mutate()).then(() => {
      if (!isLeft) window.location.assign(link);
    });
    return () => {
      isLeft = true;
    };
  }, [link]);

  return (
    <>
      <Notice variant="clover">
        Anmeldung abgeschlossen. Du kannst dieses Fenster schließen, sobald die App offen ist.
      </Notice>
      <div className="flex flex-col gap-3">
        <Button asChild className="w-full">
          <a href={link}>Veltrana öffnen</a>
        </Button>
        <Button asChild variant="subtle" className="w-full">
          <a href="/">Weiter im Browser</a>
        </Button>
      </div>
      <p className="text-muted-foreground text-sm">
        Die App öffnet sich nicht? Klicke auf „Veltrana öffnen“. Zeigt die App einen Fehler, starte die
        Anmeldung dort erneut – dieser Link funktioniert nur einmal.
      </p>
    </>
  );
}
