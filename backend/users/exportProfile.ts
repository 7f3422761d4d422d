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
  return [
    { path: 'Profil/Profildaten.json', content: Buffer.from(JSON.stringify(facts, null, 2)) },
    ...(picture ? [{ path: `Profil/${picture.name}`, content: await storage.read(picture.key) }] : []),
  ];
}

const GENDERS = { male: 'männlich', female: 'weiblich', diverse: 'divers' };
