import { spawn } from 'node:child_process';

type Client = { path: string; args: readonly string[] };

/** What to start for the links of a protocol. */
const clients = new Map<string, Client>();

export const listProtocols = () => [...clients.keys()];

export function setProtocolClient(protocol: string, client: Client) {
  clients.set(protocol, client);
  return true;
}

/** As a desktop does: the program starts once more, with the link as its argument. */
export function openWithClient(url: string) {
  const client = clients.get(url.slice(0, url.indexOf(':')));
  if (client) spawn(client.path, [...client.args, url], { detached: true, stdio: 'ignore' }).unref();
}
