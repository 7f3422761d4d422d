import type { DesktopErrorReference } from '@/lib/desktop/channels';

import { addErrorReference, type RecordedErrorReference } from '../shared/error-references';

/** What users may quote to support; forgotten when the program ends. */
let errorReferences: readonly RecordedErrorReference[] = [];

export function recordErrorReference(reference: DesktopErrorReference) {
  errorReferences = addErrorReference(errorReferences, reference, Date.now());
}

export const getErrorReferences = () => errorReferences;
