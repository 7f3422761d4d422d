/*
 * Takes in what pages send and passes it to IPC, permissions, clipboard, menu and window. Ordinary
 * messages are answered later, if at all, under the number that the page gave them; synchronous
 * ones are answered with the returned text, after a check of the secret. On both ways the page's
 * address is translated to the program's form before other code sees it.
 */
import { isPrevented } from '../events.ts';
import { getAddresses } from '../origin/schemes.ts';
import { pack, unpack } from '../page/codec.ts';
import type { FromPage, HostMessage, PageMessage, SignedSyncMessage } from '../page/settings.ts';
import { rememberCopied } from './clipboard.ts';
import * as ipc from './ipc-main.ts';
import { clickEntry } from './menu.ts';
import { requestPermission } from './permissions.ts';
import { findContents } from './registry.ts';
import type { WebContents } from './web-contents.ts';

/** `answer` speaks to the document that asked, not to a later one of the same window. */
export function receivePageMessage(contents: WebContents, text: string, answer: (message: string) => void) {
  const message = unpack(text) as FromPage<PageMessage>;
  const pageUrl = getAddresses().toApp(message.pageUrl);

  // Several questions may be open at once and finish in any order; the number tells the page which
  // one an answer belongs to.
  const respond = async (number: number, asked: Promise<unknown>) => {
    // A rejection becomes data here, so the page gets the error as its answer.
    const result = await asked.then(
      (value) => ({ value }),
      (error: unknown) => ({ error }),
    );
    answer(packAnswer({ type: 'answer', number, ...result }));
  };

  switch (message.type) {
    case 'send':
      ipc.receive(contents, pageUrl, message.channel, message.args);
      break;
    case 'invoke':
      // Not awaited, so a slow handler does not hold up the messages behind it.
      void respond(message.number, ipc.answer(contents, pageUrl, message.channel, message.args));
      break;
    case 'permission':
      // `pageUrl` stands after the spread and so replaces the untranslated address in the message.
      void respond(message.number, requestPermission(contents, { ...message, pageUrl }));
      break;
    case 'copied':
      rememberCopied(message.text);
      break;
    case 'menu-entry':
      clickEntry(message.id, contents.getOwnerWindow());
      break;
    case 'window':
      contents.getOwnerWindow().takeReport(message.isFocused);
      break;
    default:
      // Fails the type check when a new kind of message has no case above.
      message satisfies never;
  }
}

/** An answer that cannot travel becomes an error, which can. */
function packAnswer(message: HostMessage & { number: number }) {
  try {
    return pack(message);
  } catch (error) {
    // Keeps the number, so the call that waits in the page fails instead of staying open.
    return pack({ type: 'answer', number: message.number, error });
  }
}

/** Any program of this machine can reach the loopback server, so only a message with the page's secret counts. */
export async function answerSyncMessage(text: string) {
  const message = unpack(text) as SignedSyncMessage;
  const contents = findContents(message.webContentsId);
  // An unknown id and a wrong secret get the same answer, before the message has any effect.
  if (!contents?.hasSecret(message.secret)) return pack({ error: new Error('Refused') });

  const pageUrl = getAddresses().toApp(message.pageUrl);
  switch (message.type) {
    case 'send-sync':
      // Resolves only when a listener sets `returnValue`, or at once with undefined when there is
      // none.
      return pack({ value: await ipc.answerSync(contents, pageUrl, message.channel, message.args) });
    case 'open-window':
      return pack({
        value: contents.mayOpen(getAddresses().toApp(message.url), message.frameName, message.features),
      });
    case 'navigate': {
      const url = getAddresses().toApp(message.url);
      // Listeners get the address both in the details and as an argument of its own.
      const details = { url, isMainFrame: true, isSameDocument: false, frame: contents.mainFrame };
      // True lets the page go on; a listener that prevents the event turns it into false.
      return pack({ value: !isPrevented(contents, 'will-navigate', details, url) });
    }
    default:
      return message satisfies never;
  }
}
