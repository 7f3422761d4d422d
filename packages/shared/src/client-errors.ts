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

export function isClientError(value: unknown): value is ClientError {
  if (!isRecord(value) || !isRecord(value.message)) return false;
  const { title, text } = value.message;
  return typeof value.identifier === 'string' && typeof title === 'string' && typeof text === 'string';
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
