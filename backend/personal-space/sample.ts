import { readFileSync } from 'node:fs';

import { daysAgo } from '../ago';
import type { Backend } from '../area';
import { contentId } from '../caisy/contentId';
import { articles, cases } from '../caisy/library';
import { MATERIAL, storyId } from '../story';
import { addFile } from './files';
import { readItems } from './items';
import { addItem } from './itemWrites';
import { createPdf } from './pdf';
import { NOTES, toDocumentContent } from './sampleNotes';
import { SCRIPT_PAGES } from './scriptPages';
import { throwAway } from './trash';

/** What she has collected in eight semesters, with files that can be opened. */
export function fillMaterial(userId: string, backend: Backend) {
  const { db, storage } = backend;
  removeForgottenFiles(userId, backend);

  for (const item of MATERIAL) {
    const { daysAgo: days, key, type } = item;
    const place = { id: storyId(userId, key), parentId: 'in' in item ? storyId(userId, item.in) : null };
    const createdAt = daysAgo(days);
    const keep = (name: string, mimeType: string, content: Buffer, at: Partial<typeof place> = {}) => {
      const file = { userId, name, type: mimeType };
      const fileKey = storage.keep({ ...file, purpose: 'imageUploader' }, content);
      addFile(backend, { ...file, key: fileKey }, { ...place, ...at }, createdAt);
    };

    switch (type) {
      case 'folder':
        addItem(db, userId, { ...place, itemType: 'folder', name: item.name }, createdAt);
        for (let number = 1; 'files' in item && number <= item.files; number++) {
          const name = `Klausur ${number} ${SUBJECTS[number % SUBJECTS.length]}`;
          const id = storyId(userId, `${key}-${number}`);
          keep(`${name}.pdf`, 'application/pdf', createOldExam(name), { id, parentId: place.id });
        }
        break;
      case 'document':
        addItem(
          db,
          userId,
          { ...place, itemType: 'document', name: item.name, ...toDocumentContent(NOTES[key] ?? []) },
          createdAt,
        );
        break;
      case 'pdf':
        keep(`${item.name}.pdf`, 'application/pdf', createScript(item));
        break;
      case 'photo':
        keep(`${item.name}.jpg`, 'image/jpeg', readFileSync(new URL('board.jpg', import.meta.url)));
        break;
      case 'case':
      case 'article': {
        const contentPieceId = contentId(type, item.content);
        const content = [...cases, ...articles].find(({ id }) => id === contentPieceId);
        const link = { itemType: `${type}Link` as const, name: content?.title ?? '', contentPieceId };
        addItem(db, userId, { ...place, ...link }, createdAt);
      }
    }
  }

  for (const item of MATERIAL) {
    if ('trashedDaysAgo' in item) {
      throwAway(db, userId, [storyId(userId, item.key)], daysAgo(item.trashedDaysAgo));
    }
  }
  return readItems(db, userId).length;
}

const SUBJECTS = [
  'Kaufrecht',
  'Bereicherungsrecht',
  'Werkvertragsrecht',
  'Mobiliarsachenrecht',
  'Deliktsrecht',
  'Mietrecht',
  'Stellvertretung',
];

function createScript({ name, pages: count }: { name: string; pages: number }) {
  const pages = SCRIPT_PAGES.slice(0, count).map(([heading, ...paragraphs], index) => ({
    blocks: titled(`${index + 1}. ${heading}`, paragraphs),
    footer: `${name}, Seite ${index + 1} von ${count}`,
  }));
  return createPdf(pages);
}

function createOldExam(name: string) {
  const paragraphs = [
    'Bearbeitungszeit: fünf Stunden. Hilfsmittel: Gesetzestexte ohne Anmerkungen.',
    'Bearbeitungsvermerk: In einem Gutachten, das auf alle aufgeworfenen Rechtsfragen eingeht, sind die Ansprüche der Beteiligten zu prüfen.',
  ];
  return createPdf([{ blocks: titled(name, paragraphs), footer: 'Übungsklausur' }]);
}

const titled = (title: string, paragraphs: readonly string[]) => [
  { text: title, style: 'title' as const },
  ...paragraphs.map((text) => ({ text })),
];

/** Of items that an account had before it was filled anew. Only afterwards, as that may still fail as a whole. */
function removeForgottenFiles(userId: string, { db, storage }: Backend) {
  const before = storage.ownedBy(userId, 'imageUploader');
  if (before.length === 0) return;
  setImmediate(() => {
    if (!db.open) return;
    const isInUse = db.prepare('select 1 from collectionItem where fileKey = ?');
    for (const { key } of before) if (!isInUse.get(key)) void storage.remove(key);
  });
}
