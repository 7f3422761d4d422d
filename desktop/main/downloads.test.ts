/*
 * Sends fake download items through the handler by emitting `will-download` on a plain emitter
 * that stands for the session. The items are emitters too, so a test ends a download by emitting
 * `updated` or `done` on them. Settings live in a map that is emptied before each test, while the
 * handler is registered just once.
 */
import { EventEmitter } from 'node:events';

import type { DownloadItem, Session } from 'electron';
import { beforeEach, expect, test, vi } from 'vitest';

const settings = vi.hoisted(() => new Map<string, unknown>());
const showMessageBox = vi.hoisted(() => vi.fn(() => Promise.resolve({ response: 0 })));

vi.mock('electron', () => ({
  app: { getPath: () => '/home/lena/Downloads', isPackaged: true },
  dialog: { showMessageBox },
}));
vi.mock('./config', () => ({ config: { deploymentEnvironment: 'production' } }));
vi.mock('./store', () => ({
  store: { getItem: (key: string) => settings.get(key), setItem: settings.set.bind(settings) },
}));

const { registerDownloadHandler, rememberSuggestedFileName } = await import('./downloads');

const session = new EventEmitter();
registerDownloadHandler(session as Session);

beforeEach(() => {
  settings.clear();
  showMessageBox.mockClear();
  vi.spyOn(console, 'error').mockReturnValue();
});

/** The shell reports a download that came by these addresses. */
function startDownload(...urlChain: string[]) {
  // Cancelling emits `done` at once, so the handler hears of the end while it is still dealing
  // with the `updated` event.
  const item = Object.assign(new EventEmitter(), {
    cancel: vi.fn(() => item.emit('done', {}, 'cancelled')),
    getFilename: () => 'aus dem Netz.pdf',
    getSavePath: () => '/home/lena/Uni/Skript.pdf',
    getURLChain: () => urlChain,
    setSaveDialogOptions: vi.fn<DownloadItem['setSaveDialogOptions']>(),
    setSavePath: vi.fn(),
  });
  session.emit('will-download', {}, item);
  return item;
}

test('the next file is offered where the last one went, under the name that the page gave its address', () => {
  // The `..` part must not reach the proposed path. The name belongs to the first address of the
  // chain, so it is found although the file came from another host.
  rememberSuggestedFileName('https://example.com/1', '../Skript.pdf');
  const first = startDownload('https://example.com/1', 'https://files.example.com/x');
  expect(first.setSaveDialogOptions).toHaveBeenCalledWith({
    defaultPath: '/home/lena/Downloads/Skript.pdf',
    title: 'Datei speichern',
  });
  // Completion stores the folder of the path actually chosen, `/home/lena/Uni`, not the one
  // proposed.
  first.emit('done', {}, 'completed');

  // The first download used up the name given to this address, so the item's own file name is
  // offered now.
  const second = startDownload('https://example.com/1');
  expect(second.setSaveDialogOptions).toHaveBeenCalledWith({
    defaultPath: '/home/lena/Uni/aus dem Netz.pdf',
    title: 'Datei speichern',
  });
});

test('a cancelled download changes nothing and says nothing', () => {
  startDownload('https://example.com/1').emit('done', {}, 'cancelled');
  expect(settings.size).toBe(0);
  expect(showMessageBox).not.toHaveBeenCalled();
});

// With `updated`, the handler reports the failure and cancels; the `done` that follows says
// "cancelled" and adds no second message. With `done`, the report comes from the final state
// itself.
test.each(['done', 'updated'])('a download that breaks off says so, once (%s)', (event) => {
  const item = startDownload('https://example.com/1');
  item.emit('updated', {}, 'progressing');
  item.emit(event, {}, 'interrupted');
  expect(showMessageBox).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ message: 'Download fehlgeschlagen', type: 'error' }),
  );
  expect(console.error).toHaveBeenCalledWith('[downloads] aus dem Netz.pdf ended as "interrupted"');
  expect(settings.size).toBe(0);
});

test('a released program asks for a place, whatever its environment says', () => {
  // The variable is read at each download, so setting it after the import would take effect if the
  // mocked config and `isPackaged` allowed it.
  vi.stubEnv('DESKTOP_DOWNLOAD_DIR', '/tmp');
  expect(startDownload('https://example.com/1').setSavePath).not.toHaveBeenCalled();
  vi.unstubAllEnvs();
});
