/** Versions of the program, and which of two is the newer one. */

type Order = -1 | 0 | 1;
type SemanticVersion = { major: number; minor: number; patch: number; prerelease: readonly string[] };

/**
 * The three numbers may not start with a zero, while a prerelease identifier may, as in 'beta.01'.
 * A build suffix such as '+build.5' does not match.
 */
const SEMVER_PATTERN = /^(0|[1-9]\d*)\.(0|[1-9]\d*)\.(0|[1-9]\d*)(?:-([\dA-Za-z-]+(?:\.[\dA-Za-z-]+)*))?$/;
const NUMERIC_IDENTIFIER_PATTERN = /^\d+$/;

/** How the first version stands to the second; null when one of them is no version. */
export function compareSemanticVersions(first: string, second: string): Order | null {
  const a = parseSemanticVersion(first);
  const b = parseSemanticVersion(second);
  if (!a || !b) return null;
  // A later part counts only while the earlier ones gave 0: 1.10.0 against 1.2.3 is settled by 10
  // > 2, whatever the patches are.
  return (
    compare(a.major, b.major) ||
    compare(a.minor, b.minor) ||
    compare(a.patch, b.patch) ||
    comparePrereleases(a.prerelease, b.prerelease)
  );
}

export function isValidSemanticVersion(value: unknown): value is string {
  return typeof value === 'string' && parseSemanticVersion(value) !== null;
}

function parseSemanticVersion(text: string): SemanticVersion | null {
  const match = SEMVER_PATTERN.exec(text.trim());
  if (!match) return null;
  const [major = 0, minor = 0, patch = 0] = match.slice(1, 4).map(Number);
  // Beyond 2^53 - 1 neighbouring numbers round to the same value and would compare as equal, so
  // the version is refused.
  if (![major, minor, patch].every(Number.isSafeInteger)) return null;
  return { major, minor, patch, prerelease: match[4]?.split('.') ?? [] };
}

function comparePrereleases(a: readonly string[], b: readonly string[]): Order {
  // A release is newer than all trial versions that led to it.
  if (a.length === 0 || b.length === 0) return compare(b.length, a.length);
  for (const [position, identifier] of a.entries()) {
    const other = b[position];
    // `b` is a prefix of `a`; the lengths then decide, which puts 'alpha' before 'alpha.1'.
    if (other === undefined) break;
    const order = comparePrereleaseIdentifiers(identifier, other);
    if (order !== 0) return order;
  }
  return compare(a.length, b.length);
}

function comparePrereleaseIdentifiers(a: string, b: string): Order {
  const isNumeric = NUMERIC_IDENTIFIER_PATTERN.test(a);
  if (isNumeric !== NUMERIC_IDENTIFIER_PATTERN.test(b)) return isNumeric ? -1 : 1;
  // As plain numbers 90071992547409920 and 90071992547409921 would be equal. Text goes by
  // character code, so 'Beta' stands before 'alpha'.
  return isNumeric ? compare(BigInt(a), BigInt(b)) : compare(a, b);
}

function compare<Value extends bigint | number | string>(a: Value, b: Value): Order {
  if (a === b) return 0;
  return a < b ? -1 : 1;
}
