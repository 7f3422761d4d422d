import { isRecord } from '@veltrana/utils/isRecord';

/** The backend's own account of a failure. It travels inside an API error; its German texts are shown as they are. */
export type ClientError = {
  identifier: string; // a `ClientErrorIdentifier`, or one that a newer backend added
  message: { title: string; text: string };
};

export type ClientErrorIdentifier =
  | 'bad-request'
  | 'duplicate-collection-item'
  | 'email-already-taken'
  | 'forbidden'
  | 'gutachtenstil-evaluation-already-processing'
  | 'gutachtenstil-exercise-invalid'
  | 'handle-already-taken'
  | 'internal-server-error'
  | 'invalid-collection-item-move'
  | 'lernplaner-content-changed'
  | 'lernplaner-missing-time'
  | 'no-ai-flashcards-generated'
  | 'not-found'
  | 'solution-too-short-for-llm-feedback'
  | 'too-many-requests'
  | 'unauthorized'
  | 'user-impersonation-mutation-not-allowed';

/** Why the backend turns away a build that it no longer serves, or everybody for the moment. */
export const BACKEND_REFUSAL_REASONS = [
  'maintenance',
  'desktop-update-required',
  'web-build-blocked',
] as const;
export type BackendRefusalReason = (typeof BACKEND_REFUSAL_REASONS)[number];

/** What such a refusal says. Clients that keep nothing but an error's message can still tell the reason by it. */
export function backendRefusalMessage(reason: BackendRefusalReason) {
  return `Backend refused the request (${reason})`;
}

export function readBackendRefusal(message: unknown): BackendRefusalReason | undefined {
  return BACKEND_REFUSAL_REASONS.find((reason) => message === backendRefusalMessage(reason));
}

export function isClientError(value: unknown): value is ClientError {
  if (!isRecord(value) || !isRecord(value.message)) return false;
  const { title, text } = value.message;
  return typeof value.identifier === 'string' && typeof title === 'string' && typeof text === 'string';
}
