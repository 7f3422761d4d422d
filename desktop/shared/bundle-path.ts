import path from 'node:path';

/** The file of the page bundle that a URL path names, or null when it names none inside the bundle. */
export function resolveBundlePath(root: string, urlPath: string): string | null {
  const decoded = decodePath(urlPath);
  if (decoded === null || decoded.includes('\0')) return null;

  const file = path.resolve(root, `.${path.posix.normalize(decoded)}`);
  // Windows also climbs by backslashes, which the slash-based normalisation leaves alone.
  return file === root || file.startsWith(root + path.sep) ? file : null;
}

function decodePath(urlPath: string) {
  try {
    return decodeURIComponent(urlPath);
  } catch {
    return null;
  }
}

const MIME_TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpeg': 'image/jpeg',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};

export function getContentType(file: string): string {
  return MIME_TYPES[path.extname(file).toLowerCase()] ?? 'application/octet-stream';
}
