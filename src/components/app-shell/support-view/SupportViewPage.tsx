import { getRouteApi } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Spinner } from '@veltrana/design-system/spinner';
import { Eye, EyeOff } from 'lucide-react';
import { useEffect, useState } from 'react';

import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import {
  getSupportViewCodeVerifier,
  getSupportViewGrantId,
  supportViewActions,
} from '@/lib/support-view/supportView.store';
import {
  describeSupportViewEnd,
  dropSupportViewOpener,
  exchangeSupportViewGrant,
  parseSupportViewGrant,
  type SupportViewGrant,
} from '@/lib/support-view/supportViewApi';

import { StandaloneLayout } from '../standalone/StandaloneLayout';
import { StatusPanel } from '../standalone/StatusPanel';

const supportViewRoute = getRouteApi('/support-view/');

/** Where staff arrive with leave to look at a customer's account, and where they are told that it is over. */
export function SupportViewPage() {
  const { ended } = supportViewRoute.useSearch();
  const isRefused = useHandOver(ended === undefined);
  const endReason = ended ?? (isRefused ? 'invalid' : undefined);

  return endReason === undefined ? <SupportViewStarting /> : <SupportViewEnded reason={endReason} />;
}

/** Redeems the hand-over in the address and goes on into the app; true once that cannot be. */
function useHandOver(isExpected: boolean) {
  const [handOver] = useState(readHandOver); // once: the address loses it
  const [isRefused, setIsRefused] = useState(handOver === 'invalid');

  useEffect(() => {
    dropSupportViewOpener();
    if (!isExpected) return;
    const { hash, pathname } = window.location;
    if (hash) window.history.replaceState(window.history.state, '', pathname);
    if (handOver === 'invalid') return;
    if (handOver === 'running') return enterApp();

    void exchangeSupportViewGrant(handOver)
      .catch(() => false)
      .then((isAccepted) => {
        if (isAccepted) {
          supportViewActions.activate(handOver.grantId);
          enterApp();
        } else {
          supportViewActions.clear();
          setIsRefused(true);
        }
      });
  }, [handOver, isExpected]);

  return isRefused;
}

function readHandOver(): (SupportViewGrant & { codeVerifier: string }) | 'invalid' | 'running' {
  const grant = parseSupportViewGrant(window.location.hash);
  if (!grant) return getSupportViewGrantId() ? 'running' : 'invalid';
  const codeVerifier = getSupportViewCodeVerifier();
  return codeVerifier ? { ...grant, codeVerifier } : 'invalid';
}

/** By a full load, so that all of the page starts as the customer's. */
function enterApp() {
  window.location.replace('/dashboard');
}

export function SupportViewStarting() {
  usePageTitleUpdate('Supportansicht');

  return (
    <StandaloneLayout width="medium">
      <StatusPanel
        icon={<Eye />}
        title="Supportansicht startet"
        description="Die Ansicht des Kundenkontos wird geladen."
        actions={<Spinner />}
      />
    </StandaloneLayout>
  );
}

export function SupportViewEnded({ reason }: { reason: string }) {
  usePageTitleUpdate('Supportansicht');

  return (
    <StandaloneLayout width="medium">
      <StatusPanel
        icon={<EyeOff />}
        title="Supportansicht beendet"
        description={`${describeSupportViewEnd(reason)} Du kannst dieses Fenster schließen.`}
        actions={
          <Button variant="secondary" onClick={() => window.close()}>
            Fenster schließen
          </Button>
        }
      />
    </StandaloneLayout>
  );
}
