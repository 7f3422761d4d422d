import type { ClientErrorInput, RuleMatch } from './classes';
import { IPV4, redactMessage } from './redaction';

/**
 * The text by which the monitoring service groups reports into one issue: built from what stays the same
 * between two occurrences, never from ids, numbers or quoted user text.
 */
export function buildFingerprint(input: ClientErrorInput, { errorClass, reason }: RuleMatch): string {
  const { contentId = '', contentType, errorType, identifier, operation, procedure } = input;
  const origin = input.origin ?? 'unknown';
  switch (errorClass) {
    case 'content':
      return [errorClass, safeKeyPart(contentType || '-'), safeKeyPart(contentId)].join('|');
    case 'defect':
    case 'server':
      return [
        errorClass,
        origin,
        safeKeyPart(identifier || errorType || 'Error'),
        safeKeyPart(procedure || '-'),
        safeKeyPart(operation || '-'),
        normalizeMessage(input.message ?? ''),
      ].join('|');
    case 'expected':
    case 'network':
    case 'stale-client':
    case 'third-party':
      return [errorClass, origin, safeKeyPart(reason)].join('|');
  }
}

export function safeKeyPart(text: string): string {
  return text.replace(/[^A-Za-z\d_.:@/-]/gu, '_').slice(0, 100);
}

const QUOTED = /((?:reading|property|evaluating) )?(?<!\w)(['"`])(.*?)\2/g;
const CODE_REFERENCE = /^[\w$.]{1,60}$/;
const PATH = /([a-z][a-z\d+.-]*:\/\/[^\s/]+)?((?:\/[^\s/?#"'<>]+)+)/gi;
const VOLATILE_SEGMENT = /\d|^\/[\w-]{16,}$/;
const UUID = /\b[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}\b/gi;
const HEX_ID = /\b(?:0x)?(?=[0-9a-f]*\d)[0-9a-f]{8,}\b/gi;
const MIXED_ID = /\b(?=[a-z\d]*\d)(?=[a-z\d]*[a-z])[a-z\d]{10,}\b/gi;

/** The form of a message that two occurrences of one fault share. */
export function normalizeMessage(message: string): string {
  const withoutQuotes = message.replace(QUOTED, (piece, leadIn: string = '', _quote, text: string) =>
    // "reading 'id'" names our code and tells two faults apart; any other quote is data.
    leadIn && CODE_REFERENCE.test(text) ? piece : `${leadIn}<str>`,
  );
  return redactMessage(withoutQuotes.replace(IPV4, '<ip>'))
    .replace(PATH, (_path, host: string = '', segments: string) => host + stableSegments(segments))
    .replace(UUID, '<id>')
    .replace(HEX_ID, '<id>')
    .replace(MIXED_ID, '<id>')
    .replace(/\d+/g, '<n>')
    .replace(/\s+/g, ' ')
    .trim()
    .slice(0, 200);
}

function stableSegments(segments: string): string {
  return segments.replace(/\/[^/]+/g, (segment) => (VOLATILE_SEGMENT.test(segment) ? '/:param' : segment));
}
