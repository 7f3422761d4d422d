import { readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

import { LENA } from '../../backend/story';
import { signInElsewhere, startWebApp, type WebApp } from './webApp';

const dist = resolve(import.meta.dirname, '../../dist');

/** What may travel before a page can be used. */
const PAGES = [
  { name: 'the sign-in page', path: '/login', sign: '#login-password', most: { requests: 15, kb: 250 } },
  {
    name: 'the signed-in frame',
    path: '/notifications', // a page with little of its own
    user: LENA,
    sign: '[data-slot=app-rail-item]',
    most: { requests: 25, kb: 340 },
  },
  {
    name: 'the dashboard',
    path: '/dashboard',
    user: LENA,
    sign: '[data-slot=app-rail-item]',
    most: { requests: 42, kb: 410 },
  },
];

/** Opens each of these pages in a fresh browser, and counts what it asked for until the page was there. */
export async function measureFirstPages() {
  const app = await startWebApp();
  const figures = [];
  for (const page of PAGES) figures.push({ ...page, ...(await measure(app, page)) });
  await app.stop();
  return figures;
}

async function measure(app: WebApp, { path, sign, user }: (typeof PAGES)[number]) {
  // An image, to be on the page's origin without any of its scripts.
  const page = await app.visit('/favicon.svg');
  if (user) await signInElsewhere(page, app.backend, user);
  await page.addInitScript({
    content: `new MutationObserver((_, observer) => {
      if (!document.querySelector('#root ${sign}')) return;
      window.firstPageAt = performance.now();
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true });`,
  });
  await page.goto(path);
  await page.waitForFunction('window.firstPageAt');
  const addresses = await page.evaluate<string[]>(`
    [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')]
      .filter(({ startTime }) => startTime < firstPageAt)
      .map(({ name }) => name)`);
  await page.context().close();

  const files = addresses
    .map((address) => new URL(address).pathname)
    .filter((file) => /\.(css|js)$/.test(file));
  return { requests: addresses.length, kb: files.reduce((sum, file) => sum + compressedKb(file), 0) };
}

/** As web servers send it; the local one sends files as they are. */
function compressedKb(file: string) {
  return brotliCompressSync(readFileSync(join(dist, file))).length / 1000;
}
