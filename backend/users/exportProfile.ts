import type { Backend } from '../area';
import { findProfile } from './profile';

/** The words are those of the profile's form, as people read the file too. */
export async function exportProfile(userId: string, { auth, db, storage }: Backend) {
  const { internalAdapter } = await auth.$context;
  const user = await internalAdapter.findUserById(userId);
  const profile = findProfile(db, userId);
  const picture = profile.pictureKey && storage.find(profile.pictureKey);

  const facts = {
    'E-Mail-Adresse': user?.email,
    Benutzername: profile.handle,
    Anzeigename: profile.displayName,
    Vorname: profile.firstName,
    Nachname: profile.lastName,
    Geschlecht: profile.gender && GENDERS[profile.gender],
    Semester: profile.semester,
    Universität: profile.university,
    'Registriert am': user?.createdAt.toISOString(),
  };
  const files = [{ path: 'Profil/Profildaten.json', content: Buffer.from(JSON.stringify(facts, null, 2)) }];
  if (picture) {
    // Not under its own name, which could lead out of the folder.
    const path = `Profil/Profilbild.${picture.type.replace('image/', '')}`;
    files.push({ path, content: await storage.read(picture.key) });
  }
  return files;
}

const GENDERS = { male: 'männlich', female: 'weiblich', diverse: 'divers' };
