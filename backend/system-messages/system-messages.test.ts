import { expect, test } from 'vitest';

import { LENA, NEWCOMER, SAMPLE_PASSWORD } from '../authentication/samplePeople';
import { openBrowser, startTestBackend } from '../testing';

test('everybody reads an announcement once', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const [lena, newcomer] = await Promise.all(
    [LENA, NEWCOMER].map(async (email) => {
      const browser = openBrowser(backend);
      await browser.auth('/sign-in/email', { email, password: SAMPLE_PASSWORD });
      return browser;
    }),
  );
  const unseenBy = async (browser = lena) =>
    (await browser!.api.systemMessages.getSystemMessages.query()).unseenMessages;

  const message = { title: 'Probeexamen', text: 'Am Samstag.\n\nMelde dich an.', imageUrl: '' };
  const link = { ctaTitle: 'Anmelden', ctaUrl: '/lernplaner' };
  const published = await openBrowser(backend).request('/system-messages', {
    method: 'POST',
    body: new URLSearchParams({ ...message, ...link }),
  });
  expect(published.status).toBe(303);

  const [unseen] = await unseenBy();
  expect(unseen).toMatchObject({ title: 'Probeexamen', ...link });
  expect(unseen?.content.content.map((paragraph) => paragraph.content[0]?.text)).toEqual([
    'Am Samstag.',
    'Melde dich an.',
  ]);

  for (let time = 0; time < 2; time++)
    await lena!.api.systemMessages.markSystemMessageAsSeen.mutate({ messageId: unseen!.id });
  expect(await unseenBy()).toEqual([]);
  expect(await unseenBy(newcomer)).toHaveLength(1);
  await backend.stop();
});
