import { z } from 'zod';

import { idSchema } from '../common.validation';
import { COLLECTION_ITEM_TYPES, COLLECTION_SORT_KEYS, type RichTextDocument } from './records';

/** Programs on a Mac write "ü" as two characters, and nobody finds that by typing. */
const nameSchema = z.string().trim().min(1).normalize();
const parentIdSchema = idSchema.nullable();
const richTextDocumentSchema = z.custom<RichTextDocument>(
  (value) => typeof value === 'object' && value !== null && 'type' in value && value.type === 'doc',
);
const documentContentSchema = z.object({
  jsonContent: richTextDocumentSchema.nullable(),
  textContent: z.string(),
});

const placed = { name: nameSchema, parentId: parentIdSchema };
export const newCollectionItemSchema = z.discriminatedUnion('itemType', [
  z.object({ itemType: z.literal('folder'), ...placed, color: z.null() }),
  z.object({ itemType: z.literal('document'), ...placed, ...documentContentSchema.shape }),
  z.object({ itemType: z.literal('caseLink'), ...placed, caseId: idSchema }),
  z.object({ itemType: z.literal('articleLink'), ...placed, articleId: idSchema }),
]);
export type NewCollectionItem = z.infer<typeof newCollectionItemSchema>;

/** A new name, or a document's new text. */
export const collectionItemUpdateSchema = z.union([
  z.strictObject({ id: idSchema, itemType: z.enum(COLLECTION_ITEM_TYPES), name: nameSchema }),
  z.strictObject({ id: idSchema, itemType: z.literal('document'), ...documentContentSchema.shape }),
]);

/** Items that a write is about; whole records may be sent. */
export const collectionItemRefsSchema = z.array(
  z.object({ id: idSchema, itemType: z.enum(COLLECTION_ITEM_TYPES) }),
);

const collectionItemsFilterSchema = z.object({
  /** Absent: wherever they lie. Null: at the top level. */
  collectionId: z.string().nullish(),
  /** Only what is not in the trash, unless it says something else. */
  deletionState: z.enum(['not-deleted', 'deleted', 'all']).optional(),
  itemType: z.array(z.enum(COLLECTION_ITEM_TYPES)).optional(),
  search: z.string().optional(),
  /** Only the links to this case or article. */
  contentPieceLinkId: z.string().optional(),
});
export type CollectionItemsFilter = z.infer<typeof collectionItemsFilterSchema>;

export const collectionItemsRequestSchema = z.object({
  cursorType: z.enum(COLLECTION_SORT_KEYS),
  filter: collectionItemsFilterSchema,
  pageSize: z.number().int().min(1).max(500).optional(),
  /** Where the last page ended. */
  cursor: z.object({ id: z.string(), value: z.string() }).nullish(),
});
export type CollectionItemsRequest = z.infer<typeof collectionItemsRequestSchema>;

export const contentPieceInCollectionsSchema = z.object({
  /** All folders that shall hold a link to it, and no other. */
  collectionIds: z.array(idSchema),
  contentPieceId: idSchema,
  contentPieceTitle: nameSchema,
  contentPieceType: z.enum(['case', 'article']),
});
export type ContentPieceInCollections = z.infer<typeof contentPieceInCollectionsSchema>;
