import { Outlet, rootRouteId, useRouteContext } from '@tanstack/react-router';
import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';
import { OptionalPart } from '@/components/errors/OptionalPart';
import { useMobileAppVersionGate } from '@/components/status/useMobileAppVersionGate';
import { usePageSettled } from '@/hooks/usePageSettled';
import { UNAUTHORIZED_RESPONSE_EVENT } from '@/lib/api/apiFailure';
import { performSignOut } from '@/lib/auth/performSignOut';
import { showsConsentBanner } from '@/lib/consent/consentEvents';
import { logger } from '@/lib/logger';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { lazyPart } from '@/utils/lazyPart';
import { removeInitialShell } from '@/utils/removeInitialShell';

import { PageToaster } from './PageToaster';
import { useReturnToPlace } from './useReturnToPlace';

const ConsentGate = lazyPart(() =>
  import('@/components/consent/ConsentGate').then(({ ConsentGate: part }) => part),
);
const ConfirmDialogHost = lazyPart(() =>
  import('@veltrana/design-system/confirm-dialog').then(({ ConfirmDialogHost: part }) => part),
);
const OutdatedAppScreen = lazyPart(() =>
  import('@/components/status/OutdatedAppScreen').then(({ OutdatedAppScreen: part }) => part),
);

/** Frames every page, and answers what concerns the whole of it: a lost session, an old phone app. */
export function RootLayout() {
  const isPageSettled = usePageSettled();
  const versionGate = useMobileAppVersionGate();
  const userId = useRouteContext({
    from: rootRouteId,
    select: ({ auth }) => (auth.isAuthenticated ? auth.user.id : undefined),
  });
  useSignOutWhenUnauthorized();
  useReturnToPlace();
  useLayoutEffect(removeInitialShell, []);

  // The backend may raise the oldest version while somebody types.
  if (typeof versionGate === 'object' && !versionGate.isVersionSupported && !hasUnsavedChanges()) {
    const { currentVersion, minimumVersion } = versionGate;
    return <OutdatedAppScreen currentVersion={currentVersion} minimumVersion={minimumVersion} />;
  }

  return (
    <>
      {isPageSettled && (
        <OptionalPart name="confirm-dialog">
          <ConfirmDialogHost />
        </OptionalPart>
      )}
      {isPageSettled && showsConsentBanner() && (
        // Blockers like to swallow whatever speaks of consent; the page has to do without it then.
        <ErrorBoundary name="consent" fallback={null}>
          <ConsentGate key={userId ?? 'anonymous'} userId={userId} />
        </ErrorBoundary>
      )}
      <div className="flex min-h-[calc(100dvh-var(--app-title-bar-height,0px))] flex-col">
        <Outlet />
        <PageToaster />
      </div>
    </>
  );
}

const SIGN_OUT_PAUSE_MS = 1000;

/** A lost session makes every running call fail, one after the other: that is one sign-out. */
function useSignOutWhenUnauthorized() {
  const isSigningOut = useRef(false);

  const signOut = useEffectEvent(async () => {
    if (isSigningOut.current) return logger.debug('Already signing out, ignoring 401');
    logger.info('Unauthorized response received, signing out');
    isSigningOut.current = true;
    // A failure was shown and reported where it happened; the next refused call tries again.
    await performSignOut().catch(() => {});
    setTimeout(() => (isSigningOut.current = false), SIGN_OUT_PAUSE_MS);
  });

  useEffect(() => {
    const listener = () => void signOut();
    document.addEventListener(UNAUTHORIZED_RESPONSE_EVENT, listener);
    return () => document.removeEventListener(UNAUTHORIZED_RESPONSE_EVENT, listener);
  }, []);
}
