/*
 * Fills a backend with the sample people and brings two of them into a known state. A loop over
 * PEOPLE writes account, credential, roles and profile for one person after another. The steps
 * behind it find Lena and Jonas by their email, so they work only once that loop has created both.
 * Lena ends up with one first step open, Jonas with one thing unseen.
 */
import {
  FIRST_STEPS_SECTION_IDS,
  FIRST_STEPS_TASK_IDS,
  FIRST_STEPS_TASK_SECTIONS,
} from '@veltrana/shared/guidance/firstSteps';

import { daysAgo } from '../ago';
import type { Backend } from '../area';
import { readValue } from '../database';
import { JONAS, LENA, OPEN_FIRST_STEP, PEOPLE, SAMPLE_PASSWORD } from '../story';
import { addFirstStep, decideFirstSteps } from '../users/firstSteps';
import { updateProfile } from '../users/profile';
import { giveRole } from '../users/roles';
import { markAsSeen, SEEN_ONCE } from '../users/seenOnce';

export async function createSamplePeople(backend: Backend) {
  const { db } = backend;
  const { internalAdapter, password } = await backend.auth.$context;
  // Hashed once before the loop, as everybody shares the same password; each credential account
  // below stores this one hash.
  const hash = await password.hash(SAMPLE_PASSWORD);

  for (const { email, handle, name: names, registeredDaysAgo, roles = [], ...person } of PEOPLE) {
    const { id } = await internalAdapter.createUser(
      { email, name: handle, emailVerified: true, createdAt: daysAgo(registeredDaysAgo) },
      { method: 'email-password' },
    );
    await internalAdapter.linkAccount({
      userId: id,
      accountId: id,
      providerId: 'credential',
      password: hash,
    });
    for (const role of roles) giveRole(db, id, role);
    // Somebody without names keeps the handle as their name and gets no profile data. Their roles
    // are given by then, so this check must stay behind that loop.
    if (!names) continue;

    const [firstName, lastName] = names;
    const displayName = names.join(' ');
    await internalAdapter.updateUser(id, { name: displayName });
    updateProfile(db, id, {
      displayName,
      firstName,
      lastName,
      gender: person.gender,
      semester: person.semester ?? null,
      university: person.university ?? null,
      authorityName: person.authority?.name ?? null,
      authorityUrl: person.authority?.url ?? null,
    });
  }

  for (const taskId of FIRST_STEPS_TASK_IDS) {
    if (taskId !== OPEN_FIRST_STEP) addFirstStep(db, sampleUserId(backend, LENA), taskId, 'backfill');
  }
  // She knows her way, and has put away what was done.
  decideFirstSteps(db, sampleUserId(backend, LENA), { type: 'dismissAutoPanel' });
  // The section that holds the open step is left out, so it is not among those closed.
  decideFirstSteps(db, sampleUserId(backend, LENA), {
    type: 'closeSections',
    sectionIds: FIRST_STEPS_SECTION_IDS.filter((id) => id !== FIRST_STEPS_TASK_SECTIONS[OPEN_FIRST_STEP]),
  });
  // The tour of the program still waits for Jonas.
  markAsSeen(db, sampleUserId(backend, LENA), SEEN_ONCE);
  markAsSeen(
    db,
    sampleUserId(backend, JONAS),
    SEEN_ONCE.filter((thing) => thing !== 'app-tour'),
  );
}

/**
 * Throws when no user has the email, so that callers never write rows for an undefined id.
 */
export function sampleUserId({ db }: Backend, email: string) {
  const id = readValue<string>(db, 'select id from user where email = ?', email);
  if (!id) throw new Error(`The sample person ${email} is missing`);
  return id;
}
