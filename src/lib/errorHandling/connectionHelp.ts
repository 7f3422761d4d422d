import { classifyError } from '@veltrana/client-logger';

/** What to say of a failure that only the connection explains; nothing of any other. */
export function connectionHelp(error?: unknown) {
  const message = error instanceof Error ? error.message : undefined;
  const isLost = !navigator.onLine || classifyError({ message }).errorClass === 'network';
  return isLost ? 'Prüfe deine Internetverbindung und versuche es erneut.' : undefined;
}
