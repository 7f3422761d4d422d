type Copied = { text: string; html: string };

let content: Copied = { text: '', html: '' };
let shareWithSystem: (text: string) => void = () => {};

/** What a page copied is read here, too. */
export function rememberCopied(copied: Copied) {
  content = copied;
}

/** Only a browser window can reach the system's clipboard. */
export function onClipboardWrite(share: (text: string) => void) {
  shareWithSystem = share;
}

export const clipboard = {
  readText: () => content.text,
  readHTML: () => content.html,
  writeText: (text: string) => clipboard.write({ text }),
  writeHTML: (html: string) => clipboard.write({ html }),
  write({ text = '', html = '' }: Partial<Copied>) {
    content = { text, html };
    shareWithSystem(text);
  },
  clear: () => clipboard.write({}),
  availableFormats: () => [...(content.text ? ['text/plain'] : []), ...(content.html ? ['text/html'] : [])],
};
