/*
 * Runs the user procedures against a real test backend, from the details form to the picture and
 * its export. One backend and one signed-in browser serve the whole suite, so what a test changes
 * for Lena is still there in the next. The picture tests go through a shared helper that walks the
 * full upload.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';

import { JONAS, LENA } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';
import { exportProfile } from './exportProfile';

let backend: TestBackend;
let lena: Browser;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  lena = await signIn(backend, LENA);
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
  // The form's text '9' comes back as the number 9, and the first name left out as null.
  expect(await lena.api.users.getUserDetails.query()).toMatchObject({
    displayName: 'Lena H.',
    firstName: null,
    semester: 9,
  });
});

// The rest of the form is valid, so only the user name, which belongs to somebody else in the
// samples, can cause the refusal.
test("nobody takes another person's user name", async () => {
  await expect(lena.api.users.updateUserDetails.mutate({ ...form, handle: 'neu-hier' })).rejects.toThrow(
    'handle-already-taken',
  );
});

test('what somebody has seen once stays seen', async () => {
  const jonas = await signIn(backend, JONAS);
  expect(await jonas.api.users.getUserDetails.query()).toMatchObject({
    hasSeenAppTour: false,
    isForumModerator: true,
  });
  await jonas.api.users.markAppTourAsSeen.mutate();
  // The second call must pass as quietly as the first, since a page may report the same thing
  // twice.
  await jonas.api.users.markAppTourAsSeen.mutate();
  expect(await jonas.api.users.getUserDetails.query()).toMatchObject({ hasSeenAppTour: true });
});

async function upload(text: string, filename = 'ich.png') {
  // With latin1 the character \x89 becomes one byte; UTF-8 would make two of it. The announced
  // size is taken from this buffer, so it matches the body that is sent.
  const picture = Buffer.from(`\x89PNG${text}`, 'latin1');
  const { serverFilename, uploadUrl } = await lena.api.users.createSignedProfilePictureUploadUrl.mutate({
    contentType: 'image/png',
    filename,
    fileSizeInBytes: picture.length,
  });
  // The bytes must be there before the next call, which refuses a file that isn't complete.
  await fetch(uploadUrl, { method: 'PUT', body: picture });
  await lena.api.users.setProfilePicture.mutate({
    contentType: 'image/png',
    fileExtensionLowercase: 'png',
    id: crypto.randomUUID(),
    serverFilename,
  });
  return (await lena.api.users.getUserDetails.query()).profilePicture?.url ?? '';
}

test('a new profile picture replaces the old one', async () => {
  const old = await upload('gestern');
  const current = await upload('heute');
  expect(await (await fetch(current)).text()).toContain('heute');
  // The old address was made to last at least 30 days, so the 404 shows that the file itself is
  // gone.
  expect((await fetch(old)).status).toBe(404);
});

test("a picture's name leads nowhere when an export is unpacked", async () => {
  await upload('ich', '../../ich.png');
  const { id } = await lena.api.users.getUserDetails.query();
  const files = await exportProfile(id, backend);
  // The export names the picture itself; neither the folders nor the name given at the upload show
  // up.
  expect(files.map(({ name }) => name)).toEqual(['Profildaten.json', 'Profilbild.png']);
});
