// Runs in the head before the first paint: a dark page must never flash white.
import {
  applyAppearance,
  COLOR_SCHEME_STORAGE_KEY,
  normalizeColorScheme,
  resolveDark,
} from '@/utils/colorScheme';

let stored: string | null = null;
try {
  stored = localStorage.getItem(COLOR_SCHEME_STORAGE_KEY);
} catch {
  // Blocked storage: the light scheme.
}

const isSystemDark = matchMedia('(prefers-color-scheme: dark)').matches;
const isDark = resolveDark(normalizeColorScheme(stored), isSystemDark);
applyAppearance(window, isDark, isDark ? '#1E1C1A' : '#FFFFFF');
