import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';

let backend: TestBackend;
let lena: Browser;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  lena = await signIn(backend, LENA);
});
afterAll(() => backend.stop());

test('an export comes by mail, once in ten minutes', async () => {
  const file = { name: 'Klausur: Lösung?.pdf', type: 'application/pdf', size: 8 };
  const announced = await lena.request('/api/uploadthing?route=imageUploader', {
    method: 'POST',
    body: JSON.stringify({ files: [file] }),
  });
  const [place] = (await announced.json()) as { url: string }[];
  await lena.request(place?.url ?? '', { method: 'PUT', body: '%PDF-1.7' });

  const ask = () => lena.request('/api/user/data-export', { method: 'POST' });
  const statuses = (await Promise.all([ask(), ask()])).map(({ status }) => status);
  expect(new Set(statuses)).toEqual(new Set([202, 429]));

  const [mail] = backend.mailbox.read(LENA);
  const archive = Buffer.from(await (await fetch(mail?.link ?? '')).arrayBuffer());
  expect(archive.toString()).toContain('"E-Mail-Adresse": "lena.hoffmann@beispiel.de"');
  expect(archive.toString()).toContain('Dateien/1 Klausur_ Lösung_.pdf%PDF-1.7');
});
