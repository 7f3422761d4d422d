import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

import { type Certificate, createCertificate } from '../scripts/certificate';

const DAY_MS = 86_400_000;

/** What a backend keeps beside its database. Nothing of it leaves this machine. */
export function openDataFolder(folder: string) {
  mkdirSync(folder, { recursive: true });
  const path = (name: string) => join(folder, name);
  const keep = (name: string, text: string) => {
    writeFileSync(path(name), text, { mode: 0o600 });
    return text;
  };

  return {
    databaseFile: path('veltrana.sqlite'),
    filesFolder: path('files'),

    /** Signs sessions; a new one signs everybody out. */
    secret() {
      const name = 'auth-secret';
      return existsSync(path(name))
        ? readFileSync(path(name), 'utf8')
        : keep(name, randomBytes(32).toString('hex'));
    },

    /** The scripts read `certificate.pin` to let the shell trust the backend's https address. */
    certificate(): Certificate {
      const name = 'certificate.json';
      const kept = existsSync(path(name))
        ? (JSON.parse(readFileSync(path(name), 'utf8')) as Certificate)
        : null;
      if (kept && kept.validUntil > Date.now() + DAY_MS) return kept;

      const certificate = createCertificate('localhost');
      keep(name, JSON.stringify(certificate));
      keep('certificate.pem', certificate.cert);
      keep('certificate.pin', certificate.pin);
      return certificate;
    },
  };
}
