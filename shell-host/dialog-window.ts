/** A program of its own that shows one dialog: the question comes in as JSON, the reply goes out as JSON. */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { startChromium } from './browser/chromium.ts';
import { setBrowser } from './browser/running.ts';
import { openTab, watchTabs } from './browser/tabs.ts';

export type Question = {
  title: string;
  message: string;
  detail: string;
  buttons: readonly string[];
  /** What closing the window counts as. */
  cancelId: number;
  defaultId: number;
  checkboxLabel: string;
  checkboxChecked: boolean;
  /** Asks for the name of a file, too. */
  path?: string;
};
export type Reply = { response: number; checkboxChecked: boolean; path: string };

const WIDTH = 480;

void ask(JSON.parse(readFileSync(0, 'utf8')) as Question).then((reply) => {
  process.stdout.write(JSON.stringify(reply), () => process.exit());
});

async function ask(question: Question): Promise<Reply> {
  const profile = mkdtempSync(join(tmpdir(), 'dialog-'));
  const browser = await startChromium({ profile, switches: new Map(), isHeadless: false });
  setBrowser(browser);
  await watchTabs(browser, () => {});

  const address = `data:text/html;charset=utf-8,${encodeURIComponent(toPage(question))}`;
  const {
    id: targetId,
    devTools,
    gone,
  } = await openTab(address, { x: 0, y: 0, width: WIDTH, height: 0 }, false);
  const replied = new Promise<Reply>((resolve) => {
    devTools.on('Runtime.bindingCalled', ({ name, payload }) => {
      if (name === 'REPLY') resolve(JSON.parse(payload) as Reply);
      else void fit(Number(payload));
    });
  });

  /** The window becomes as high as its content and stands in the middle of the screen. */
  async function fit(height: number) {
    const { screenInfos } = await browser.devTools.send('Emulation.getScreenInfos');
    const { availLeft, availTop, availWidth, availHeight } = screenInfos[0]!;
    const { windowId } = await browser.devTools.send('Browser.getWindowForTarget', { targetId });
    const left = Math.round(availLeft + (availWidth - WIDTH) / 2);
    const top = Math.round(availTop + (availHeight - height) / 3);
    await browser.devTools.send('Browser.setWindowBounds', {
      windowId,
      bounds: { left, top, width: WIDTH, height },
    });
  }

  await Promise.all([
    devTools.send('Runtime.enable'),
    devTools.send('Runtime.addBinding', { name: 'REPLY' }),
    devTools.send('Runtime.addBinding', { name: 'FIT' }),
    devTools.send('Runtime.runIfWaitingForDebugger'),
  ]);
  const { cancelId, checkboxChecked } = question;
  const stopped = new Promise((resolve) => process.on('SIGTERM', resolve)); // the program has ended
  const reply = await Promise.race([
    replied,
    Promise.race([gone, stopped]).then(() => ({ response: cancelId, checkboxChecked, path: '' })),
  ]);

  await browser.devTools.send('Browser.close').catch(() => {});
  await browser.exited;
  rmSync(profile, { recursive: true, force: true });
  return reply;
}

function toPage(question: Question) {
  const { title, message, detail, buttons, defaultId, checkboxLabel, checkboxChecked, path } = question;
  return `<!doctype html>
    <html lang="de">
      <title>${escape(title)}</title>
      <style>
        :root { color-scheme: light dark; font: 14px/1.5 system-ui, sans-serif; }
        body { box-sizing: border-box; width: ${WIDTH}px; margin: 0; padding: 24px; overflow: hidden; }
        h1 { margin: 0 0 8px; font-size: 16px; }
        p { margin: 0 0 16px; white-space: pre-wrap; }
        label { display: block; margin-bottom: 16px; }
        input:not([type]) { box-sizing: border-box; width: 100%; padding: 6px; font: inherit; }
        footer { display: flex; justify-content: flex-end; gap: 8px; }
        button { padding: 6px 16px; font: inherit; }
      </style>
      <form>
        <h1>${escape(message)}</h1>
        ${detail && `<p>${escape(detail)}</p>`}
        ${path === undefined ? '' : `<label><input name="path" value="${escape(path)}" aria-label="Datei"></label>`}
        ${checkboxLabel && `<label><input type="checkbox" name="checkbox" ${checkboxChecked ? 'checked' : ''}> ${escape(checkboxLabel)}</label>`}
        <footer>
          ${buttons.map((label, index) => `<button value="${index}" ${index === defaultId ? 'autofocus' : ''}>${escape(label)}</button>`).join('')}
        </footer>
      </form>
      <script>
        const form = document.forms[0];
        form.onsubmit = (event) => {
          event.preventDefault();
          const { path, checkbox } = form.elements;
          const response = Number(event.submitter.value);
          REPLY(JSON.stringify({ response, checkboxChecked: checkbox?.checked ?? false, path: path?.value ?? '' }));
        };
        addEventListener('keydown', ({ key }) => key === 'Escape' && close());
        onload = () => FIT(String(document.documentElement.offsetHeight + outerHeight - innerHeight));
      </script>
    </html>`;
}

const escape = (text: string) => text.replaceAll(/[&<>"]/g, (letter) => `&#${letter.codePointAt(0)};`);
