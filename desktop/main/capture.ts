import { writeFile } from 'node:fs/promises';
import { setTimeout as wait } from 'node:timers/promises';

import { app, type BrowserWindow } from 'electron';

import { areQaHooksEnabled } from '../shared/qa-hooks';
import { config } from './config';

const DEFAULT_DELAY_MS = 5000;

/**
 * For automated visual checks: takes a picture of the loaded page, looks whether anything covers
 * the window buttons, and ends the program with the result. Tells whether this is such a run.
 */
export function installCaptureHook(window: BrowserWindow): boolean {
  const file = process.env.DESKTOP_CAPTURE_PATH;
  const { deploymentEnvironment } = config;
  if (!file || !areQaHooksEnabled({ deploymentEnvironment, isPackaged: app.isPackaged })) return false;

  const delay = Number.parseInt(process.env.DESKTOP_CAPTURE_DELAY_MS ?? '', 10) || DEFAULT_DELAY_MS;
  window.webContents.once('did-finish-load', () => void run(window, file, delay));
  return true;
}

async function run(window: BrowserWindow, file: string, delay: number) {
  await wait(delay);
  const hasPassed = await capture(window, file).catch((error: unknown) => {
    console.error('[capture] failed', error);
    return false;
  });
  if (hasPassed) app.quit();
  else app.exit(1);
}

async function capture({ webContents }: BrowserWindow, file: string) {
  const picture = await webContents.capturePage();
  await writeFile(file, picture.toPNG());
  console.log('[capture] wrote', file);

  const cover: unknown = await webContents.executeJavaScript('window.veltranaTitleBarProbe?.() ?? null');
  if (typeof cover !== 'string') return true;
  console.error('[capture] the traffic lights are covered by', cover);
  return false;
}
