const PLACEHOLDER_ORIGIN = 'https://page.invalid';

/** Whether a path from outside stays on this site. Navigate with the text as given, never with a resolved path. */
export function isSafeRelativeRedirect(target: string): boolean {
  return target.startsWith('/') && !hasControlCharacter(target) && resolvePath(target) !== null;
}

/** The address behind a path, or null when the path leads to another site: `//host`, `/\host`. */
export function resolvePath(target: string): URL | null {
  try {
    const url = new URL(target, PLACEHOLDER_ORIGIN);
    return url.origin === PLACEHOLDER_ORIGIN ? url : null;
  } catch {
    return null;
  }
}

/** Browsers drop tabs and line feeds from an address, which could make another one of it. */
function hasControlCharacter(text: string) {
  return text.split('').some((character) => character < ' ' || character === '\u007f');
}
