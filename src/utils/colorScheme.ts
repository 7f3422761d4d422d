export type ColorSchemePreference = 'light' | 'dark' | 'system';

export const COLOR_SCHEME_STORAGE_KEY = 'veltrana-color-scheme';

/** What the user chose last; without a choice, or where storage is blocked, the light scheme. */
export function readStoredColorScheme(): ColorSchemePreference {
  try {
    return normalizeColorScheme(localStorage.getItem(COLOR_SCHEME_STORAGE_KEY));
  } catch {
    return 'light';
  }
}

export function normalizeColorScheme(value: unknown): ColorSchemePreference {
  return value === 'dark' || value === 'system' ? value : 'light';
}

export function resolveDark(preference: ColorSchemePreference, isSystemDark: boolean) {
  return preference === 'dark' || (preference === 'system' && isSystemDark);
}

export function applyAppearance(view: Window, isDark: boolean, fallbackColor = '') {
  const { documentElement: root } = view.document;
  const scheme = isDark ? 'dark' : 'light';
  root.classList.toggle('dark', isDark);
  root.style.colorScheme = scheme;
  writeMeta(view.document, 'color-scheme', scheme);

  // A screen that fills the phone's display chooses the colour of the status bar itself.
  if (root.hasAttribute('data-app-fullscreen')) return;
  writeMeta(view.document, 'theme-color', backgroundColor(view) || fallbackColor);
}

export function backgroundColor(view: Window) {
  return view.getComputedStyle(view.document.documentElement).getPropertyValue('--c-bg-background').trim();
}

export function writeMeta(page: Document, name: string, content: string) {
  const meta = page.querySelector<HTMLMetaElement>(`meta[name="${name}"]`);
  // To say the same colour scheme again would have the browser style the whole page anew.
  if (meta && content && meta.content !== content) meta.content = content;
}
