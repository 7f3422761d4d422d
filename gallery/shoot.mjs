/**
 * Pictures of the gallery in both schemes at desktop and phone width, each checked by axe:
 *
 *   node gallery/shoot.mjs <folder> [page …]
 *
 * Without pages it takes all of them.
 */
import { mkdirSync, readdirSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

import { chromium } from 'playwright-core';
import { register } from 'tsx/esm/api';

import { serveGallery } from './serve.mjs';

register(); // for what is written in TypeScript
const { ensureChromium } = await import('../scripts/chromium.ts');

const [folder, ...wanted] = process.argv.slice(2);
if (!folder) throw new Error('Usage: node gallery/shoot.mjs <folder> [page …]');
mkdirSync(folder, { recursive: true });

const here = import.meta.dirname;
const pages =
  wanted.length > 0 ? wanted : readdirSync(join(here, 'pages')).map((file) => file.replace('.tsx', ''));
const axe = createRequire(import.meta.url).resolve('axe-core/axe.min.js');

const gallery = await serveGallery();
const browser = await chromium.launch({ executablePath: ensureChromium(), args: ['--no-sandbox'] });
let faults = 0;

for (const page of pages) {
  for (const width of [1440, 390]) {
    for (const scheme of ['light', 'dark']) {
      const name = `${page}-${width}-${scheme}`;
      const tab = await open(page, width, scheme);
      await tab.screenshot({ path: join(folder, `${name}.png`), fullPage: true });
      await check(tab, name);

      const openers = await tab.locator('[data-shoot]').allTextContents();
      await tab.close();

      for (const [index, label] of openers.entries()) {
        const opened = await open(page, width, scheme);
        await opened.locator('[data-shoot]').nth(index).click();
        await settle(opened);
        const openedName = `${name}-${label.replaceAll(/\W+/g, '-').toLowerCase()}`;
        await opened.screenshot({ path: join(folder, `${openedName}.png`) });
        await check(opened, openedName);
        await opened.close();
      }
    }
  }
}

await browser.close();
await gallery.close();
console.log(faults === 0 ? 'No accessibility faults.' : `${faults} accessibility faults.`);
process.exitCode = faults === 0 ? 0 : 1;

async function open(page, width, scheme) {
  const isPhone = width < 768;
  const context = await browser.newContext({
    viewport: { width, height: isPhone ? 844 : 900 },
    isMobile: isPhone,
    hasTouch: isPhone,
  });
  const tab = await context.newPage();
  tab.on('pageerror', (error) => console.log(`${page}: ${error.message}`));
  await tab.goto(`${gallery.address}?page=${page}&scheme=${scheme}&bare`, { waitUntil: 'networkidle' });
  await settle(tab);
  return tab;
}

/** Fonts there, and every opening or closing done. What moves for longer is content. */
async function settle(tab) {
  await tab.evaluate(async () => {
    await document.fonts.ready;
    const running = document.getAnimations().filter((animation) => {
      return animation.effect?.getComputedTiming().endTime <= 1000;
    });
    await Promise.allSettled(running.map((animation) => animation.finished));
  });
}

async function check(tab, name) {
  await tab.addScriptTag({ path: axe });
  const options = {
    runOnly: ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'],
    rules: {
      // Chromium puts a scrolling region without a control into the tab order by itself.
      'scrollable-region-focusable': { enabled: false },
      // An open list holds the focus, so what it hides cannot be reached.
      'aria-hidden-focus': { enabled: false },
      // What a button shows beside its label, a count or a key, is no name to call it by.
      'label-content-name-mismatch': { enabled: false },
    },
  };
  const { violations } = await tab.evaluate((chosen) => window.axe.run(document, chosen), options);
  for (const { id, help, nodes } of violations) {
    faults += nodes.length;
    console.log(`${name}: ${id}, ${help}`);
    for (const node of nodes.slice(0, 5))
      console.log(`    ${node.html.slice(0, 160)}\n    ${node.any[0]?.message ?? ''}`);
  }
}
