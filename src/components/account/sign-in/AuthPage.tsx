import { getRouteApi } from '@tanstack/react-router';
import { lazy } from 'react';

import { toDesktopAuthorizeRequest } from '@/lib/auth/desktopRequest';
import { isDesktopClient } from '@/lib/auth/searchSchemas';
import { isDesktop } from '@/lib/desktop/bridge';

import { DesktopHandOffIncomplete } from '../desktop/DesktopHandOffIncomplete';
import { AuthForms, type AuthTab } from './AuthForms';

// Most visitors come for the web app alone. While one of these loads, the route shows its skeleton.
const DesktopHandOffFlow = lazy(() =>
  import('../desktop/DesktopHandOffFlow').then(({ DesktopHandOffFlow: component }) => ({
    default: component,
  })),
);
const DesktopSignInScreen = lazy(() =>
  import('../desktop/DesktopSignInScreen').then(({ DesktopSignInScreen: component }) => ({
    default: component,
  })),
);

type AuthPageProps = { tab: AuthTab; socialAuthError?: string };

/** The way in depends on who asks: the desktop app, a browser that it sent, or a browser for itself. */
export function AuthPage(props: AuthPageProps) {
  const search = getRouteApi('/_not-authed').useSearch();
  if (isDesktop) return <DesktopSignInScreen />;
  if (!isDesktopClient(search)) return <AuthForms {...props} />;

  const request = toDesktopAuthorizeRequest(search);
  return request ? <DesktopHandOffFlow request={request} {...props} /> : <DesktopHandOffIncomplete />;
}
