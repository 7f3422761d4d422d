export {
  getClientError,
  getErrorContent,
  getErrorProcedure,
  getErrorText,
  hasClientErrorIdentifier,
} from './clientError';
export { buildErrorReference, copyErrorCode, type ErrorReference } from './errorReference';
export { normalizeUnknownError } from './normalizeUnknownError';
export { showErrorToast, toast } from './toast';
