import type { Backend } from '../area';
import { updateProfile } from '../users/profile';

export const SAMPLE_PASSWORD = 'lernen-mit-plan';

/** A student some weeks before the exam. */
export const LENA = 'lena.hoffmann@beispiel.de';
/** From Lena's study group. He told her about the platform. */
export const JONAS = 'jonas.weber@beispiel.de';
/** Has just registered; the onboarding is still to come. */
export const NEWCOMER = 'neu@beispiel.de';

export async function createSamplePeople(backend: Backend) {
  await createPerson(backend, LENA, 'lena-lernt', {
    displayName: 'Lena Hoffmann',
    firstName: 'Lena',
    lastName: 'Hoffmann',
    gender: 'female',
    semester: 8,
    university: 'Westfälische Wilhelms-Universität Münster',
  });
  await createPerson(backend, JONAS, 'jonas-weber', {
    displayName: 'Jonas Weber',
    firstName: 'Jonas',
    lastName: 'Weber',
    gender: 'male',
    semester: 9,
    university: 'Westfälische Wilhelms-Universität Münster',
  });
  await createPerson(backend, NEWCOMER, 'neu-hier', {});
}

export function sampleUserId({ db }: Backend, email: string) {
  const user = db.prepare<[string], { id: string }>('select id from user where email = ?').get(email);
  if (!user) throw new Error(`The sample person ${email} is missing`);
  return user.id;
}

async function createPerson(
  { auth, db }: Backend,
  email: string,
  handle: string,
  profile: Parameters<typeof updateProfile>[2],
) {
  const { user } = await auth.api.signUpEmail({ body: { email, name: handle, password: SAMPLE_PASSWORD } });
  const { internalAdapter } = await auth.$context;
  await internalAdapter.updateUser(user.id, { emailVerified: true, name: profile.displayName ?? handle });
  if (profile.displayName) updateProfile(db, user.id, profile);
}
