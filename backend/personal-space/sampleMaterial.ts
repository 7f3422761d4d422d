import { z } from 'zod';

import type { Area } from '../area';
import { articles, cases } from '../caisy/library';
import type { Database } from '../database';
import { router, userProcedure } from '../trpc';
import { addItem } from './itemWrites';
import { deleteEverything, removeFiles } from './trash';

/** Fills the personal space of a developer's account. */
export const collectionsDev = {
  procedures: router({
    insertSeedData: userProcedure
      .input(z.object({ useLayerPrefix: z.boolean(), wipeExistingData: z.boolean() }))
      .mutation(async ({ ctx: { db, storage, user }, input }) => {
        const fileKeys = db.transaction(() => {
          const removed = input.wipeExistingData ? deleteEverything(db, user.id).fileKeys : [];
          addTestFolders(db, user.id, input.useLayerPrefix);
          return removed;
        })();
        await removeFiles(storage, fileKeys);
      }),
  }),
} satisfies Area;

const LAYERS = [
  ['Zivilrecht', 'Strafrecht', 'Öffentliches Recht'],
  ['Allgemeiner Teil', 'Besonderer Teil'],
  ['Skripte', 'Klausuren'],
];

function addTestFolders(
  db: Database,
  userId: string,
  hasPrefix: boolean,
  parentId: string | null = null,
  layer = 0,
) {
  const named = (name: string) => (hasPrefix ? `[L${layer}] ${name}` : name);
  addItem(db, userId, { itemType: 'document', name: named('Notizen'), parentId });
  const links = { caseLink: cases[layer], articleLink: articles[layer] };
  for (const [itemType, content] of Object.entries(links)) {
    if (!content) continue;
    const link = { itemType: itemType as keyof typeof links, contentPieceId: content.id };
    addItem(db, userId, { ...link, name: named(content.title), parentId });
  }
  for (const name of LAYERS[layer] ?? []) {
    const id = addItem(db, userId, { itemType: 'folder', name: named(name), parentId });
    addTestFolders(db, userId, hasPrefix, id, layer + 1);
  }
}
