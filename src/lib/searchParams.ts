import { defaultParseSearch, defaultStringifySearch } from '@tanstack/react-router';
import type { z } from 'zod';

/**
 * Reads and writes the query part of every address. The router's own encoding turns values that look like JSON
 * into numbers, booleans and null; under the raw keys, which links from outside carry, they stay the text they
 * were: a referral code 12345, a campaign 1.50, a sign-in state `true`.
 */
export function createSearchParamsCodec(rawKeys: readonly string[]) {
  return {
    parseSearch: (query: string): Record<string, unknown> => {
      const search: Record<string, unknown> = defaultParseSearch(query);
      const texts = new URLSearchParams(query);
      for (const key of rawKeys) {
        if (isJsonScalar(search[key])) search[key] = texts.get(key);
      }
      return search;
    },

    stringifySearch: (search: Record<string, unknown>): string => {
      const pairs = Object.entries(search).map(([key, value]) =>
        rawKeys.includes(key) && readsAsJsonScalar(value)
          ? new URLSearchParams([[key, value]]).toString()
          : defaultStringifySearch({ [key]: value }).slice(1),
      );
      const query = pairs.filter(Boolean).join('&');
      return query && `?${query}`;
    },
  };
}

/** A key that may be missing, and counts as missing when its value does not fit: a bad link still opens. */
export function optionalSearchParam<Schema extends z.ZodType>(schema: Schema) {
  return schema.optional().catch(undefined);
}

export function optionalSearchParams<Shape extends Record<string, z.ZodType>>(shape: Shape) {
  const fields = Object.entries(shape).map(([key, schema]) => [key, optionalSearchParam(schema)]);
  return Object.fromEntries(fields) as {
    [Key in keyof Shape]: ReturnType<typeof optionalSearchParam<Shape[Key]>>;
  };
}

function readsAsJsonScalar(value: unknown): value is string {
  if (typeof value !== 'string') return false;
  try {
    return isJsonScalar(JSON.parse(value));
  } catch {
    return false;
  }
}

function isJsonScalar(value: unknown) {
  return value === null || typeof value === 'number' || typeof value === 'boolean';
}
