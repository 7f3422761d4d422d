import type { DesktopUpdateStatus } from '@/lib/desktop/channels';

import { formatErrorReferences, type RecordedErrorReference } from './error-references';

export type Diagnostics = {
  appVersion: string;
  arch: string;
  deploymentEnvironment: string;
  errorReferences: readonly RecordedErrorReference[];
  osVersion: string;
  platform: string;
  shellVersion: string;
  updateStatus: DesktopUpdateStatus;
  userId: string | null;
};

const OS_NAMES: Partial<Record<string, string>> = { darwin: 'macOS', win32: 'Windows' };

/** What support needs to know of this program. It names nobody: the user id means something to support alone. */
export function formatDiagnostics(diagnostics: Diagnostics): string {
  const { appVersion, arch, deploymentEnvironment, osVersion, platform, shellVersion } = diagnostics;
  return [
    `Veltrana ${appVersion} (${deploymentEnvironment})`,
    `Electron ${shellVersion} · ${OS_NAMES[platform] ?? platform} ${osVersion} · ${arch}`,
    `Update-Status: ${diagnostics.updateStatus}`,
    `Nutzer-ID: ${diagnostics.userId ?? 'nicht angemeldet'}`,
    ...formatErrorReferences(diagnostics.errorReferences),
  ].join('\n');
}

/** A mail in which the user writes above the line. */
export function buildSupportMailto(supportEmail: string, diagnostics: string): string {
  const subject = encodeURIComponent('Veltrana Desktop-App');
  const body = encodeURIComponent(`\n\n---\n${diagnostics}`);
  return `mailto:${supportEmail}?subject=${subject}&body=${body}`;
}
