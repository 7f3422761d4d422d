import { createDeferred } from '../deferred.ts';
import { pack } from '../page/codec.ts';
import type { PageScripts } from '../page/scripts.ts';
import type { HostMessage } from '../page/settings.ts';
import type { Protocol } from './protocol.ts';
import type { Tab } from './tabs.ts';

const BRIDGE_WORLD = 'bridge script';

/** The line to one page: it can be spoken into before the page exists, and then waits. */
export class Page {
  readonly #attached = createDeferred<Tab>();
  #tab: Tab | undefined;
  #bridgeContext: number | undefined;

  get tab() {
    return this.#tab;
  }
  whenAttached = () => this.#attached.promise;

  async send<Method extends keyof Protocol.CommandParameters>(
    method: Method,
    params?: Protocol.CommandParameters[Method],
  ) {
    return (await this.#attached.promise).devTools.send(method, params);
  }

  /** Everything is in place before the page's first script runs. */
  async attach(tab: Tab, scripts: PageScripts, onMessage: (message: string, contextId: number) => void) {
    this.#tab = tab;
    const { devTools } = tab;
    devTools.on('Runtime.executionContextCreated', ({ context }) => {
      const isOwn = context.name === BRIDGE_WORLD && context.auxData?.frameId === tab.id;
      if (isOwn) this.#bridgeContext = context.id;
    });
    devTools.on('Runtime.bindingCalled', ({ payload, executionContextId }) =>
      onMessage(payload, executionContextId),
    );

    const addScript = 'Page.addScriptToEvaluateOnNewDocument';
    await Promise.all([
      devTools.send('Page.enable'),
      devTools.send('Runtime.enable'),
      devTools.send('Log.enable'),
      devTools.send('Runtime.addBinding', { name: 'SHELL_SEND', executionContextName: BRIDGE_WORLD }),
      devTools.send(addScript, { source: scripts.main }),
      devTools.send(addScript, { source: scripts.bridge, worldName: BRIDGE_WORLD }),
      devTools.send('Runtime.runIfWaitingForDebugger'),
    ]);
    this.#attached.resolve(tab);
  }

  /** Speaks to the document on screen. Before the first one there is nobody to hear it, as in Electron. */
  tell(message: HostMessage) {
    if (this.#bridgeContext !== undefined) this.answer(pack(message), this.#bridgeContext);
  }

  /** Speaks to one document, which may have made way for another by now. */
  answer(message: string, contextId: number) {
    const expression = `SHELL_RECEIVE(${JSON.stringify(message)})`;
    this.send('Runtime.evaluate', { expression, contextId }).catch(() => {});
  }

  async evaluate(expression: string, userGesture = false): Promise<unknown> {
    const { result, exceptionDetails } = await this.send('Runtime.evaluate', {
      expression,
      userGesture,
      awaitPromise: true,
      returnByValue: true,
    });
    if (exceptionDetails) throw new Error(exceptionDetails.exception?.description ?? exceptionDetails.text);
    return result.value;
  }
}
