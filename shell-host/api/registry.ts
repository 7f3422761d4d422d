/*
 * Finds a window by a test, or its contents by id; both give undefined without a match.
 */
import type { BrowserWindow } from './browser-window.ts';

/** Every open window, oldest first. */
export const windows = new Set<BrowserWindow>();

export const findWindow = (isWanted: (window: BrowserWindow) => boolean) => [...windows].find(isWanted);
export const findContents = (id: number) => findWindow((window) => window.id === id)?.webContents;
