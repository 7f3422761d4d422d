import { useEffect } from 'react';

import { holdUnsavedChangesGuard } from '@/lib/unsavedChanges';

/** While active, neither the browser nor an update closes the page without asking. */
export function useDataLossProtection(active: boolean) {
  useEffect(() => (active ? holdUnsavedChangesGuard() : undefined), [active]);
}
