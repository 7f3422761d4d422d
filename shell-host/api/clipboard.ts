import { findWindow } from './registry.ts';

let content = '';

/** What a page copied is read here, too. */
export function rememberCopied(text: string) {
  content = text;
}

export const clipboard = {
  readText: () => Promise.resolve(content),
  async writeText(text: string) {
    content = text;
    // Only a page can reach the system's clipboard.
    const window = findWindow((one) => one.isFocused()) ?? findWindow((one) => one.isVisible());
    await window?.webContents.copyToSystem(text);
  },
  clear: () => void clipboard.writeText(''),
  has: (type: string) => Promise.resolve(type === 'text/plain' && content !== ''),
};
