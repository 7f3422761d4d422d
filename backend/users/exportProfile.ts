/*
 * Makes the profile's part of a data export: a JSON file of facts and, where there is one, the
 * profile picture. E-mail address and registration date come from the authentication's user, the
 * rest from the profile.
 */
import type { Backend } from '../area';
import type { ExportedFile } from '../data-export/exportedFile';
import { findProfile } from './profile';

/** The words are those of the profile's form, as people read the file too. */
export async function exportProfile(userId: string, { auth, db, storage }: Backend): Promise<ExportedFile[]> {
  const { internalAdapter } = await auth.$context;
  const user = await internalAdapter.findUserById(userId);
  const profile = findProfile(db, userId);
  // Falsy without a key and also when no file row has that key; either way the export goes on
  // without a picture.
  const picture = profile.pictureKey && storage.find(profile.pictureKey);

  // Empty profile fields stay in the JSON as null, while undefined ones are left out by
  // JSON.stringify.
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
  const folder = 'Profil';
  const files = [{ folder, name: 'Profildaten.json', content: Buffer.from(JSON.stringify(facts, null, 2)) }];
  if (picture) {
    // For example, image/png gives Profilbild.png.
    const name = `Profilbild.${picture.type.replace('image/', '')}`;
    files.push({ folder, name, content: await storage.read(picture.key) });
  }
  return files;
}

const GENDERS = { male: 'männlich', female: 'weiblich', diverse: 'divers' };
