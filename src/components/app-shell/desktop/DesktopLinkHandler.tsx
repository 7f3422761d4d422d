import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

import { listen } from '@/utils/listen';

const MIDDLE_BUTTON = 1;

/** The program has one window: a link to one of our pages that asks for another one opens in this one. */
export function DesktopLinkHandler() {
  const router = useRouter();

  useEffect(() => {
    const follow = (event: MouseEvent) => {
      if (event.button > MIDDLE_BUTTON) return; // opens a menu, or leads back and forward
      const link = event.target instanceof Element && event.target.closest<HTMLAnchorElement>('a[href]');
      if (!link || event.defaultPrevented || link.isContentEditable || link.hasAttribute('download')) return;
      const isOurs = link.protocol === location.protocol && link.host === location.host;
      const asksForWindow = link.target === '_blank' || event.ctrlKey || event.metaKey || event.shiftKey;
      if (!isOurs || !(asksForWindow || event.button === MIDDLE_BUTTON)) return;
      event.preventDefault();
      void router.navigate({ href: link.pathname + link.search + link.hash });
    };
    return listen(document, ['click', 'auxclick'], follow); // after the links' own handlers
  }, [router]);
  return null;
}
