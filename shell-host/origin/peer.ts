import { readFileSync } from 'node:fs';
import type { Socket } from 'node:net';

/** Linux names the owner of every loopback connection; elsewhere nobody can tell, and nobody is turned away. */
export function isFromOtherUser({ remotePort }: Socket) {
  if (process.platform !== 'linux' || remotePort === undefined) return false;
  try {
    const owner = findOwner(readFileSync('/proc/net/tcp', 'utf8'), remotePort);
    return owner !== undefined && owner !== process.getuid?.();
  } catch {
    return false;
  }
}

/** The user id of the loopback socket with this local port, from the kernel's table of connections. */
function findOwner(table: string, port: number) {
  const address = `0100007F:${port.toString(16).toUpperCase().padStart(4, '0')}`;
  const row = table.split('\n').find((line) => line.trim().split(/\s+/)[1] === address);
  return row === undefined ? undefined : Number(row.trim().split(/\s+/)[7]);
}
