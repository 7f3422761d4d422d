import { z } from 'zod';

import { type CONTENT_KINDS, LIBRARY_HISTORY_ITEM_TYPES } from './contentPieces';

export type ContentKind = (typeof CONTENT_KINDS)[number];

/** What people look at, and can keep for later. */
export const RESOURCE_TYPES = [...LIBRARY_HISTORY_ITEM_TYPES, 'forumQuestion'] as const;
export type BookmarkResourceType = (typeof RESOURCE_TYPES)[number];

const resourceTypeSchema = z.enum(RESOURCE_TYPES);
const resourceIdSchema = z.string().min(1).max(100); // the CMS's ids are of its own making

export const bookmarkSchema = z.object({ resourceId: resourceIdSchema, resourceType: resourceTypeSchema });
export type Bookmark = z.infer<typeof bookmarkSchema>;

export const contentItemViewSchema = z.object({ itemId: resourceIdSchema, itemType: resourceTypeSchema });
export type ContentItemViewInput = z.infer<typeof contentItemViewSchema>;
