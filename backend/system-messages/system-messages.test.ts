/*
 * Follows one announcement from the developer's form to two readers, and checks that seeing it
 * removes it for one of them only.
 */
import { expect, test } from 'vitest';

import { LENA, NEWCOMER } from '../story';
import { openBrowser, signIn, startTestBackend } from '../testing';

test('everybody reads an announcement once', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const lena = await signIn(backend, LENA);
  const newcomer = await signIn(backend, NEWCOMER);
  // Asks as Lena unless another browser is passed.
  const unseenBy = async ({ api } = lena) =>
    (await api.systemMessages.getSystemMessages.query()).unseenMessages;

  // The line ends are those a form sends; the blank line between them has to come out as two
  // paragraphs.
  const message = { title: 'Probeexamen', text: 'Am **Samstag**.\r\n\r\nMelde dich an.', imageUrl: '' };
  const link = { ctaTitle: 'Anmelden', ctaUrl: '/lernplaner' };
  const published = await openBrowser(backend).request('/system-messages', {
    method: 'POST',
    body: new URLSearchParams({ ...message, ...link }),
  });
  expect(published.status).toBe(303);

  const [unseen] = await unseenBy();
  expect(unseen).toMatchObject({ title: 'Probeexamen', ...link });
  expect(unseen?.content.content).toMatchObject([
    {
      type: 'paragraph',
      content: [{ text: 'Am ' }, { text: 'Samstag', marks: [{ type: 'bold' }] }, { text: '.' }],
    },
    { type: 'paragraph', content: [{ text: 'Melde dich an.' }] },
  ]);

  // The second round shows that marking a message again is no error.
  for (let time = 0; time < 2; time++)
    await lena.api.systemMessages.markSystemMessageAsSeen.mutate({ messageId: unseen!.id });
  expect(await unseenBy()).toEqual([]);
  expect(await unseenBy(newcomer)).toHaveLength(1);
  await backend.stop();
});
