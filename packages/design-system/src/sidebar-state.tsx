import {
  type ComponentProps,
  createContext,
  type CSSProperties,
  type RefObject,
  use,
  useCallback,
  useEffectEvent,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react';

import { mergeClassNames } from './utils';

export type SidebarContextValue = {
  open: boolean;
  /** `open` as the word that `data-state` carries. */
  state: 'expanded' | 'collapsed';
  setOpen: (open: boolean) => void;
  toggleSidebar: () => void;
  /** Lets the next section arrive with its sidebar open, while the present one stays as it is. */
  openNextSidebar: () => void;
  pendingOpen: RefObject<boolean>;
  width: number;
  /** Live feedback during a drag; nothing is stored. */
  setWidth: (width: number) => void;
  commitWidth: (width: number) => void;
};

const SidebarContext = createContext<SidebarContextValue | null>(null);

export function useSidebar() {
  const sidebar = use(SidebarContext);
  if (!sidebar) throw new Error('useSidebar must be used within a SidebarProvider.');
  return sidebar;
}

/** For what stands in a section's sidebar: it opens on arrival only, and before the first paint. */
export function useArrivingSidebar() {
  const sidebar = useSidebar();
  const openIfPending = useEffectEvent(() => {
    if (sidebar.pendingOpen.current) sidebar.setOpen(true);
  });
  useLayoutEffect(() => openIfPending(), []);
  return sidebar;
}

type SidebarProviderProps = ComponentProps<'div'> & {
  open?: boolean;
  defaultOpen?: boolean;
  onOpenChange?: (open: boolean) => void;
  /** Local-storage key of the open state; the width lies beside it. Without a key nothing is kept. */
  storageKey?: string;
};

export function SidebarProvider({
  open: controlledOpen,
  defaultOpen = true,
  onOpenChange,
  storageKey,
  style,
  className,
  ...props
}: SidebarProviderProps) {
  const [ownOpen, setOwnOpen] = useState(() => readStoredOpen(storageKey) ?? defaultOpen);
  const [width, setWidth] = useState(() => readStoredWidth(storageKey));
  const pendingOpen = useRef(false);
  const isControlled = controlledOpen !== undefined;
  const open = controlledOpen ?? ownOpen;

  const setOpen = useCallback(
    (nextOpen: boolean) => {
      pendingOpen.current = false;
      if (!isControlled) setOwnOpen(nextOpen);
      writeStored(storageKey, String(nextOpen));
      onOpenChange?.(nextOpen);
    },
    [isControlled, storageKey, onOpenChange],
  );

  const openNextSidebar = useCallback(() => {
    pendingOpen.current = true;
    writeStored(storageKey, 'true');
  }, [storageKey]);

  const commitWidth = useCallback(
    (nextWidth: number) => {
      const committed = clampSidebarWidth(nextWidth);
      setWidth(committed);
      writeStored(widthKey(storageKey), String(committed));
    },
    [storageKey],
  );

  const sidebar = useMemo<SidebarContextValue>(
    () => ({
      open,
      state: open ? 'expanded' : 'collapsed',
      setOpen,
      toggleSidebar: () => setOpen(!open),
      openNextSidebar,
      pendingOpen,
      width,
      setWidth,
      commitWidth,
    }),
    [open, setOpen, openNextSidebar, width, commitWidth],
  );

  return (
    <SidebarContext value={sidebar}>
      <div
        data-slot="sidebar-wrapper"
        className={mergeClassNames(
          'flex min-h-[calc(100svh-var(--app-title-bar-height,0px))] w-full',
          className,
        )}
        style={{ '--sidebar-offset': '0px', '--sidebar-width': `${width}px`, ...style } as CSSProperties}
        {...props}
      />
    </SidebarContext>
  );
}

export const SIDEBAR_MIN_WIDTH = 240;
export const SIDEBAR_MAX_WIDTH = 380;
export const SIDEBAR_WIDTH_STEP = 16;
export const SIDEBAR_DEFAULT_WIDTH = 272;

export function clampSidebarWidth(width: number) {
  return Math.min(Math.max(Math.round(width), SIDEBAR_MIN_WIDTH), SIDEBAR_MAX_WIDTH);
}

// The page document's boot script reads the same two keys before the first paint.
function widthKey(storageKey: string | undefined) {
  return storageKey && `${storageKey}-width`;
}

function readStoredOpen(storageKey: string | undefined) {
  const stored = readStored(storageKey);
  return stored === null ? null : stored === 'true';
}

function readStoredWidth(storageKey: string | undefined) {
  const stored = Number(readStored(widthKey(storageKey)));
  return stored ? clampSidebarWidth(stored) : SIDEBAR_DEFAULT_WIDTH; // 0 and NaN: nothing usable stored
}

function readStored(key: string | undefined) {
  if (!key) return null;
  try {
    return localStorage.getItem(key);
  } catch {
    return null; // storage is blocked, or the page is being rendered by the build
  }
}

function writeStored(key: string | undefined, value: string) {
  if (!key) return;
  try {
    localStorage.setItem(key, value);
  } catch {
    // A sidebar that forgets its state beats one that cannot be moved.
  }
}
