/** Any thrown value as an error. What was thrown stays with it as its cause. */
export function normalizeUnknownError(thrown: unknown): Error {
  if (thrown instanceof Error) return thrown;
  if (thrown === null || thrown === undefined) return new Error('Unknown error: null or undefined');
  return new Error(typeof thrown === 'object' ? describe(thrown) : plainText(thrown), { cause: thrown });
}

function describe(thrown: object): string {
  try {
    const { message } = thrown as { message?: unknown };
    return typeof message === 'string' ? message : (JSON.stringify(thrown) ?? plainText(thrown));
  } catch {
    return plainText(thrown); // a cycle, or a member that can't be read
  }
}

function plainText(thrown: unknown): string {
  try {
    return String(thrown as { toString: () => string });
  } catch {
    return Object.prototype.toString.call(thrown); // no text form of its own, as without a prototype
  }
}
