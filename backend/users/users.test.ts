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

// As the form holds it: texts throughout, and empty ones for what the user left out.
const form = {
  handle: 'lena-lernt',
  displayName: 'Lena H.',
  firstName: '',
  lastName: '',
  gender: null,
  semester: '9',
  university: null,
};

test('personal data arrives as the profile form sends it', async () => {
  await lena.api.users.updateUserDetails.mutate(form);
  expect(await lena.api.users.getUserDetails.query()).toMatchObject({
    displayName: 'Lena H.',
    firstName: null,
    semester: 9,
  });
});

test("nobody takes another person's user name", async () => {
  await expect(lena.api.users.updateUserDetails.mutate({ ...form, handle: 'neu-hier' })).rejects.toThrow(
    'handle-already-taken',
  );
});

test('a new profile picture replaces the old one', async () => {
  const upload = async (text: string) => {
    const picture = Buffer.from(`\x89PNG${text}`, 'latin1');
    const { serverFilename, uploadUrl } = await lena.api.users.createSignedProfilePictureUploadUrl.mutate({
      contentType: 'image/png',
      filename: 'ich.png',
      fileSizeInBytes: picture.length,
    });
    await fetch(uploadUrl, { method: 'PUT', body: picture });
    await lena.api.users.setProfilePicture.mutate({
      contentType: 'image/png',
      fileExtensionLowercase: 'png',
      id: crypto.randomUUID(),
      serverFilename,
    });
    return (await lena.api.users.getUserDetails.query()).profilePicture?.url ?? '';
  };
  const old = await upload('gestern');
  const current = await upload('heute');
  expect(await (await fetch(current)).text()).toContain('heute');
  expect((await fetch(old)).status).toBe(404);
});
