import type { ReactNode } from 'react';

import { hasOwnTitleBar } from '@/lib/desktop/bridge';
import { lazyPart } from '@/utils/lazyPart';

// One of three clients draws it, and it comes with the whole kit of the signed-in frame.
const AppTitleBarFrame = lazyPart(() =>
  import('@/components/app-shell/app-shell').then(({ AppTitleBarFrame: part }) => part),
);

/** Where the page draws the window's title bar, every screen stands under it, that of a failed start too. */
export function TitleBarShell({ children }: { children: ReactNode }) {
  return hasOwnTitleBar ? <AppTitleBarFrame>{children}</AppTitleBarFrame> : children;
}
