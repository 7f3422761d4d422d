/** What the personal space holds, in the order in which its kinds are shown. */
export const COLLECTION_ITEM_TYPES = ['folder', 'document', 'file', 'caseLink', 'articleLink'] as const;
export type CollectionItemType = (typeof COLLECTION_ITEM_TYPES)[number];

export const COLLECTION_SORT_KEYS = ['name', 'createdAt', 'updatedAt'] as const;
export type CollectionSortKey = (typeof COLLECTION_SORT_KEYS)[number];

/** An item of the personal space as lists have it. */
export type CollectionItem = CollectionFolder | ListedDocument | CollectionFile | CaseLink | ArticleLink;

type Item<Type extends CollectionItemType> = {
  id: string;
  itemType: Type;
  name: string;
  /** The folder it lies in; null at the top level. */
  parentId: string | null;
  createdAt: Date;
  updatedAt: Date;
};

export type CollectionFolder = Item<'folder'>;
type ListedDocument = Item<'document'>;
export type CollectionFile = Item<'file'> & {
  mimeType: string;
  fileType: 'image' | 'pdf';
  /** Of the stored file, for `collections.generateSignedUrl`. */
  key: string;
};
type CaseLink = Item<'caseLink'> & { caseId: string };
type ArticleLink = Item<'articleLink'> & { articleId: string };

/** A document with its text, as it comes when it is asked for alone. */
export type CollectionDocument = ListedDocument & {
  jsonContent: RichTextDocument | null; // null until it is saved for the first time
  textContent: string;
};

/** The editor's document; nobody but the editor looks inside. */
export type RichTextDocument = {
  type?: string;
  attrs?: Record<string, unknown>;
  content?: RichTextDocument[];
  marks?: { type: string; attrs?: Record<string, unknown> }[];
  text?: string;
};

/** A folder with the folders inside it. */
export type FileTreeNode = { id: string; name: string; children: FileTreeNode[] };

/** Files are kept without their extension and shown with it. */
export function getCollectionItemDisplayName(
  item: { itemType: CollectionItemType; name: string } & Partial<Pick<CollectionFile, 'mimeType'>>,
) {
  return item.itemType === 'file' && item.mimeType
    ? `${item.name}.${item.mimeType.split('/')[1]}`
    : item.name;
}
