import { spawn } from 'node:child_process';

type Client = { path: string; args: readonly string[] };

const clients = new Map<string, Client>();

export const hasProtocolClient = (protocol: string) => clients.has(protocol);

export function setProtocolClient(protocol: string, client: Client | undefined) {
  if (client) clients.set(protocol, client);
  else return clients.delete(protocol);
  return true;
}

/** What a desktop does with a link of a registered protocol: it starts the program with the link as argument. */
export function openWithClient(url: string) {
  const client = clients.get(url.slice(0, url.indexOf(':')));
  if (!client) return false;
  spawn(client.path, [...client.args, url], { detached: true, stdio: 'ignore' }).unref();
  return true;
}
