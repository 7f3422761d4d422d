export type PolicySources = {
  backendOrigin: string;
  /** Outside origins whose scripts the page loads. */
  externalScriptOrigins: readonly string[];
  /** Hashes of the page document's inline scripts. */
  scriptHashes: readonly string[];
};

/** What a page served from the program's own origin may load and run. */
export function buildContentSecurityPolicy(sources: PolicySources): string {
  const { backendOrigin, externalScriptOrigins, scriptHashes } = sources;
  return [
    "default-src 'self'",
    ["script-src 'self'", ...scriptHashes, ...externalScriptOrigins].join(' '),
    "style-src 'self' 'unsafe-inline'", // the page's styling adds style elements while it runs
    "img-src 'self' data: blob: https:",
    "font-src 'self' data:",
    "media-src 'self' blob: https:",
    `connect-src 'self' ${backendOrigin} https: wss:`,
    "frame-src 'none'",
    "worker-src 'self' blob:",
    "object-src 'none'",
    "base-uri 'self'",
    "form-action 'self'",
    "frame-ancestors 'none'",
  ].join('; ');
}
