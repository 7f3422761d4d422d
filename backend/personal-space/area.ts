import { idSchema } from '@veltrana/shared/common.validation';
import {
  collectionItemRefsSchema,
  collectionItemsRequestSchema,
  collectionItemUpdateSchema,
  contentPieceInCollectionsSchema,
  newCollectionItemSchema,
} from '@veltrana/shared/personal-space/inputs';
import { z } from 'zod';

import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { router, userProcedure } from '../trpc';
import { completeFirstStep } from '../users/firstSteps';
import { exportFiles, imageUploader } from './files';
import { findItem, itemTables, listItems, readFileTree, readParents } from './items';
import { createItems, linkContentPiece, moveItems, updateItem } from './itemWrites';
import { fillMaterial } from './sample';
import { searchDocuments } from './searchDocuments';
import { deleteForGood, emptyTrash, removeFiles, restore, throwAway } from './trash';

const DAY_MS = 86_400_000;

/** The user's own material. */
export const collections = {
  tables: itemTables,
  fillStudent: fillMaterial,
  uploads: { imageUploader },
  exportFiles,
  searchDocuments,
  procedures: router({
    getCollectionItems: userProcedure
      .input(collectionItemsRequestSchema)
      .query(({ ctx: { db, user }, input }) => listItems(db, user.id, input)),
    getFileTree: userProcedure.query(({ ctx: { db, user } }) => readFileTree(db, user.id)),
    getParents: userProcedure
      .input(z.object({ collectionId: z.string(), includeDeleted: z.boolean().optional() }))
      .query(({ ctx: { db, user }, input }) => readParents(db, user.id, input)),
    getCollectionData: userProcedure
      .input(z.object({ collectionId: z.string() }))
      .query(({ ctx: { db, user }, input }) => {
        const item = findItem(db, user.id, input.collectionId);
        return item?.itemType === 'folder' ? item : null;
      }),
    getCollectionItemById: userProcedure
      .input(z.object({ id: z.string() }))
      .query(({ ctx: { db, user }, input }) => findItem(db, user.id, input.id)),

    generateSignedUrl: userProcedure.input(z.object({ fileKey: z.uuid() })).query(({ ctx, input }) => {
      const file = ctx.storage.find(input.fileKey);
      if (!file?.isComplete || file.userId !== ctx.user.id) throw refusal('not-found');
      // The page keeps the address for a week, and shows it a while longer. Asked again on the same day it is the same:
      // an open file would start anew with another.
      const end = Math.ceil(Date.now() / DAY_MS + 14) * DAY_MS;
      return { url: ctx.storage.downloadAddress(ctx.request, file.key, end) };
    }),

    createCollectionItems: userProcedure
      .input(z.array(newCollectionItemSchema))
      .mutation(({ ctx, input }) => {
        ctx.db.transaction(() => createItems(ctx.db, ctx.user.id, input))();
        const isFilling = input.some(({ itemType, parentId }) => parentId !== null && itemType !== 'folder');
        if (isFilling) completeFirstStep(ctx, ctx.user.id, 'fill-first-collection');
      }),
    updateCollectionItem: userProcedure.input(collectionItemUpdateSchema).mutation(({ ctx, input }) => {
      updateItem(ctx.db, ctx.user.id, input);
      const hasText = 'textContent' in input && input.textContent.trim() !== '';
      if (hasText) completeFirstStep(ctx, ctx.user.id, 'add-first-own-material');
    }),
    moveCollectionItems: userProcedure
      .input(z.object({ items: collectionItemRefsSchema, targetParentId: idSchema.nullable() }))
      .mutation(({ ctx, input: { items, targetParentId } }) => {
        const ids = items.map(({ id }) => id);
        const moved = ctx.db.transaction(() => moveItems(ctx.db, ctx.user.id, ids, targetParentId))();
        const isFilling = targetParentId !== null && moved.some(({ itemType }) => itemType !== 'folder');
        if (isFilling) completeFirstStep(ctx, ctx.user.id, 'fill-first-collection');
        return { movedItems: moved.map(({ id }) => ({ id })) };
      }),
    addContentPieceToCollections: userProcedure
      .input(contentPieceInCollectionsSchema)
      .mutation(({ ctx, input }) => {
        ctx.db.transaction(() => linkContentPiece(ctx.db, ctx.user.id, input))();
        if (input.collectionIds.length > 0) completeFirstStep(ctx, ctx.user.id, 'fill-first-collection');
      }),

    deleteCollectionItems: userProcedure
      .input(z.object({ items: collectionItemRefsSchema }))
      .mutation(({ ctx: { db, user }, input: { items } }) =>
        db.transaction(() =>
          throwAway(
            db,
            user.id,
            items.map(({ id }) => id),
          ),
        )(),
      ),
    restoreCollectionItems: userProcedure
      .input(z.object({ ids: z.array(idSchema) }))
      .mutation(({ ctx: { db, user }, input: { ids } }) => ({
        restoredItems: db.transaction(() => restore(db, user.id, ids))(),
      })),
    permanentlyDeleteCollectionItems: userProcedure
      .input(z.object({ type: z.literal('byIds'), ids: z.array(idSchema) }))
      .mutation(async ({ ctx: { db, storage, user }, input: { ids } }) => {
        const { deletedItems, fileKeys } = deleteForGood(db, user.id, ids);
        await removeFiles(storage, fileKeys);
        return { deletedItems };
      }),
    emptyTrashBin: userProcedure.mutation(async ({ ctx: { db, storage, user } }) => {
      const { deletedItems, fileKeys } = emptyTrash(db, user.id);
      await removeFiles(storage, fileKeys);
      return { deletedItems };
    }),
  }),
} satisfies Area;
