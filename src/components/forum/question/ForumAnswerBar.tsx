/*
 * Keeps a full-width reply button fixed above the bottom bar of a phone and passes its click on to
 * focusComposer with the same composerId. useAnswerBarHidden measures the bar through barRef and
 * tells when it fades out and turns inert. Apart from phones nothing is rendered.
 */
import { Button } from '@veltrana/design-system/button';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { Reply } from 'lucide-react';
import { useRef } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';

import { focusComposer } from './focusComposer';
import { useAnswerBarHidden } from './useAnswerBarHidden';

/** On phones the way to the composer stays at hand below a long thread. */
export function ForumAnswerBar({ composerId }: { composerId: string }) {
  const isMobile = useIsMobile();
  const barRef = useRef<HTMLDivElement>(null);
  const isHidden = useAnswerBarHidden(composerId, barRef, isMobile);
  // Stands after the hooks, because React needs the same hooks in the same order on each render.
  if (!isMobile) return null;

  // A fixed element takes no room in the flow, so an empty block of h-14 keeps the end of the
  // thread from lying under the bar.
  return (
    <>
      <div aria-hidden className={mergeClassNames('h-14 shrink-0', WHERE_THERE_IS_ROOM)} />
      <div
        ref={barRef}
        aria-hidden={isHidden}
        inert={isHidden}
        className={mergeClassNames(
          'fixed inset-x-0 bottom-(--app-bottom-bar-height) z-30 border-t bg-background px-4 pt-2',
          '[display:var(--app-bottom-bar-display,block)]',
          // The tab bar below covers its part of the safe area already.
          'pb-[calc(0.5rem+max(0px,var(--app-safe-area-bottom)-var(--app-bottom-bar-height)))]',
          'transition-[opacity,translate] duration-200 motion-reduce:transition-none',
          isHidden && 'pointer-events-none translate-y-2 opacity-0',
          WHERE_THERE_IS_ROOM,
        )}
      >
        <Button type="button" className="w-full" onClick={() => focusComposer(composerId)}>
          <Reply aria-hidden />
          Frage beantworten
        </Button>
      </div>
    </>
  );
}

/**
 * Bar and empty block share it, so that neither is left without the other.
 */
const WHERE_THERE_IS_ROOM = 'lg:hidden [@media(orientation:landscape)_and_(max-height:480px)]:hidden';
