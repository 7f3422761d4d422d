import { createServer } from 'node:net';

/** Ends with one sentence when another program holds one of the ports. */
export async function refuseTakenPorts(...ports: readonly number[]) {
  for (const port of ports) {
    if (await isFree(port)) continue;
    console.error(
      `Port ${port} is taken: end the program that uses it, or set WORKTREE_SLOT to a digit of your own.`,
    );
    process.exit(1);
  }
}

function isFree(port: number) {
  return new Promise<boolean>((resolve) => {
    const server = createServer()
      .once('error', () => resolve(false))
      .listen(port, 'localhost', () => server.close(() => resolve(true)));
  });
}
