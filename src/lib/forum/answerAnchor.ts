import { useLocation, useNavigate } from '@tanstack/react-router';
import { useCallback } from 'react';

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

/** Takes the answer out of the address; the page stays where it is. */
export function useClearAnswerAnchor() {
  const navigate = useNavigate();
  return useCallback(
    () => void navigate({ to: '.', search: true, hash: '', replace: true, resetScroll: false }),
    [navigate],
  );
}
