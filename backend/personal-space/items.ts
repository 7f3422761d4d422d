import type { CollectionItemsRequest } from '@veltrana/shared/personal-space/inputs';
import {
  type CollectionDocument,
  type CollectionItem,
  type CollectionItemType,
  type CollectionSortKey,
  type FileTreeNode,
  getCollectionItemDisplayName,
  type RichTextDocument,
} from '@veltrana/shared/personal-space/records';
import { compareNumbered } from '@veltrana/utils/germanOrder';

import type { Database } from '../database';

export const itemTables = [
  `create table collectionItem (
    id text primary key,
    userId text not null references user (id) on delete cascade,
    itemType text not null,
    name text not null, -- of a file without its extension
    parentId text, -- outlives its folder for what was thrown away before that
    createdAt text not null,
    updatedAt text not null,
    deletedAt text, -- thrown away itself; what lies inside is in the trash through it
    fileKey text,
    mimeType text,
    contentPieceId text, -- that a link leads to
    jsonContent text,
    textContent text
  )`,
  'create index collectionItemOfUser on collectionItem (userId)',
  'create index collectionItemInFolder on collectionItem (parentId)',
];

/** An item with its place, without the text of documents. */
export type ItemRow = {
  id: string;
  itemType: CollectionItemType;
  name: string;
  parentId: string | null;
  createdAt: string;
  updatedAt: string;
  /** Since when it lies in the trash by itself. */
  deletedAt: string | null;
  /** Whether it lies in the trash, by itself or with a folder around it. */
  isTrashed: 0 | 1;
  fileKey: string | null;
  mimeType: string | null;
  contentPieceId: string | null;
};

/** Everything that somebody has, also what lies in the trash. There are some thousand items at most. */
export function readItems(db: Database, userId: string) {
  return db
    .prepare<object, ItemRow>(
      `with recursive trashed (id) as (
         select id from collectionItem where userId = @userId and deletedAt is not null
         union
         select inside.id from trashed join collectionItem as inside on inside.parentId = trashed.id
       )
       select id, itemType, name, parentId, createdAt, updatedAt, deletedAt, id in trashed as isTrashed,
         fileKey, mimeType, contentPieceId
       from collectionItem where userId = @userId`,
    )
    .all({ userId });
}

const PAGE_SIZE = 50;

/** A page begins after the item that the last one ended with, so that none is lost when items come or go meanwhile. */
export function listItems(
  db: Database,
  userId: string,
  { cursor, cursorType, filter, pageSize = PAGE_SIZE }: CollectionItemsRequest,
) {
  const placeOf = (item: ItemRow): Place => ({ id: item.id, value: item[cursorType] });
  const compare = ORDERS[cursorType];
  const matches = readItems(db, userId)
    .filter(matchesFilter(filter))
    .toSorted((a, b) => compare(placeOf(a), placeOf(b)));
  const start = cursor ? matches.findIndex((item) => compare(placeOf(item), cursor) > 0) : 0;
  const page = start < 0 ? [] : matches.slice(start, start + pageSize);
  const last = page.at(-1);

  return {
    items: page.map(toItem),
    totalCount: matches.length,
    ...(last && last !== matches.at(-1) && { nextCursor: { cursor: placeOf(last) } }),
  };
}

type Place = { id: string; value: string };

const compareIds = (a: Place, b: Place) => Number(a.id > b.id) - Number(a.id < b.id);
const newestFirst = (a: Place, b: Place) =>
  Number(a.value < b.value) - Number(a.value > b.value) || compareIds(a, b);

const ORDERS: Record<CollectionSortKey, (a: Place, b: Place) => number> = {
  name: (a, b) => compareNumbered(a.value, b.value) || compareIds(a, b),
  createdAt: newestFirst,
  updatedAt: newestFirst,
};

