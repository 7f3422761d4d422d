import type { ErrorComponentProps } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { CircleAlert } from 'lucide-react';

import { StatusPanel, StatusPanelFrame } from '@/components/app-shell/standalone/StatusPanel';
import { useRouteRetry } from '@/components/status/useRouteRetry';

/** A visitor has no account to sign out of and no dashboard to return to, only another try. */
export function IntroCaseRouteError(failure: ErrorComponentProps) {
  const { isRetrying, onRetry } = useRouteRetry(failure);

  return (
    <StatusPanelFrame>
      <StatusPanel
        icon={<CircleAlert aria-hidden />}
        title="Der Fall lässt sich gerade nicht laden"
        description="Bitte versuch es gleich noch einmal."
        actions={
          <Button loading={isRetrying} onClick={onRetry}>
            Erneut versuchen
          </Button>
        }
      />
    </StatusPanelFrame>
  );
}
