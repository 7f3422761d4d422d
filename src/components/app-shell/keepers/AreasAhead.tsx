import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { loadScreenCode } from '@/utils/loadScreenCode';
import { whenIdle } from '@/utils/whenIdle';

import { MAIN_NAV_ITEMS, MOBILE_TAB_BAR_IDS } from '../nav/mainNav';

/**
 * Loads the main areas while nobody waits for them. Those in the phone's tab bar come with their data, as for a pointer
 * that rests on a link: a thumb points at nothing before it presses.
 */
export function AreasAhead() {
  const router = useRouter();

  useEffect(() => {
    let isGone = false;

    async function loadAreas() {
      for (const { id, to } of LIKELY_FIRST) {
        await new Promise<void>(whenIdle);
        if (isGone) return;
        if (MOBILE_TAB_BAR_IDS.has(id)) await router.preloadRoute({ to });
        else await loadScreenCode(router, router.buildLocation({ to }));
      }
    }

    // Whoever goes to an area that didn't come tries again, and is told.
    if (!savesData()) loadAreas().catch(() => {});
    return () => void (isGone = true);
  }, [router]);

  return null;
}

const LIKELY_FIRST = MAIN_NAV_ITEMS.toSorted(
  (a, b) => Number(MOBILE_TAB_BAR_IDS.has(b.id)) - Number(MOBILE_TAB_BAR_IDS.has(a.id)),
);

function savesData() {
  const { connection } = navigator as { connection?: { saveData?: boolean; effectiveType?: string } };
  return connection?.saveData === true || /2g/.test(connection?.effectiveType ?? '');
}
