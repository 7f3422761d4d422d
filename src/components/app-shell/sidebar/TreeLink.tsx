import { useRouter } from '@tanstack/react-router';
import type { ComponentProps, MouseEvent, PointerEvent } from 'react';

type TreeLinkProps = Omit<ComponentProps<'a'>, 'href'> & { to: string; search?: Record<string, unknown> };

/** The router's own links each watch the address, which takes too long for the hundreds of a tree. */
export function TreeLink({ to, search, onClick, onPointerEnter, ...props }: TreeLinkProps) {
  const router = useRouter();
  const target = { to, search };

  function follow(event: MouseEvent<HTMLAnchorElement>) {
    onClick?.(event);
    const opensElsewhere = event.metaKey || event.ctrlKey || event.shiftKey || event.altKey;
    if (event.defaultPrevented || opensElsewhere || event.button !== 0) return;
    event.preventDefault();
    void router.navigate(target);
  }

  function preload(event: PointerEvent<HTMLAnchorElement>) {
    onPointerEnter?.(event);
    void router.preloadRoute(target).catch(() => undefined); // a click will tell what is wrong
  }

  const href = to + (search ? router.options.stringifySearch(search) : '');
  return <a href={href} onClick={follow} onPointerEnter={preload} {...props} />;
}
