import { scrollToTop } from '@veltrana/design-system/scroll';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ArrowUp } from 'lucide-react';
import { useEffect, useState } from 'react';

import { webAuthClient } from '@/lib/auth/webAuthClient';

import { EDGE_TAB_CLASS } from './edgeTabClass';

const LABEL = 'Nach oben scrollen';

export function ScrollToTopButton() {
  const { data: session } = webAuthClient.useSession();
  const isScrolled = useIsScrolled();
  if (!session) return null;

  return (
    <Tooltip delayDuration={600}>
      <TooltipTrigger asChild>
        <button
          type="button"
          aria-label={LABEL}
          tabIndex={isScrolled ? undefined : -1}
          className={mergeClassNames(
            EDGE_TAB_CLASS,
            'bottom-48 h-8 transition-[translate,opacity] duration-300 max-md:hidden motion-reduce:transition-none',
            !isScrolled && 'translate-x-full opacity-0',
          )}
          onClick={scrollToTop}
        >
          <ArrowUp className="size-4" />
        </button>
      </TooltipTrigger>
      <TooltipContent side="left">{LABEL}</TooltipContent>
    </Tooltip>
  );
}

function useIsScrolled() {
  const [isScrolled, setIsScrolled] = useState(false);

  useEffect(() => {
    const follow = () => setIsScrolled(window.scrollY > 1);
    follow();
    window.addEventListener('scroll', follow, { passive: true });
    return () => window.removeEventListener('scroll', follow);
  }, []);
  return isScrolled;
}
