import { localPorts } from '@veltrana/shared/localPorts';

/** Addresses of this checkout: a second one beside it sets WORKTREE_SLOT and gets ports of its own. */
export function localAddresses(slot = process.env.WORKTREE_SLOT) {
  const { webapp: pagePort, backend: backendPort } = localPorts(slot);
  return {
    pagePort,
    backendPort,
    pageUrl: `http://localhost:${pagePort}`,
    backendUrl: `http://localhost:${backendPort}`,
  };
}
