import { create } from 'zustand';

import { browserStorage } from '@/lib/webStorage';
import {
  applyAppearance,
  backgroundColor,
  COLOR_SCHEME_STORAGE_KEY,
  type ColorSchemePreference,
  normalizeColorScheme,
  readStoredColorScheme,
  resolveDark,
  writeMeta,
} from '@/utils/colorScheme';

type ColorSchemeController = ReturnType<typeof createColorSchemeController>;

let controller: ColorSchemeController | undefined;

/** Keeps the chosen colour scheme in force: follows the system and choices made in other tabs. */
export function getColorSchemeController() {
  return (controller ??= createColorSchemeController());
}

export const getColorScheme = () => getColorSchemeController().getSnapshot();
export const setColorScheme = (preference: ColorSchemePreference) =>
  getColorSchemeController().set(preference);
export const subscribeColorScheme = (listener: () => void) => getColorSchemeController().subscribe(listener);

type FullscreenMode = {
  isFullscreenMode: boolean;
  /** Colour of the phone's status bar; null follows the page background. */
  themeColor: string | null;
  setFullscreenMode: (isFullscreenMode: boolean, themeColor?: string) => void;
};

/** On while a screen takes the whole phone display. */
export const useFullscreenModeStore = create<FullscreenMode>((set) => ({
  isFullscreenMode: false,
  themeColor: null,
  setFullscreenMode: (isFullscreenMode, themeColor) =>
    set({ isFullscreenMode, themeColor: isFullscreenMode ? (themeColor ?? null) : null }),
}));

let unfollowScheme: (() => void) | undefined;

useFullscreenModeStore.subscribe(({ isFullscreenMode }) => {
  document.documentElement.toggleAttribute('data-app-fullscreen', isFullscreenMode);
  if (isFullscreenMode) {
    unfollowScheme ??= subscribeColorScheme(colorStatusBar);
  } else {
    unfollowScheme?.();
    unfollowScheme = undefined;
  }
  colorStatusBar();
});

function colorStatusBar() {
  const { themeColor } = useFullscreenModeStore.getState();
  writeMeta(document, 'theme-color', themeColor ?? backgroundColor(window));
}

function createColorSchemeController() {
  const systemDark = window.matchMedia('(prefers-color-scheme: dark)');
  const listeners = new Set<() => void>();
  let preference = readStoredColorScheme();

  function apply() {
    applyAppearance(window, resolveDark(preference, systemDark.matches));
    listeners.forEach((listener) => listener());
  }

  // Storage events come from other tabs only; one without a key means that everything was cleared.
  function followOtherTabs({ key, newValue, storageArea }: StorageEvent) {
    if (key !== null && key !== COLOR_SCHEME_STORAGE_KEY) return;
    if (!isLocalStorage(storageArea)) return;
    preference = normalizeColorScheme(newValue);
    apply();
  }

  // Paper is white, and ink for a dark ground would not show on it.
  const applyToPaper = () => applyAppearance(window, false);

  systemDark.addEventListener('change', apply);
  window.addEventListener('storage', followOtherTabs);
  window.addEventListener('beforeprint', applyToPaper);
  window.addEventListener('afterprint', apply);
  apply();

  return {
    getSnapshot: () => preference,
    set(next: ColorSchemePreference) {
      preference = normalizeColorScheme(next);
      browserStorage.setItem(COLOR_SCHEME_STORAGE_KEY, preference);
      apply();
    },
    apply,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    dispose() {
      systemDark.removeEventListener('change', apply);
      window.removeEventListener('storage', followOtherTabs);
      window.removeEventListener('beforeprint', applyToPaper);
      window.removeEventListener('afterprint', apply);
      listeners.clear();
    },
  };
}

function isLocalStorage(area: Storage | null) {
  try {
    return area === null || area === localStorage;
  } catch {
    return false;
  }
}
