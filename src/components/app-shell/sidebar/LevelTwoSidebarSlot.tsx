import { createContext, type ReactNode, use, useCallback, useMemo, useState } from 'react';

type LevelTwoSidebarContextValue = {
  /** Where the section's sidebar is drawn, right after the rail. */
  slot: HTMLElement | null;
  setSlot: (slot: HTMLElement | null) => void;
  sidebarCount: number;
  /** Counts a sidebar that is on screen, until the returned function is called. */
  registerSidebar: () => () => void;
};

export const LevelTwoSidebarContext = createContext<LevelTwoSidebarContextValue | null>(null);

/** Lets a section, deep inside the page, show its sidebar beside the rail. */
export function LevelTwoSidebarProvider({ children }: { children: ReactNode }) {
  const [slot, setSlot] = useState<HTMLElement | null>(null);
  const [sidebarCount, setSidebarCount] = useState(0);

  const registerSidebar = useCallback(() => {
    setSidebarCount((count) => count + 1);
    return () => setSidebarCount((count) => count - 1);
  }, []);

  const value = useMemo(
    () => ({ slot, setSlot, sidebarCount, registerSidebar }),
    [slot, sidebarCount, registerSidebar],
  );
  return <LevelTwoSidebarContext value={value}>{children}</LevelTwoSidebarContext>;
}

export function LevelTwoSidebarSlot() {
  const sidebar = use(LevelTwoSidebarContext);
  return <div data-slot="level-two-sidebar-slot" ref={sidebar?.setSlot} className="contents max-lg:hidden" />;
}

export function useHasLevelTwoSidebar() {
  return (use(LevelTwoSidebarContext)?.sidebarCount ?? 0) > 0;
}

/** True inside the signed-in frame. */
export function useIsInLevelTwoSidebarProvider() {
  return use(LevelTwoSidebarContext) !== null;
}
