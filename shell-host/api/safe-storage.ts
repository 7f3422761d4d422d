import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

import { app } from './app.ts';
import { getPath } from './paths.ts';

const CIPHER = 'aes-256-gcm';
const NONCE_BYTES = 12;
const TAG_BYTES = 16;

/**
 * Texts that only this user can read again. The key lies in the user-data folder, readable for the user alone, where
 * Electron asks the system's keyring. `VELTRANA_NO_ENCRYPTION` plays a system that has none.
 */
export const safeStorage = {
  isEncryptionAvailable: () => app.isReady() && !process.env.VELTRANA_NO_ENCRYPTION,

  encryptString(text: string) {
    refuseWhenUnavailable('encrypting');
    const nonce = randomBytes(NONCE_BYTES);
    const cipher = createCipheriv(CIPHER, readKey(), nonce);
    return Buffer.concat([nonce, cipher.update(text, 'utf8'), cipher.final(), cipher.getAuthTag()]);
  },

  decryptString(sealed: Buffer) {
    refuseWhenUnavailable('decrypting');
    const decipher = createDecipheriv(CIPHER, readKey(), sealed.subarray(0, NONCE_BYTES));
    decipher.setAuthTag(sealed.subarray(-TAG_BYTES));
    const text = decipher.update(sealed.subarray(NONCE_BYTES, -TAG_BYTES), undefined, 'utf8');
    return text + decipher.final('utf8');
  },
};

function refuseWhenUnavailable(action: string) {
  if (!safeStorage.isEncryptionAvailable()) {
    throw new Error(`Error while ${action} the text provided to safeStorage. Encryption is not available.`);
  }
}

function readKey() {
  const path = join(getPath('userData'), 'safe-storage.key');
  if (!existsSync(path)) {
    mkdirSync(dirname(path), { recursive: true });
    writeFileSync(path, randomBytes(32), { mode: 0o600 });
  }
  return readFileSync(path);
}
