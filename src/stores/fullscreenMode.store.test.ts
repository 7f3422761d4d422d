import { beforeEach, expect, test, vi } from 'vitest';

const root = document.documentElement;
const themeColor = () => document.querySelector('meta[name="theme-color"]')?.getAttribute('content');

let systemDark: { matches: boolean; change: () => void };

beforeEach(() => {
  vi.resetModules();
  localStorage.clear();
  root.className = '';
  root.removeAttribute('data-app-fullscreen');
  root.style.setProperty('--c-bg-background', '#ffffff');
  document.head.innerHTML =
    '<meta name="theme-color" content="#ffffff"><meta name="color-scheme" content="light">';
  systemDark = { matches: false, change: () => {} };
  vi.stubGlobal('matchMedia', () => ({
    get matches() {
      return systemDark.matches;
    },
    addEventListener: (_: string, listener: () => void) => (systemDark.change = listener),
    removeEventListener: () => (systemDark.change = () => {}),
  }));
});

test('"system" follows the operating system while the page is open', async () => {
  localStorage.setItem('veltrana-color-scheme', 'system');
  const { getColorSchemeController } = await import('./fullscreenMode.store');
  getColorSchemeController();
  expect(root.classList.contains('dark')).toBe(false);

  systemDark.matches = true;
  systemDark.change();
  expect(root.classList.contains('dark')).toBe(true);
  expect(root.style.colorScheme).toBe('dark');
});

test('what is printed is light', async () => {
  localStorage.setItem('veltrana-color-scheme', 'dark');
  const { getColorSchemeController } = await import('./fullscreenMode.store');
  getColorSchemeController();

  window.dispatchEvent(new Event('beforeprint'));
  expect(root.classList.contains('dark')).toBe(false);
  window.dispatchEvent(new Event('afterprint'));
  expect(root.classList.contains('dark')).toBe(true);
});

test('a choice made in another tab, and cleared storage, reach this one', async () => {
  const { getColorScheme } = await import('./fullscreenMode.store');
  getColorScheme();
  const fromOtherTab = (key: string | null, newValue: string | null) =>
    window.dispatchEvent(new StorageEvent('storage', { key, newValue, storageArea: localStorage }));

  fromOtherTab('veltrana-color-scheme', 'dark');
  expect([getColorScheme(), root.classList.contains('dark')]).toEqual(['dark', true]);
  fromOtherTab('something-else', 'light');
  expect(getColorScheme()).toBe('dark');
  fromOtherTab(null, null);
  expect(getColorScheme()).toBe('light');
});

test('a fullscreen screen keeps its status bar colour when the scheme changes', async () => {
  const { setColorScheme, useFullscreenModeStore } = await import('./fullscreenMode.store');
  const { setFullscreenMode } = useFullscreenModeStore.getState();

  setFullscreenMode(true, '#123456');
  setColorScheme('dark');
  expect(themeColor()).toBe('#123456');

  setFullscreenMode(false);
  expect(themeColor()).toBe('#ffffff');
  expect(root.hasAttribute('data-app-fullscreen')).toBe(false);
});
