import { createAddressMap } from './address.ts';

export type SchemeHandler = (request: Request) => Response | Promise<Response>;

/** The schemes that the program registered as its own, each answered by its handler once there is one. */
export const schemeHandlers = new Map<string, SchemeHandler>();

let addresses = createAddressMap([]);

export const getAddresses = () => addresses;

/** As in Electron, a later registration takes the place of an earlier one. */
export function registerSchemes(schemes: readonly string[]) {
  addresses = createAddressMap(schemes);
}
