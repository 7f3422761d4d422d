import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { readSettings, type Settings } from './settings';
import { startBackend } from './startBackend';

type Options = Partial<Settings> & { withSamples?: boolean };

/** A backend of its own on free ports, with an empty data folder that goes with it. */
export async function startTestBackend({ withSamples = false, ...settings }: Options = {}) {
  const dataFolder = mkdtempSync(join(tmpdir(), 'veltrana-backend-'));
  const ports = { pagePort: 0, backendPort: 0, securePort: 0 };
  const backend = await startBackend(
    { ...readSettings({}), ...ports, dataFolder, ...settings },
    { withSamples },
  );
  return {
    ...backend,
    async stop() {
      await backend.stop();
      rmSync(dataFolder, { recursive: true, force: true });
    },
  };
}
