import { toast } from './toasts';

const LONG_WAIT_MS = 15_000;

/** One offer is enough for all that somebody waits for. */
const longWaits = new Set<ReturnType<typeof setTimeout>>();
let toastId: string | number | undefined;

/**
 * For whoever waits for scripts from now on: one whose download falls silent is asked for only once, however often
 * somebody needs it, and a reload helps. Answers how to call that off.
 */
export function offerReload(): () => void {
  const waiting = setTimeout(() => {
    longWaits.add(waiting);
    toastId ??= toast.info('Die Seite lässt auf sich warten', {
      description: 'Prüfe deine Verbindung und versuche es noch einmal.',
      action: { label: 'Seite neu laden', onClick: () => location.reload() },
      duration: Number.POSITIVE_INFINITY,
    });
  }, LONG_WAIT_MS);

  return () => {
    clearTimeout(waiting);
    longWaits.delete(waiting);
    if (longWaits.size > 0 || toastId === undefined) return;
    toast.dismiss(toastId);
    toastId = undefined;
  };
}
