import { Link } from '@tanstack/react-router';
import { SegmentedNav, tabsSegmentedTriggerClassName } from '@veltrana/design-system/segmented-nav';

/** Signing in and registering are two pages. What the address carries goes along. */
export function AuthTabs() {
  return (
    <SegmentedNav aria-label="Anmelden oder Konto erstellen">
      <Link
        to="/login"
        search
        activeOptions={{ includeSearch: false }}
        className={tabsSegmentedTriggerClassName}
      >
        Anmelden
      </Link>
      <Link
        to="/register"
        search
        activeOptions={{ includeSearch: false }}
        className={tabsSegmentedTriggerClassName}
      >
        Konto erstellen
      </Link>
    </SegmentedNav>
  );
}