function matchesFilter({
  collectionId,
  contentPieceLinkId,
  deletionState = 'not-deleted',
  itemType,
  search = '',
}: CollectionItemsRequest['filter']) {
  const words = search.normalize().toLowerCase().split(/\s+/).filter(Boolean);
  const isInState = {
    'not-deleted': (item: ItemRow) => !item.isTrashed,
    deleted: (item: ItemRow) => item.deletedAt !== null, // what lies inside is shown there
    all: () => true,
  }[deletionState];

  return (item: ItemRow) => {
    if (!isInState(item)) return false;
    if (collectionId !== undefined && item.parentId !== collectionId) return false;
    if (itemType && !itemType.includes(item.itemType)) return false;
    if (contentPieceLinkId !== undefined && item.contentPieceId !== contentPieceLinkId) return false;
    if (words.length === 0) return true;
    const name = displayNameOf(item).toLowerCase();
    return words.every((word) => name.includes(word));
  };
}

export function displayNameOf({ itemType, mimeType, name }: ItemRow) {
  return getCollectionItemDisplayName({ itemType, name, mimeType: mimeType ?? undefined });
}

/** The page shows the extension that belongs to the file's kind. */
export function withoutExtension(fileName: string) {
  const name = fileName.normalize().trim();
  return name.replace(/(?<=.)\.(?:gif|jpe?g|pdf|png|webp)$/i, '');
}

export function toItem({ itemType, ...row }: ItemRow): CollectionItem {
  const item = {
    id: row.id,
    name: row.name,
    parentId: row.parentId,
    createdAt: new Date(row.createdAt),
    updatedAt: new Date(row.updatedAt),
  };
  switch (itemType) {
    case 'folder':
    case 'document':
      return { ...item, itemType };
    case 'file':
      return { ...item, itemType, key: row.fileKey!, mimeType: row.mimeType!, fileType: fileTypeOf(row) };
    case 'caseLink':
      return { ...item, itemType, caseId: row.contentPieceId! };
    case 'articleLink':
      return { ...item, itemType, articleId: row.contentPieceId! };
  }
}

export function fileTypeOf({ mimeType }: Pick<ItemRow, 'mimeType'>) {
  return mimeType === 'application/pdf' ? 'pdf' : 'image';
}

/** Null where there is none, or it lies in the trash. A document comes with its text. */
export function findItem(db: Database, userId: string, id: string) {
  const row = readItems(db, userId).find((item) => item.id === id && !item.isTrashed);
  if (!row) return null;
  const item = toItem(row);
  return item.itemType === 'document' ? { ...item, ...readText(db, id) } : item;
}

export function readText(db: Database, id: string): Pick<CollectionDocument, 'jsonContent' | 'textContent'> {
  const { jsonContent, textContent } = db
    .prepare<[string], { jsonContent: string | null; textContent: string | null }>(
      'select jsonContent, textContent from collectionItem where id = ?',
    )
    .get(id)!;
  return {
    jsonContent: jsonContent === null ? null : (JSON.parse(jsonContent) as RichTextDocument),
    textContent: textContent ?? '',
  };
}

/** The folder itself and those around it, the nearest first; nothing where there is none. */
export function readParents(
  db: Database,
  userId: string,
  { collectionId, includeDeleted = false }: { collectionId: string; includeDeleted?: boolean },
) {
  const folders = new Map(
    readItems(db, userId)
      .filter(({ isTrashed, itemType }) => itemType === 'folder' && (includeDeleted || !isTrashed))
      .map((folder) => [folder.id, folder]),
  );
  const chain: CollectionItem[] = [];
  for (let folder = folders.get(collectionId); folder; folder = folders.get(folder.parentId ?? '')) {
    chain.push(toItem(folder));
  }
  return chain;
}

export function readFileTree(db: Database, userId: string): FileTreeNode[] {
  const folders = readItems(db, userId)
    .filter(({ isTrashed, itemType }) => itemType === 'folder' && !isTrashed)
    .toSorted((a, b) => compareNumbered(a.name, b.name));
  const nodes = new Map(folders.map(({ id, name }) => [id, { id, name, children: [] as FileTreeNode[] }]));
  const top: FileTreeNode[] = [];
  for (const { id, parentId } of folders) {
    const siblings = parentId === null ? top : nodes.get(parentId)!.children;
    siblings.push(nodes.get(id)!);
  }
  return top;
}
