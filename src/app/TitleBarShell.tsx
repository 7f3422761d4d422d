import type { ReactNode } from 'react';

import { AppTitleBarFrame } from '@/components/app-shell/app-shell';
import { hasOwnTitleBar } from '@/lib/desktop/bridge';

/** Where the page draws the window's title bar, every screen stands under it, that of a failed start too. */
export function TitleBarShell({ children }: { children: ReactNode }) {
  return hasOwnTitleBar ? <AppTitleBarFrame>{children}</AppTitleBarFrame> : children;
}
