/** Where a developer's machine serves the page and the backend: each checkout has ports of its own. */
export function localPorts(worktreeSlot: string | undefined) {
  const slot = /^\d$/.test(worktreeSlot ?? '') ? Number(worktreeSlot) : 0;
  return {
    webapp: 3040 + slot,
    backend: slot === 5 ? 4050 : 4040 + slot, // browsers refuse port 4045
  };
}

/** The local backend answers over https as well, on a port so much higher. */
export const SECURE_PORT_OFFSET = 400;
