import type { ReactNode } from 'react';

import { readOnAt } from '@/utils/readOnAt';

type GuideAnchorLinkProps = {
  id: string;
  onNavigate: (id: string) => void;
  className?: string;
  children: ReactNode;
};

/** Jumps within the guide and leaves the address as it is. Opened in a new window, it leads to the same place. */
export function GuideAnchorLink({ id, onNavigate, className, children }: GuideAnchorLinkProps) {
  return (
    <a
      href={`#${id}`}
      className={className}
      onClick={(event) => {
        event.preventDefault();
        onNavigate(id);
        readOnAt(document.getElementById(id));
      }}
    >
      {children}
    </a>
  );
}
