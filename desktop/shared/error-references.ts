/*
 * Validates error references from the page, keeps a short list of them and turns that list into
 * lines for the support text. The list is passed in and returned anew, so the caller holds it.
 */
import { EVENT_ID_PATTERN, logIdOf } from '@veltrana/shared/observability';

import type { DesktopErrorReference } from '@/lib/desktop/channels';

export type RecordedErrorReference = DesktopErrorReference & { receivedAt: number };

const ERROR_REFERENCE_LIMIT = 5;

/** The reference that the page reports, or null for anything else that arrives. */
export function readErrorReference(value: unknown): DesktopErrorReference | null {
  if (typeof value !== 'object' || value === null) return null;
  // The default covers only a missing errorId, which then counts as null.
  const { errorId = null, eventId } = value as Record<string, unknown>;
  if (typeof eventId !== 'string' || !EVENT_ID_PATTERN.test(eventId)) return null;
  if (errorId === null) return { errorId, eventId };
  const id = logIdOf(errorId, 'errorId');
  // An id that comes back altered is refused, not silently corrected.
  return id && id === errorId ? { errorId: id, eventId } : null;
}

/** The newest first, each event once. */
export function addErrorReference(
  list: readonly RecordedErrorReference[],
  reference: DesktopErrorReference,
  receivedAt: number,
  limit = ERROR_REFERENCE_LIMIT,
): RecordedErrorReference[] {
  // The earlier entry goes before the cut to the limit, so a repeated event moves to the front
  // without pushing another out.
  const others = list.filter(({ eventId }) => eventId !== reference.eventId);
  return [{ ...reference, receivedAt }, ...others].slice(0, limit);
}

export function formatErrorReferences(list: readonly RecordedErrorReference[]): string[] {
  if (list.length === 0) return ['Letzte Fehlercodes: keine'];
  return [
    'Letzte Fehlercodes:',
    ...list.map(({ errorId, eventId, receivedAt }) => {
      // Without an errorId the event id stands alone as the code.
      const code = errorId ? `${errorId} (Event ${eventId})` : eventId;
      return `- ${formatTime(receivedAt)} ${code}`;
    }),
  ];
}

/** `07.03. 09:05`, as the user's clock showed it. */
function formatTime(time: number) {
  const date = new Date(time);
  // getMonth counts from 0, so March gives 2 and is printed as "03".
  const [day, month, hours, minutes] = [
    date.getDate(),
    date.getMonth() + 1,
    date.getHours(),
    date.getMinutes(),
  ].map((part) => String(part).padStart(2, '0'));
  return `${day}.${month}. ${hours}:${minutes}`;
}
