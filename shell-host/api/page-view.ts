import type { Page } from '../browser/page.ts';

/** How the page is shown: its zoom and its colour scheme. */
export function createPageView(page: Page) {
  let zoomFactor = 1;

  /** Chromium's protocol has no zoom of its own: the page gets a smaller window, and its picture is enlarged. */
  async function applyZoom() {
    await page.send('Emulation.clearDeviceMetricsOverride');
    if (zoomFactor === 1) return;
    const size = (await page.evaluate('({ width: innerWidth, height: innerHeight })')) as Record<
      'width' | 'height',
      number
    >;
    await page.send('Emulation.setDeviceMetricsOverride', {
      width: Math.round(size.width / zoomFactor),
      height: Math.round(size.height / zoomFactor),
      scale: zoomFactor,
      deviceScaleFactor: 0,
      mobile: false,
    });
  }

  return {
    applyZoom,
    getZoomFactor: () => zoomFactor,
    setZoomFactor: (factor: number) => {
      zoomFactor = factor;
      void applyZoom();
    },
    setColorScheme: (value: '' | 'light' | 'dark') => {
      void page.send('Emulation.setEmulatedMedia', { features: [{ name: 'prefers-color-scheme', value }] });
    },
  };
}
