import { stripUrl } from '@veltrana/client-logger';

const ADDRESS = /\b[a-z][a-z\d+.-]*:\/\/[^\s"'<>]+/gi;

/**
 * Takes query and fragment off every address: there may be a password-reset token in it, which is nobody else's
 * business. Addresses stand alone, between other words, and as keys.
 */
export function stripAddresses(value: unknown): unknown {
  if (typeof value === 'string') return value.replace(ADDRESS, (address) => stripUrl(address));
  if (Array.isArray(value)) return value.map(stripAddresses);
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  return Object.fromEntries(
    Object.entries(value).map(([key, member]) => [stripAddresses(key), stripAddresses(member)]),
  );
}
