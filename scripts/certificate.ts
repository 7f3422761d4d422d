import { createHash, generateKeyPairSync, randomBytes, sign } from 'node:crypto';

export type Certificate = {
  key: string;
  cert: string;
  /** By it Chromium is told to trust exactly this certificate; no trust store learns of it. */
  pin: string;
  validUntil: number;
};

const DAY_MS = 86_400_000;

/** A self-signed certificate for a host of this machine, worth nothing anywhere else. */
export function createCertificate(hostName: string, now = Date.now()): Certificate {
  const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'prime256v1' });
  const publicKeyInfo = publicKey.export({ type: 'spki', format: 'der' });
  const validUntil = now + 90 * DAY_MS;

  const algorithm = sequence(objectId('2a8648ce3d040302')); // ECDSA with SHA-256
  const name = sequence(der(0x31, sequence(objectId('550403'), der(0x0c, Buffer.from(hostName)))));
  const alternativeName = sequence(objectId('551d11'), der(0x04, sequence(der(0x82, Buffer.from(hostName)))));
  const body = sequence(
    der(0xa0, der(0x02, Buffer.from([2]))), // version 3
    der(0x02, Buffer.from([1, ...randomBytes(7)])),
    algorithm,
    name,
    sequence(utcTime(now - DAY_MS), utcTime(validUntil)),
    name,
    publicKeyInfo,
    der(0xa3, sequence(alternativeName)),
  );
  const signature = der(0x03, Buffer.from([0]), sign('sha256', body, privateKey));

  return {
    key: privateKey.export({ type: 'pkcs8', format: 'pem' }).toString(),
    cert: pem(sequence(body, algorithm, signature)),
    pin: pinOf(publicKeyInfo),
    validUntil,
  };
}

/** How Chromium names a public key in `--ignore-certificate-errors-spki-list`. */
export function pinOf(publicKeyInfo: Buffer) {
  return createHash('sha256').update(publicKeyInfo).digest('base64');
}

/** One element of the certificate's encoding (DER): tag, length, content. */
function der(tag: number, ...parts: Buffer[]) {
  const content = Buffer.concat(parts);
  const { length } = content;
  const size = length < 128 ? [length] : length < 256 ? [0x81, length] : [0x82, length >> 8, length & 255];
  return Buffer.concat([Buffer.from([tag, ...size]), content]);
}

function sequence(...parts: Buffer[]) {
  return der(0x30, ...parts);
}

function objectId(hex: string) {
  return der(0x06, Buffer.from(hex, 'hex'));
}

function utcTime(time: number) {
  const digits = new Date(time).toISOString().replace(/\.\d+|\D/g, '');
  return der(0x17, Buffer.from(`${digits.slice(2)}Z`));
}

function pem(content: Buffer) {
  const lines = content.toString('base64').match(/.{1,64}/g) ?? [];
  return `-----BEGIN CERTIFICATE-----\n${lines.join('\n')}\n-----END CERTIFICATE-----\n`;
}
