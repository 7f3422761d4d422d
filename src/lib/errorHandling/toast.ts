import { TRPCClientError } from '@trpc/client';
import { apiErrorFactsOf } from '@veltrana/client-logger';

import { reportError } from '@/lib/logger';

import { getClientError, hasClientErrorIdentifier } from './clientError';
import { connectionHelp } from './connectionHelp';
import { findErrorReference, shareWithDesktop } from './errorReference';
import { toast } from './toasts';

export { toast };

type ErrorToastOptions = {
  title?: string;
  text?: string;
  fallbackTitle?: string;
  fallbackText?: string;
  duration?: number;
  toastId?: string | number;
};

const ERROR_TOAST_DURATION_MS = 8_000; // two lines and a code take longer to read than "Gespeichert"

/**
 * Tells the user of a failure: in the given words, else in the backend's, else in the fallback's. It takes the
 * place of the last one with its title. Answers the toast's id, if there is one: whoever lost the session is signed
 * out, which says enough.
 */
export function showErrorToast(thrown: unknown, options: ErrorToastOptions = {}) {
  const error = unwrap(thrown);
  if (hasClientErrorIdentifier(error, 'unauthorized')) {
    if (options.toastId !== undefined) toast.dismiss(options.toastId);
    return undefined;
  }

  const { duration = ERROR_TOAST_DURATION_MS, fallbackText, fallbackTitle } = options;
  const { title, text } = getClientError(error)?.message ?? {};
  const heading = options.title ?? title ?? fallbackTitle ?? 'Da ist leider etwas schief gelaufen';

  // A failed call gets its code from its report. Other errors may be the form's own words.
  if (apiErrorFactsOf(error)) reportError(error, { operation: 'toast.error', origin: 'rpc' });
  const reference = findErrorReference(error);
  if (reference) shareWithDesktop(reference);

  const lines = [
    options.text ?? text ?? fallbackText ?? whatHelps(error),
    reference && `Fehlercode: ${reference.code}`,
  ];
  const last = toast.findError(heading);
  const id = options.toastId ?? last;
  if (last !== undefined && last !== id) toast.dismiss(last);
  return toast.error(heading, {
    description: lines.filter(Boolean).join('\n') || undefined,
    duration,
    id,
  });
}

/** What helps where the backend itself said nothing; the browser's or a gateway's own words would not. */
function whatHelps(error: unknown) {
  if (!(error instanceof Error)) return undefined;
  return (
    connectionHelp(error) ??
    (error instanceof TRPCClientError ? 'Bitte versuche es gleich noch einmal.' : undefined)
  );
}

/** Some callers hold the error in the state of a query. */
function unwrap(thrown: unknown): unknown {
  if (thrown instanceof Error || typeof thrown !== 'object' || thrown === null) return thrown;
  return 'error' in thrown ? thrown.error : thrown;
}
