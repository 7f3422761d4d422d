import { Smartphone } from 'lucide-react';

import { StandaloneLayout } from '@/components/app-shell/standalone/StandaloneLayout';
import { StatusPanel } from '@/components/app-shell/standalone/StatusPanel';

const MOBILE_UPDATE_STEPS = [
  'Öffne den App Store (iOS) oder Google Play Store (Android).',
  'Suche nach „Veltrana“.',
  'Tippe auf „Aktualisieren“.',
];

type OutdatedAppScreenProps = { currentVersion: string | null; minimumVersion: string };

export function OutdatedAppScreen({ currentVersion, minimumVersion }: OutdatedAppScreenProps) {
  return (
    <StandaloneLayout width="medium" withLegalLinks={false}>
      <StatusPanel
        icon={<Smartphone aria-hidden />}
        title="App-Update erforderlich"
        description={
          <>
            Deine App-Version {currentVersion && `(${currentVersion}) `}ist veraltet. Bitte aktualisiere auf{' '}
            <strong>Version {minimumVersion}</strong> oder höher.
          </>
        }
      >
        <div className="flex flex-col gap-3 text-left">
          <p className="font-medium">So aktualisierst du die App:</p>
          <ol className="flex flex-col gap-2">
            {MOBILE_UPDATE_STEPS.map((step, index) => (
              <li key={step} className="flex items-start gap-3">
                <span className="bg-accent flex size-6 shrink-0 items-center justify-center rounded-full text-sm font-medium tabular-nums">
                  {index + 1}
                </span>
                {step}
              </li>
            ))}
          </ol>
        </div>
      </StatusPanel>
    </StandaloneLayout>
  );
}
