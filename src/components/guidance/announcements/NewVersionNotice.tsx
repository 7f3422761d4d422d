import { Sparkles } from 'lucide-react';

import { UpdateNotice } from '@/components/status/UpdateNotice';
import { useReleaseFreshnessActions, useReleaseFreshnessStatus } from '@/stores/releaseFreshness.store';

/** A page that was open for long runs an old build. After a day it can no longer be put off. */
export function NewVersionNotice() {
  const status = useReleaseFreshnessStatus();
  const { dismiss } = useReleaseFreshnessActions();
  if (status === 'hidden') return null;

  return (
    <UpdateNotice
      icon={<Sparkles aria-hidden />}
      title="Neue Version verfügbar"
      actionLabel="Jetzt aktualisieren"
      onAction={() => window.location.reload()}
      onDismiss={status === 'dismissible' ? () => dismiss(Date.now()) : undefined}
    >
      Lade neu, um die neueste Version von Veltrana zu nutzen.
    </UpdateNotice>
  );
}
