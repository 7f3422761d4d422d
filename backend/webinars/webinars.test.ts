/*
 * Registers a newcomer through the API and checks both the stored place and the mailbox.
 */
import { expect, test } from 'vitest';

import { NEWCOMER } from '../story';
import { signIn, startTestBackend } from '../testing';

test('who registers for a webinar has a place, and one mail with its own link', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const { api } = await signIn(backend, NEWCOMER);
  // The first two of the list; the second is never registered for and serves as the counterpart.
  const [next, later] = await api.caisy.app.getAllWebinars.query();
  const input = {
    webinarKey: next!.id,
    meetingLink: 'https://elsewhere.example',
    confirmationTransactionalEmailId: 'any',
  };

  await api.webinar.register.mutate(input);
  await api.webinar.register.mutate(input);
  await expect(api.webinar.register.mutate({ ...input, webinarKey: 'none' })).rejects.toThrow('not-found');

  expect(await api.webinar.getStatus.query({ webinarKey: next!.id })).toEqual({ isRegistered: true });
  expect(await api.webinar.getStatus.query({ webinarKey: later!.id })).toEqual({ isRegistered: false });
  // Comparing the whole list proves two things: two registrations sent one mail, and its link
  // isn't the one from the input.
  expect(backend.mailbox.read(NEWCOMER).map(({ link }) => link)).toEqual([next!.meetingLink]);
  await backend.stop();
});
