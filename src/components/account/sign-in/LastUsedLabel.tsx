import { Badge } from '@veltrana/design-system/badge';
import { History } from 'lucide-react';
import type { ReactNode } from 'react';

type LastUsedLabelProps = { children: ReactNode; icon?: ReactNode; hintId: string; isLastUsed: boolean };

/**
 * What a sign-in button says. The one that led in last time is marked: by a badge on its edge, or on phones, where
 * that would touch its neighbour, by a second line.
 */
export function LastUsedLabel({ children, icon, hintId, isLastUsed }: LastUsedLabelProps) {
  if (!isLastUsed) {
    return (
      <>
        {icon}
        {children}
      </>
    );
  }
  return (
    <>
      {icon}
      <span className={icon ? 'flex flex-col items-start' : 'flex flex-col items-center'}>
        {children}
        <span id={hintId} aria-hidden className="text-xs font-normal opacity-75 sm:hidden">
          Zuletzt verwendet
        </span>
      </span>
      <Badge
        aria-hidden
        variant="lagoon"
        className="pointer-events-none absolute -top-3 right-4 hidden sm:inline-flex"
      >
        <History />
        Zuletzt verwendet
      </Badge>
    </>
  );
}

/** Room for the second line. */
export const LAST_USED_BUTTON_CLASSES = 'max-sm:h-auto max-sm:py-1.5';
