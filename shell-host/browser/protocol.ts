// Playwright ships these types without exporting them.
import type { Protocol } from '../../node_modules/playwright-core/types/protocol.js';

export type { Protocol };

/** One end of Chromium's remote protocol: the browser as a whole, or one of its pages. */
export type DevTools = {
  send<Method extends keyof Protocol.CommandParameters>(
    method: Method,
    params?: Protocol.CommandParameters[Method],
  ): Promise<Protocol.CommandReturnValues[Method]>;
  on<Name extends keyof Protocol.Events>(
    event: Name,
    listener: (details: Protocol.Events[Name]) => void,
  ): void;
};
