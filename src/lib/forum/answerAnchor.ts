import { useLocation } from '@tanstack/react-router';

const PREFIX = 'antwort-';

/** The id of an answer's element on the question's page, and the hash of a link to it. */
export function toAnswerAnchor(answerId: string) {
  return `${PREFIX}${answerId}`;
}

export function answerIdFromAnchor(hash: string) {
  return hash.startsWith(PREFIX) ? hash.slice(PREFIX.length) || undefined : undefined;
}

/** The answer that the address names. */
export function useAnchoredAnswerId() {
  return useLocation({ select: ({ hash }) => answerIdFromAnchor(hash) });
}
