import { Link } from '@tanstack/react-router';
import { tabsSegmentedListClassName, tabsSegmentedTriggerClassName } from '@veltrana/design-system/tabs';

/** Signing in and registering are two pages. What the address carries goes along. */
export function AuthTabs() {
  return (
    <nav aria-label="Anmelden oder Konto erstellen" className={tabsSegmentedListClassName}>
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
    </nav>
  );
}
