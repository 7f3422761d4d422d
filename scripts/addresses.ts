import { createServer } from 'node:net';

/** Addresses of this checkout: a second one beside it sets WORKTREE_SLOT and gets ports of its own. */
export function localAddresses(slotText = process.env.WORKTREE_SLOT ?? '') {
  const slot = /^\d$/.test(slotText) ? Number(slotText) : 0;
  const pagePort = 3040 + slot;
  const backendPort = slot === 5 ? 4050 : 4040 + slot; // browsers refuse port 4045
  return {
    pagePort,
    backendPort,
    pageUrl: `http://localhost:${pagePort}`,
    backendUrl: `http://localhost:${backendPort}`,
  };
}

export function isPortFree(port: number) {
  return new Promise<boolean>((resolve) => {
    const probe = createServer()
      .once('error', () => resolve(false))
      .listen(port, 'localhost', () => probe.close(() => resolve(true)));
  });
}
