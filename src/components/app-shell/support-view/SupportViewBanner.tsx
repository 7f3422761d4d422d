import { useQuery } from '@tanstack/react-query';
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Badge } from '@veltrana/design-system/badge';
import { Button } from '@veltrana/design-system/button';
import { Eye } from 'lucide-react';
import { useState } from 'react';

import { markErrorHandled } from '@/lib/monitoring';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';
import {
  endSupportViewSession,
  fetchSupportViewSession,
  leaveSupportView,
  SupportViewEndedError,
} from '@/lib/support-view/supportViewApi';

const SUPPORT_VIEW_SESSION_REFETCH_MS = 60_000;

/** Tells staff on every page whose account they see, and that they can change nothing in it. */
export function SupportViewBanner() {
  const [grantId] = useState(getSupportViewGrantId);
  return grantId && <Banner grantId={grantId} />;
}

function Banner({ grantId }: { grantId: string }) {
  const { data: session } = useSupportViewSession(grantId);
  const [isEnding, setIsEnding] = useState(false);
  const end = async () => {
    setIsEnding(true);
    await endSupportViewSession(grantId);
    leaveSupportView('ended-by-staff');
  };

  return (
    <Alert
      variant="apricot"
      data-testid="support-view-banner"
      className="fixed inset-x-3 bottom-20 z-50 w-auto shadow-lg lg:bottom-4 lg:mx-auto lg:max-w-[42rem]"
    >
      <Eye />
      <AlertTitle className="flex flex-wrap items-center gap-2">
        Supportansicht: {session?.customer.displayName ?? 'Kundenkonto'}
        <Badge filled variant="apricot">
          Nur lesen
        </Badge>
      </AlertTitle>
      <AlertDescription>
        <p>
          {session?.staff.displayName ?? 'Support'} sieht das Konto, wie die Kundin oder der Kunde es sieht.
          Änderungen sind nicht möglich.
          {session && ` Endet spätestens um ${formatTime(session.expiresAt)} Uhr.`}
        </p>
        <Button size="sm" variant="secondary" disabled={isEnding} onClick={() => void end()}>
          Supportansicht beenden
        </Button>
      </AlertDescription>
    </Alert>
  );
}

/** Follows the view's session, and leaves the app with it. */
function useSupportViewSession(grantId: string) {
  return useQuery({
    queryKey: ['support-view', 'session', grantId],
    queryFn: async () => {
      try {
        return await fetchSupportViewSession(grantId);
      } catch (error) {
        if (error instanceof SupportViewEndedError) {
          markErrorHandled(error); // every support view ends
          leaveSupportView(error.reason);
        }
        throw error;
      }
    },
    refetchInterval: SUPPORT_VIEW_SESSION_REFETCH_MS,
    refetchOnWindowFocus: 'always',
    retry: false,
    staleTime: 0,
  });
}

function formatTime(date: Date) {
  return date.toLocaleTimeString('de-DE', { hour: '2-digit', minute: '2-digit' });
}
