/*
 * Registers a program's own schemes. Their names have to be announced before the app is ready;
 * handlers go into the shared `schemeHandlers` map, where a second one for the same scheme throws.
 */
import type { CustomScheme } from 'electron';

import { registerSchemes, type SchemeHandler, schemeHandlers } from '../origin/schemes.ts';
import { app } from './app.ts';

export const protocol = {
  registerSchemesAsPrivileged(schemes: CustomScheme[]) {
    if (app.isReady())
      throw new Error('protocol.registerSchemesAsPrivileged should be called before app is ready');
    registerSchemes(schemes.map(({ scheme }) => scheme));
  },
  handle(scheme: string, handler: SchemeHandler) {
    if (schemeHandlers.has(scheme)) throw new Error(`Failed to register protocol: ${scheme}`);
    schemeHandlers.set(scheme, handler);
  },
};
