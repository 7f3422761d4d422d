import type { DesktopUpdateState } from '@/lib/desktop/channels';

export type DesktopUpdateGateView = {
  title: string;
  description: string;
  actions: 'download' | 'restart' | 'download-or-retry' | 'progress' | 'wait';
};

/** What the program says while its version is no longer served. */
export function getDesktopUpdateGateView({
  errorMessage,
  isInApplicationsFolder,
  status,
}: DesktopUpdateState): DesktopUpdateGateView {
  if (!isInApplicationsFolder) {
    return {
      title: 'Update erforderlich',
      description:
        'Veltrana liegt nicht im Ordner „Programme“ und kann sich deshalb nicht selbst aktualisieren. Lade die aktuelle Version herunter und ziehe sie in den Ordner „Programme“.',
      actions: 'download',
    };
  }
  switch (status) {
    case 'downloaded':
      return {
        title: 'Update bereit',
        description: 'Das Update ist geladen. Nach dem Neustart kannst du direkt weiterarbeiten.',
        actions: 'restart',
      };
    case 'error':
      return {
        title: 'Update fehlgeschlagen',
        description:
          errorMessage ?? 'Das Update ist fehlgeschlagen. Bitte lade die aktuelle Version herunter.',
        actions: 'download-or-retry',
      };
    case 'available':
    case 'checking':
    case 'downloading':
      return {
        title: 'Update erforderlich',
        description:
          'Diese Version von Veltrana wird nicht mehr unterstützt. Das Update wird gerade geladen und ist gleich bereit.',
        actions: 'progress',
      };
    case 'idle':
    case 'disabled':
      return {
        title: 'Das Update wird vorbereitet',
        description:
          'Eine neue Version von Veltrana wird gerade bereitgestellt. Das dauert nur einen Moment.',
        actions: 'wait',
      };
  }
}
