import type { AnyRouter } from '@tanstack/react-router';

import { toast } from '@/lib/errorHandling/toasts';

const LONG_WAIT_MS = 15_000;

/** A script whose download falls silent is asked for only once, however often its page is opened: a reload helps. */
export function offerReload(router: Pick<AnyRouter, 'subscribe'>) {
  let waiting: ReturnType<typeof setTimeout> | undefined;
  let toastId: string | number | undefined;

  function stop() {
    clearTimeout(waiting);
    if (toastId !== undefined) toast.dismiss(toastId);
    toastId = undefined;
  }

  function offer() {
    toastId = toast.info('Die Seite lässt auf sich warten', {
      description: 'Prüfe deine Verbindung und versuche es noch einmal.',
      action: { label: 'Seite neu laden', onClick: () => location.reload() },
      duration: Number.POSITIVE_INFINITY,
    });
  }

  router.subscribe('onBeforeLoad', ({ pathChanged }) => {
    stop();
    if (pathChanged) waiting = setTimeout(offer, LONG_WAIT_MS);
  });
  router.subscribe('onResolved', stop);
}
