import { Wrench } from 'lucide-react';
import { useEffect } from 'react';

import { StandaloneLayout } from '@/components/app-shell/standalone/StandaloneLayout';
import { StatusPanel } from '@/components/app-shell/standalone/StatusPanel';
import { createClock } from '@/hooks/usePassingTime';
import { webAuthClient } from '@/lib/auth/webAuthClient';
import { fetchCurrentRelease } from '@/lib/release/fetchCurrentRelease';

const everyHalfMinute = createClock(30_000);

export function MaintenancePage() {
  // Nothing else leads on from here, and the phone app has no button for it.
  useEffect(() => everyHalfMinute(() => void reloadWhenOver()), []);

  return (
    <StandaloneLayout width="medium" withConsentSettings={false}>
      <StatusPanel
        icon={<Wrench aria-hidden />}
        title="Wartungsarbeiten"
        description="Wir versuchen stets, Veltrana für dich zu verbessern. Momentan führen wir Wartungsarbeiten durch und sind bald wieder für dich da. Vielen Dank für dein Verständnis."
      />
    </StandaloneLayout>
  );
}

async function reloadWhenOver() {
  const isServed = await webAuthClient.getSession().then(
    ({ error }) => !error,
    () => false, // no connection
  );
  // This build may never be served again, but the next one is.
  const release = isServed ? undefined : await fetchCurrentRelease();
  if (isServed || (release && release !== import.meta.env.RELEASE)) location.reload();
}
