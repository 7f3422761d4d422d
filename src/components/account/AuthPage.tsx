import { getRouteApi } from '@tanstack/react-router';

import { toDesktopAuthorizeRequest } from '@/lib/auth/desktopRequest';
import { isDesktopClient } from '@/lib/auth/searchSchemas';
import { isDesktop } from '@/lib/desktop/bridge';

import { AuthForms, type AuthTab } from './AuthForms';
import { DesktopHandOffFlow } from './DesktopHandOffFlow';
import { DesktopHandOffIncomplete } from './DesktopHandOffIncomplete';
import { DesktopSignInScreen } from './DesktopSignInScreen';

type AuthPageProps = { tab: AuthTab; socialAuthError?: string };

/** The way in depends on who asks: the desktop app, a browser that it sent, or a browser for itself. */
export function AuthPage(props: AuthPageProps) {
  const search = getRouteApi('/_not-authed').useSearch();
  if (isDesktop) return <DesktopSignInScreen />;
  if (!isDesktopClient(search)) return <AuthForms {...props} />;

  const request = toDesktopAuthorizeRequest(search);
  return request ? <DesktopHandOffFlow request={request} {...props} /> : <DesktopHandOffIncomplete />;
}
