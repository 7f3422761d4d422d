import type { ClientErrorIdentifier } from '@veltrana/shared/client-errors';

import type { ErrorClass } from './classes';

// `expected`: a screen, form, dialog or toast already tells the user. `defect`: the page should never
// have sent the request. `server`: the backend's own failure.
const IDENTIFIER_CLASSES: Record<ClientErrorIdentifier, ErrorClass> = {
  'bad-request': 'defect',
  'duplicate-collection-item': 'expected',
  'email-already-taken': 'expected',
  forbidden: 'expected',
  'gutachtenstil-evaluation-already-processing': 'expected',
  'gutachtenstil-exercise-invalid': 'expected',
  'handle-already-taken': 'expected',
  'internal-server-error': 'server',
  'invalid-collection-item-move': 'defect', // the move dialog offers no invalid target
  'lernplaner-content-changed': 'expected',
  'lernplaner-missing-time': 'expected',
  'no-ai-flashcards-generated': 'expected',
  'not-found': 'expected',
  'solution-too-short-for-llm-feedback': 'expected',
  'too-many-requests': 'expected',
  unauthorized: 'expected',
  'user-impersonation-mutation-not-allowed': 'expected',
};

/** Single procedures for which an identifier means something else. */
const PROCEDURE_IDENTIFIER_CLASSES: Record<string, Record<string, ErrorClass>> = {
  'demoSeed.run': { 'bad-request': 'expected' },
  'demoSeed.status': { 'bad-request': 'expected' },
};

/** What an API error code stands for when the backend sent no identifier. */
const API_CODE_IDENTIFIERS: Record<string, ClientErrorIdentifier> = {
  BAD_REQUEST: 'bad-request',
  FORBIDDEN: 'forbidden',
  INTERNAL_SERVER_ERROR: 'internal-server-error',
  NOT_FOUND: 'not-found',
  TOO_MANY_REQUESTS: 'too-many-requests',
  UNAUTHORIZED: 'unauthorized',
};

/** The class of an identifier, or nothing for one that this build does not know. */
export function classForIdentifier(identifier: string, procedure?: string): ErrorClass | undefined {
  const general = own(IDENTIFIER_CLASSES, identifier);
  if (!general || procedure === undefined) return general;
  const exceptions = own(PROCEDURE_IDENTIFIER_CLASSES, procedure);
  return (exceptions && own(exceptions, identifier)) ?? general;
}

export function identifierForApiCode(apiCode: string | undefined): ClientErrorIdentifier | undefined {
  return apiCode === undefined ? undefined : own(API_CODE_IDENTIFIERS, apiCode);
}

// Names come from outside: `constructor` must not find the table's prototype.
function own<Value>(table: Record<string, Value>, key: string): Value | undefined {
  return Object.hasOwn(table, key) ? table[key] : undefined;
}
