/*
 * Leads from the browser back into the desktop app. The address after the /desktop-return prefix
 * is resolved to a target; without one, the visitor gets a notice and a way to the dashboard. With
 * one, the launcher builds a deep link, opens it once mounted, and offers the same target as links
 * for the app and for the browser.
 */
import { Button } from '@veltrana/design-system/button';
import {
  buildReturnDeepLink,
  type ExternalReturnTarget,
  resolveReturnTarget,
} from '@veltrana/shared/desktop-return';
import { useEffect } from 'react';

import { Notice } from '@/components/page/Notice';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { APP_PATHS } from '@/lib/appPaths';
import { desktopProtocol } from '@/lib/auth/desktopHandOff';

import { AuthLayout } from './kit/AuthLayout';
import { DESKTOP_AUTH_KICKER, DESKTOP_RETURN_STORY } from './kit/authStories';

const brand = { kicker: DESKTOP_AUTH_KICKER, story: DESKTOP_RETURN_STORY };

/** Where the browser ends up after an errand for the desktop app. It opens the app at the page named here. */
export function DesktopReturnPage() {
  usePageTitleUpdate('Zurück zur App');
  // Not the router's texts: they write a repeated parameter as one, and drop a slash at the end.
  const { pathname, search } = window.location;
  // '/desktop-return/a/' with '?x=1&x=2' is passed on as '/a/' and the same query. The pattern is
  // anchored, so only a prefix at the very start is cut off.
  const target = resolveReturnTarget(pathname.replace(/^\/desktop-return/, ''), search);

  if (!target) {
    return (
      <AuthLayout
        {...brand}
        title="Dieser Link ist ungültig"
        intro="Öffne die Veltrana-App und mach dort weiter, wo du aufgehört hast."
      >
        <Button asChild className="w-full">
          <a href={APP_PATHS.dashboard}>Zum Dashboard</a>
        </Button>
      </AuthLayout>
    );
  }
  return (
    <AuthLayout
      {...brand}
      title="Zurück zu Veltrana"
      intro="Die App öffnet sich jetzt. Falls dein Browser fragt, ob er die App öffnen darf, bestätige das."
    >
      <DesktopReturnLauncher target={target} />
    </AuthLayout>
  );
}

function DesktopReturnLauncher({ target }: { target: ExternalReturnTarget }) {
  // A string, so the effect below compares it by value: another render with an equal link does not
  // open the app again.
  const link = buildReturnDeepLink(desktopProtocol, target);

  useEffect(() => {
    // The delay of 0 lets the cleanup cancel a launch whose component is removed at once, as in
    // the extra mount of React's Strict Mode; the app is then asked for once, not twice.
    const timer = setTimeout(() => window.location.assign(link), 0);
    return () => clearTimeout(timer);
  }, [link]);

  return (
    <>
      <Notice variant="clover">Du kannst diesen Tab schließen, sobald die App offen ist.</Notice>
      <div className="flex flex-col gap-3">
        <Button asChild className="w-full">
          <a href={link}>Veltrana öffnen</a>
        </Button>
        <Button asChild variant="subtle" className="w-full">
          <a href={target.path + target.search}>Im Browser weitermachen</a>
        </Button>
      </div>
      <p className="text-muted-foreground text-sm">
        Es passiert nichts? Klicke auf „Veltrana öffnen“. Ohne installierte App geht es im Browser weiter.
      </p>
    </>
  );
}
