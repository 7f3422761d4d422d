const FALLBACK_FILE_NAME = 'download';
const MAX_FILE_NAME_LENGTH = 200;
const MAX_EXTENSION_LENGTH = 20; // with its dot

const PATH_SEPARATOR_PATTERN = /[/\\]/;
/** Control characters, and the invisible ones that let `gpj.exe` read as `exe.jpg`. Joiners hold scripts and emoji together. */
const INVISIBLE_PATTERN = /(?![\u200C\u200D])[\p{Cc}\p{Cf}]/gu;
/** Windows refuses these, and takes what follows a colon for something else than the name. */
const REFUSED_PATTERN = /[<>:"|?*]/g;
/** Windows opens a device instead of a file, whatever the extension. */
const DEVICE_PATTERN = /^(?:con|prn|aux|nul|(?:com|lpt)[\d¹²³])\s*(?:\.|$)/i;

/** A name that every operating system takes for a plain file in the chosen folder. */
export function sanitizeFileName(value: unknown): string {
  if (typeof value !== 'string') return FALLBACK_FILE_NAME;
  const name = value
    .split(PATH_SEPARATOR_PATTERN)
    .at(-1)!
    .replace(INVISIBLE_PATTERN, '')
    .replace(/^[.\s]+/, '')
    .trim()
    .replace(REFUSED_PATTERN, '_');
  if (!name) return FALLBACK_FILE_NAME;
  return shorten(DEVICE_PATTERN.test(name) ? `_${name}` : name);
}

function shorten(name: string) {
  if (name.length <= MAX_FILE_NAME_LENGTH) return name;
  const dot = name.lastIndexOf('.');
  const extension = dot > 0 ? name.slice(dot, dot + MAX_EXTENSION_LENGTH) : '';
  return name.slice(0, MAX_FILE_NAME_LENGTH - extension.length) + extension;
}

/** The names that the page suggests, kept until the shell reports the downloads of their addresses. */
export function createSuggestedFileNames() {
  const namesByUrl = new Map<string, string[]>();

  return {
    remember(url: string, fileName: unknown) {
      namesByUrl.set(url, [...(namesByUrl.get(url) ?? []), sanitizeFileName(fileName)]);
    },
    /** The oldest name for an address. */
    take(url: string): string | undefined {
      const [name, ...later] = namesByUrl.get(url) ?? [];
      if (later.length > 0) namesByUrl.set(url, later);
      else namesByUrl.delete(url);
      return name;
    },
  };
}
