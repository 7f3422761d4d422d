/*
 * Counts code requests per address in memory, within the last 60 minutes, and throws once the
 * allowance is used up.
 */
import { APIError } from 'better-auth/api';

const CODES_PER_HOUR = 5;
const HOUR_MS = 3_600_000;

/** Keeps anybody from filling somebody's mailbox with codes. */
export function createCodeLimit(now = Date.now) {
  const requests = new Map<string, number[]>();

  return {
    count(address: unknown) {
      const email = String(address).trim().toLowerCase();
      const recent = (requests.get(email) ?? []).filter((time) => time > now() - HOUR_MS);
      // Five requests pass; the sixth within the hour throws and is itself not counted.
      if (recent.length >= CODES_PER_HOUR) {
        throw new APIError('TOO_MANY_REQUESTS', {
          code: 'TOO_MANY_CODES_REQUESTED',
          message: 'Too many codes requested for this address',
        });
      }
      requests.set(email, [...recent, now()]);
    },
  };
}
