// Runs in the head before the first paint: a dark page must never flash white.
import { applyAppearance, readStoredColorScheme, resolveDark } from '@/utils/colorScheme';

const isDark = resolveDark(readStoredColorScheme(), matchMedia('(prefers-color-scheme: dark)').matches);
applyAppearance(window, isDark, isDark ? '#1E1C1A' : '#FFFFFF');
