/*
 * Creates three sample people through the regular email sign-up and then adjusts what sign-up
 * cannot set, such as an earlier registration date and a confirmed address. Two get a full
 * profile, the newcomer an empty one. What they have seen is marked last, as that needs their ids,
 * which are looked up by email.
 */
import { daysAgo } from '../ago';
import type { Backend } from '../area';
import { updateProfile } from '../users/profile';
import { markAsSeen, SEEN_ONCE } from '../users/seenOnce';

export const SAMPLE_PASSWORD = 'lernen-mit-plan';

const UNIVERSITY = 'Westfälische Wilhelms-Universität Münster';

/** A student some weeks before the exam. */
export const LENA = 'lena.hoffmann@beispiel.de';
/** From Lena's study group. He told her about the platform. */
export const JONAS = 'jonas.weber@beispiel.de';
/** Has just registered; the onboarding is still to come. */
export const NEWCOMER = 'neu@beispiel.de';

export async function createSamplePeople(backend: Backend) {
  await createPerson(backend, LENA, 'lena-lernt', daysAgo(340), {
    displayName: 'Lena Hoffmann',
    firstName: 'Lena',
    lastName: 'Hoffmann',
    gender: 'female',
    semester: 8,
    university: UNIVERSITY,
  });
  await createPerson(backend, JONAS, 'jonas-weber', daysAgo(600), {
    displayName: 'Jonas Weber',
    firstName: 'Jonas',
    lastName: 'Weber',
    gender: 'male',
    semester: 9,
    university: UNIVERSITY,
    isForumModerator: 1,
  });
  await createPerson(backend, NEWCOMER, 'neu-hier', new Date(), {});

  // The tour of the program still waits for Jonas.
  const { db } = backend;
  markAsSeen(db, sampleUserId(backend, LENA), SEEN_ONCE);
  markAsSeen(
    db,
    sampleUserId(backend, JONAS),
    SEEN_ONCE.filter((thing) => thing !== 'app-tour'),
  );
}

/**
 * The id comes from the table, not from createPerson, which returns nothing. A missing person is
 * an error here, so callers can rely on a string.
 */
export function sampleUserId({ db }: Backend, email: string) {
  const user = db.prepare<[string], { id: string }>('select id from user where email = ?').get(email);
  if (!user) throw new Error(`The sample person ${email} is missing`);
  return user.id;
}

async function createPerson(
  { auth, db }: Backend,
  email: string,
  handle: string,
  createdAt: Date,
  profile: Parameters<typeof updateProfile>[2],
) {
  const { user } = await auth.api.signUpEmail({ body: { email, name: handle, password: SAMPLE_PASSWORD } });
  const { internalAdapter } = await auth.$context;
  // With an empty profile the handle stays the name: the newcomer remains 'neu-hier', while Lena
  // becomes 'Lena Hoffmann'.
  const name = profile.displayName ?? handle;
  await internalAdapter.updateUser(user.id, { createdAt, emailVerified: true, name });
  // Without a display name no profile is written at all, which leaves the newcomer as sign-up made
  // them.
  if (profile.displayName) updateProfile(db, user.id, profile);
}
