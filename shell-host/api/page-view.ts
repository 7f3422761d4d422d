import type { Page } from '../browser/page.ts';
import { whenBrowserRuns } from '../browser/running.ts';

type Size = { width: number; height: number };

// The browser keeps to itself that a zoomed window has a new size.
const RESIZE_CHECK_MS = 500;

/** How the page is shown: its zoom and its colour scheme. */
export function createPageView(page: Page) {
  let zoomFactor = 1;
  let frame: Size | undefined; // what the window has around its page
  let shown = '';
  let timer: NodeJS.Timeout | undefined;

  /** Chromium's protocol has no zoom: the page gets a smaller window, and its picture is enlarged. */
  async function zoom() {
    const whole = await getWindowSize(page);
    if (!frame) {
      const inner = (await page.evaluate('({ width: innerWidth, height: innerHeight })')) as Size;
      frame = { width: whole.width - inner.width, height: whole.height - inner.height };
    }
    if (zoomFactor === 1) return; // it has been taken back meanwhile
    const width = Math.round((whole.width - frame.width) / zoomFactor);
    const height = Math.round((whole.height - frame.height) / zoomFactor);
    if (shown === `${width}×${height}`) return;
    shown = `${width}×${height}`;
    await page.send('Emulation.setDeviceMetricsOverride', {
      width,
      height,
      scale: zoomFactor,
      deviceScaleFactor: 0,
      mobile: false,
    });
  }

  return {
    getZoomFactor: () => zoomFactor,
    setZoomFactor: (factor: number) => {
      zoomFactor = factor;
      clearInterval(timer);
      if (factor === 1) {
        shown = '';
        void page.send('Emulation.clearDeviceMetricsOverride');
      } else {
        const update = () => void zoom().catch(() => clearInterval(timer)); // the window is gone
        update();
        timer = setInterval(update, RESIZE_CHECK_MS);
      }
    },
    setColorScheme: (value: '' | 'light' | 'dark') => {
      void page.send('Emulation.setEmulatedMedia', { features: [{ name: 'prefers-color-scheme', value }] });
    },
  };
}

async function getWindowSize(page: Page): Promise<Size> {
  const { id: targetId } = await page.whenAttached();
  const { devTools } = await whenBrowserRuns();
  const { bounds } = await devTools.send('Browser.getWindowForTarget', { targetId });
  return { width: bounds.width ?? 0, height: bounds.height ?? 0 };
}
