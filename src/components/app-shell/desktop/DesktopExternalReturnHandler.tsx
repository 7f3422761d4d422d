import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { invalidateQueries } from '@/lib/api/invalidateQueries';
import { webAuthClient } from '@/lib/auth/webAuthClient';
import { getDesktopBridge } from '@/lib/desktop/bridge';

/** Leads users on who come back from something that they did in the browser. */
export function DesktopExternalReturnHandler() {
  const router = useRouter();

  useEffect(() => {
    const externalReturn = getDesktopBridge()?.externalReturn;
    if (!externalReturn) return;

    // A return is handed out once: whoever gets it goes there, even if this effect has ended meanwhile.
    const takeReturn = async () => {
      const target = await externalReturn.consumePending();
      if (!target) return;
      refreshAccount();
      await router.navigate({ href: target.path + target.search });
    };
    void takeReturn();
    return externalReturn.onReturn(() => void takeReturn());
  }, [router]);
  return null;
}

/** It may be what was changed over there. */
function refreshAccount() {
  webAuthClient.$store.notify('$sessionSignal');
  void invalidateQueries.invalidateUserDetails();
}
