import { toast } from './toasts';

const LONG_WAIT_MS = 15_000;

/**
 * For whoever waits for scripts from now on: one whose download falls silent is asked for only once, however often
 * somebody needs it, and a reload helps. Answers how to call that off.
 */
export function offerReload(): () => void {
  let toastId: string | number | undefined;
  const waiting = setTimeout(() => {
    toastId = toast.info('Die Seite lässt auf sich warten', {
      description: 'Prüfe deine Verbindung und versuche es noch einmal.',
      action: { label: 'Seite neu laden', onClick: () => location.reload() },
      duration: Number.POSITIVE_INFINITY,
    });
  }, LONG_WAIT_MS);

  return () => {
    clearTimeout(waiting);
    if (toastId !== undefined) toast.dismiss(toastId);
  };
}
