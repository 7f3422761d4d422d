import { RouterProvider } from '@tanstack/react-router';
import { memo, useEffect, useLayoutEffect, useRef, useState } from 'react';

import { AuthStateProvider } from '@/components/account/AuthStateProvider';
import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { OptionalPart } from '@/components/errors/OptionalPart';
import { MaintenancePage } from '@/components/status/MaintenancePage';
import { MAINTENANCE_MODE_EVENT } from '@/lib/api/refusals';
import { stopWrites } from '@/lib/api/writeCheck';
import { restoreSessionErrorReference, tellWhoIsSignedIn, webAuthClient } from '@/lib/auth/webAuthClient';
import { isDesktop } from '@/lib/desktop/bridge';
import { reportError } from '@/lib/logger';
import { isMaintenanceRefusal, isNonReportableError } from '@/lib/monitoring';
import { isSupportViewTab } from '@/lib/support-view/supportView.store';
import { hasUnsavedChanges, reloadUnasked } from '@/lib/unsavedChanges';
import { forgetLastPerson } from '@/lib/userData';
import { lazyPart } from '@/utils/lazyPart';
import { removeInitialShell } from '@/utils/removeInitialShell';

import { AppErrorFallback } from './AppErrorFallback';
import { DesktopSessionSignal } from './DesktopSessionSignal';
import type { AppRouter } from './router';
import { firstSessionState, nextSessionState, type Session, type SessionResult } from './session';
import { SessionErrorScreen } from './SessionErrorScreen';
import { SyncIdentity } from './SyncIdentity';
import { TitleBarShell } from './TitleBarShell';

const DesktopUpdateGate = lazyPart(() =>
  import('@/components/status/DesktopUpdateGate').then(({ DesktopUpdateGate: part }) => part),
);

const isSupportView = isSupportViewTab();

type AppRootProps = { initialSessionResult: SessionResult; router: AppRouter };

/** Everything above the router. Who is signed in decides which pages there are. */
export function AppRoot({ initialSessionResult, router }: AppRootProps) {
  const { session, error } = useSessionState(initialSessionResult);
  const isMaintenanceMode = useMaintenanceMode();
  const isMaintenance = isMaintenanceMode || isMaintenanceRefusal(error);
  // A page that stands, and what was typed there, survives a failed look at the session.
  const isBlocked = session === undefined || (isMaintenance && !hasUnsavedChanges());

  useReportSessionError(error);
  useLayoutEffect(() => {
    if (isBlocked) removeInitialShell();
  }, [isBlocked]);
  useGuardsFollowUser(router, session?.user.id);

  return (
    <>
      {isDesktop && (
        <OptionalPart name="update-gate">
          <DesktopUpdateGate />
        </OptionalPart>
      )}
      {!isBlocked && <App router={router} session={session} />}
      {isBlocked && isMaintenance && (
        <TitleBarShell>
          <MaintenancePage />
        </TitleBarShell>
      )}
      {isBlocked && !isMaintenance && <SessionErrorScreen error={error} />}
    </>
  );
}

function useSessionState(initial: SessionResult) {
  const live = webAuthClient.useSession();
  const [known, setKnown] = useState(() => firstSessionState(initial));
  const next = nextSessionState(known, live);
  if (next !== known) setKnown(next);
  return next;
}

function useReportSessionError(error: unknown) {
  useEffect(() => {
    if (typeof error !== 'object' || error === null) return;
    restoreSessionErrorReference(error); // answers have been reported already, by the client that got them
    if (!isNonReportableError(error)) reportError(error, { operation: 'auth.get-session', origin: 'app' });
  }, [error]);
}

/** Once on, it stays on until the page is loaded again. */
function useMaintenanceMode() {
  const [isOn, setIsOn] = useState(false);
  useEffect(() => {
    const listener = () => setIsOn(true);
    document.addEventListener(MAINTENANCE_MODE_EVENT, listener);
    return () => document.removeEventListener(MAINTENANCE_MODE_EVENT, listener);
  }, []);
  return isOn;
}

/** Runs guards and loaders again for another user. The first load has its context already. */
function useGuardsFollowUser(router: AppRouter, userId: string | undefined) {
  const lastUserId = useRef(userId);
  useEffect(() => {
    tellWhoIsSignedIn(userId);
    if (lastUserId.current === userId) return;
    // Another window has changed accounts. What was begun here must not end in the name of whoever is there now.
    if (lastUserId.current && userId) {
      stopWrites();
      forgetLastPerson();
      return reloadUnasked();
    }
    lastUserId.current = userId;
    void router.invalidate();
  }, [router, userId]);
}

// Each look at the session renders the root again; the pages need that only when the session changed.
const App = memo(function App({ router, session }: { router: AppRouter; session: Session | null }) {
  const auth = session ? { ...session, isAuthenticated: true as const } : { isAuthenticated: false as const };

  return (
    <TitleBarShell>
      <ErrorBoundary name="app" fallback={AppErrorFallback}>
        {!isSupportView && <SyncIdentity user={session?.user} />}
        <DesktopSessionSignal />
        <AuthStateProvider isAuthenticated={auth.isAuthenticated}>
          <RouterProvider router={router} context={{ auth }} />
        </AuthStateProvider>
      </ErrorBoundary>
    </TitleBarShell>
  );
});
