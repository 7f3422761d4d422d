import { Wrench } from 'lucide-react';

import { StandaloneLayout } from '@/components/app-shell/standalone/StandaloneLayout';
import { StatusPanel } from '@/components/app-shell/standalone/StatusPanel';

export function MaintenancePage() {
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
