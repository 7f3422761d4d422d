import { readSettings } from './settings';
import { startBackend } from './startBackend';

const settings = readSettings(process.env);

try {
  const { addresses, stop } = await startBackend(settings);
  console.log(
    `ready: page ${addresses.pageUrl}, backend ${addresses.backendUrl}, files ${addresses.secureUrl}, ` +
      `mailbox ${addresses.backendUrl}/mailbox`,
  );
  const end = () => void stop().then(() => process.exit(0));
  process.once('SIGTERM', end);
  process.once('SIGINT', end);
} catch (error) {
  const { code, port } = error as { code?: string; port?: number };
  console.error(
    code === 'EADDRINUSE'
      ? `Port ${port} is taken: end the program that uses it, or set WORKTREE_SLOT to a digit of your own.`
      : error,
  );
  process.exit(1);
}
