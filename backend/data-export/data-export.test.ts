import { afterAll, beforeAll, expect, test } from 'vitest';

import { LENA, SAMPLE_PASSWORD } from '../authentication/samplePeople';
import { openBrowser, startTestBackend } from '../testing';

let backend: Awaited<ReturnType<typeof startTestBackend>>;
let lena: ReturnType<typeof openBrowser>;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  lena = openBrowser(backend);
  await lena.auth('/sign-in/email', { email: LENA, password: SAMPLE_PASSWORD });
});
afterAll(() => backend.stop());

test('an export comes by mail, once in ten minutes', async () => {
  const ask = () => lena.request('/api/user/data-export', { method: 'POST' });
  const statuses = (await Promise.all([ask(), ask()])).map(({ status }) => status);
  expect(new Set(statuses)).toEqual(new Set([202, 429]));

  const [mail] = backend.mailbox.read(LENA);
  const archive = Buffer.from(await (await fetch(mail?.link ?? '')).arrayBuffer());
  expect(archive.toString()).toContain('"E-Mail-Adresse": "lena.hoffmann@beispiel.de"');
});
