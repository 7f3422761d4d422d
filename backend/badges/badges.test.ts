import { expect, test } from 'vitest';

import { JONAS, LENA } from '../story';
import { signIn, startTestBackend } from '../testing';
import { earnBadge } from './badges';

test('a new badge is news until its owner has seen it', async () => {
  const backend = await startTestBackend({ withSamples: true });
  const lena = await signIn(backend, LENA);
  const jonas = await signIn(backend, JONAS);
  const { id } = await lena.api.users.getUserDetails.query();
  const badgeId = 'general-dedication';
  const unseen = async () =>
    (await lena.api.badges.getBadges.query()).badges.filter(
      ({ isCompleted, wasSeen }) => isCompleted && !wasSeen,
    );

  earnBadge(backend, id, badgeId);
  expect(await unseen()).toMatchObject([{ id: badgeId }]);
  await expect(jonas.api.badges.markBadgeAsSeen.mutate({ badgeId })).rejects.toMatchObject({
    data: { code: 'NOT_FOUND' },
  });
  for (let time = 0; time < 2; time++) await lena.api.badges.markBadgeAsSeen.mutate({ badgeId });
  expect(await unseen()).toEqual([]);
  await backend.stop();
});
