import { BACKEND_REFUSAL_REASONS, type BackendRefusalReason } from '@veltrana/shared/client-errors';

import { getDesktopBridge } from '@/lib/desktop/bridge';
import { hasUnsavedChanges } from '@/lib/unsavedChanges';

/** The backend no longer serves this build, or nobody for the moment. A status page takes over. */
type BackendRefusal = {
  reason: BackendRefusalReason;
  requiredVersion?: string; // of the desktop app
};

/** On this document event the page compares its release with the deployed one. */
export const BACKEND_REFUSAL_EVENT = 'backend-refused-request';
/** After this one the maintenance page stays until a reload. */
export const MAINTENANCE_MODE_EVENT = 'maintenance-mode';

export function readRefusal(body: unknown): BackendRefusal | undefined {
  const { reason, requiredVersion } = (body ?? {}) as Partial<Record<keyof BackendRefusal, unknown>>;
  const known = BACKEND_REFUSAL_REASONS.find((candidate) => candidate === reason);
  return known && { reason: known, ...(typeof requiredVersion === 'string' && { requiredVersion }) };
}

export function announceRefusal({ reason, requiredVersion }: BackendRefusal) {
  document.dispatchEvent(new Event(BACKEND_REFUSAL_EVENT));

  // The desktop app has no deployed release to compare with: its updater and this page act at once.
  const desktop = getDesktopBridge();
  if (!desktop) return;
  if (reason === 'desktop-update-required' && requiredVersion)
    desktop.updates.reportRequired(requiredVersion);
  if (reason === 'maintenance' && !hasUnsavedChanges()) {
    document.dispatchEvent(new Event(MAINTENANCE_MODE_EVENT));
  }
}
