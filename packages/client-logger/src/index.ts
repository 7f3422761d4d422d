export { apiErrorFactsOf } from './api-error';
export {
  type ClientErrorInput,
  type ErrorClass,
  type ErrorOrigin,
  type ErrorReportFields,
  isErrorOrigin,
} from './classes';
export {
  classifyError,
  type ErrorClassification,
  SSE_OUTAGE_OPERATION,
  SSE_PERSISTENT_DISCONNECT_MS,
} from './classify';
export type { ErrorReportResult } from './client-logger';
export { classForIdentifier, identifierForApiCode } from './identifiers';
export { cleanText, MAX_FEEDBACK_LENGTH, stripUrl } from './redaction';
