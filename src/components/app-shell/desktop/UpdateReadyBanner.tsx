import { Download } from 'lucide-react';

import { UpdateNotice } from '@/components/status/UpdateNotice';
import {
  installDesktopUpdate,
  snoozeDesktopUpdate,
  useDesktopUpdateState,
} from '@/stores/desktopUpdate.store';

/** Offers a new version of the program. One that it can't do without has a screen of its own. */
export function UpdateReadyBanner() {
  const state = useDesktopUpdateState();
  if (!state?.isOfferVisible || state.isRequired) return null;

  return (
    <UpdateNotice
      title="Update bereit"
      icon={<Download aria-hidden />}
      actionLabel="Jetzt neu starten"
      onAction={installDesktopUpdate}
      dismissLabel="Später neu starten"
      onDismiss={snoozeDesktopUpdate}
    />
  );
}
