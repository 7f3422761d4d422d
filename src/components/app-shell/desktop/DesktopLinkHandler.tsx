import { useRouter } from '@tanstack/react-router';
import { useEffect } from 'react';

/** The program has one window: a link to one of our pages that asks for another one opens in this one. */
export function DesktopLinkHandler() {
  const router = useRouter();

  useEffect(() => {
    const follow = (event: MouseEvent) => {
      const link = event.target instanceof Element && event.target.closest<HTMLAnchorElement>('a[href]');
      if (!link || event.defaultPrevented || link.isContentEditable || link.hasAttribute('download')) return;
      const isOurs = link.protocol === location.protocol && link.host === location.host;
      const asksForWindow = link.target === '_blank' || event.ctrlKey || event.metaKey || event.shiftKey;
      if (!isOurs || !asksForWindow) return;
      event.preventDefault();
      void router.navigate({ href: link.pathname + link.search + link.hash });
    };

    document.addEventListener('click', follow); // after the links' own handlers
    return () => document.removeEventListener('click', follow);
  }, [router]);
  return null;
}
