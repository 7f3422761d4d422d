import { createHash } from 'node:crypto';

const INLINE_SCRIPT_PATTERN = /<script\b([^>]*)>([\s\S]*?)<\/script>/gi;

/** The content security policy's names for the page document's inline scripts, in document order. */
export function hashInlineScriptsInHtml(html: string): string[] {
  return [...html.matchAll(INLINE_SCRIPT_PATTERN)].flatMap(([, attributes = '', body = '']) => {
    const isInline = !/\bsrc\s*=/i.test(attributes) && body.trim() !== '';
    return isInline ? [`'sha256-${createHash('sha256').update(body, 'utf8').digest('base64')}'`] : [];
  });
}
