import { readSettings } from './settings';
import { startBackend } from './startBackend';

/** Starts the backend for a person: a taken port is told in one sentence. */
export async function runBackend(env = process.env) {
  try {
    return await startBackend(readSettings(env));
  } catch (error) {
    const { code, port } = error as { code?: string; port?: number };
    if (code !== 'EADDRINUSE') throw error;
    console.error(
      `Port ${port} is taken: end the program that uses it, or set WORKTREE_SLOT to a digit of your own.`,
    );
    process.exit(1);
  }
}
