import { useEffect, useEffectEvent } from 'react';

import {
  consumeMenuIntent,
  isMenuIntentPending,
  type MenuIntent,
  subscribeMenuIntent,
} from '@/stores/menuIntent.store';

/** Stands on the page that can create what a desktop menu asks for, and tells it to when it is asked. */
export function MenuIntentConsumer({ intent, onIntent }: { intent: MenuIntent; onIntent: () => void }) {
  const act = useEffectEvent(onIntent);

  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const check = () => {
      if (!isMenuIntentPending(intent)) return;
      clearTimeout(timer);
      // Not at once: what the page mounts only to take it down again must not use the intent up.
      timer = setTimeout(() => consumeMenuIntent(intent) && act());
    };
    check();
    const unsubscribe = subscribeMenuIntent(check);
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, [intent]);
  return null;
}
