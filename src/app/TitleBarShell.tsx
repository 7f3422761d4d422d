import { lazy, type ReactNode, Suspense } from 'react';

import { hasOwnTitleBar } from '@/lib/desktop/bridge';

// Only one of three clients draws it, and it comes with the whole kit of the signed-in frame.
const AppTitleBarFrame = lazy(async () => {
  const { AppTitleBarFrame: frame } = await import('@/components/app-shell/app-shell');
  return { default: frame };
});

/** Where the page draws the window's title bar, every screen stands under it, that of a failed start too. */
export function TitleBarShell({ children }: { children: ReactNode }) {
  if (!hasOwnTitleBar) return children;
  return (
    <Suspense>
      <AppTitleBarFrame>{children}</AppTitleBarFrame>
    </Suspense>
  );
}
