/*
 * Checks the support text line by line and its encoding into a mail link, starting from one
 * signed-out macOS sample that the cases vary.
 */
import { expect, test } from 'vitest';

import { buildSupportMailto, type Diagnostics, formatDiagnostics } from './diagnostics';

const eventId = '0123456789abcdef0123456789abcdef';
const diagnostics: Diagnostics = {
  appVersion: '1.4.0',
  arch: 'arm64',
  deploymentEnvironment: 'production',
  errorReferences: [],
  osVersion: '15.1',
  platform: 'darwin',
  shellVersion: '45.8.3',
  updateStatus: 'idle',
  userId: null,
};

test('the text lists what support asks for', () => {
  expect(formatDiagnostics(diagnostics)).toBe(
    [
      'Veltrana 1.4.0 (production)',
      'Electron 45.8.3 · macOS 15.1 · arm64',
      'Update-Status: idle',
      'Nutzer-ID: nicht angemeldet',
      'Letzte Fehlercodes: keine',
    ].join('\n'),
  );

  // Built from local parts, as the formatter reads local time, so the result holds in any time
  // zone. Month 2 is March.
  const receivedAt = new Date(2025, 2, 7, 9, 5).getTime();
  const errorReferences = [
    { errorId: '89abcdef', eventId, receivedAt },
    { errorId: null, eventId, receivedAt },
  ];
  // A platform without a display name is printed as it stands, here "linux".
  const lines = formatDiagnostics({ ...diagnostics, errorReferences, platform: 'linux', userId: 'u1' });
  expect(lines.split('\n').slice(1)).toEqual([
    'Electron 45.8.3 · linux 15.1 · arm64',
    'Update-Status: idle',
    'Nutzer-ID: u1',
    'Letzte Fehlercodes:',
    `- 07.03. 09:05 89abcdef (Event ${eventId})`,
    `- 07.03. 09:05 ${eventId}`,
  ]);
});

test('the support mail leaves room above the line', () => {
  // The ampersand must be encoded, or it would begin another mail field. The middle dot becomes
  // two UTF-8 bytes, %C2%B7.
  expect(buildSupportMailto('hilfe@example.com', 'A & B\n·')).toBe(
    'mailto:hilfe@example.com?subject=Veltrana%20Desktop-App&body=%0A%0A---%0AA%20%26%20B%0A%C2%B7',
  );
});
