/*
 * Holds what the personal space knows about each type of item: how it looks and what may be done
 * with it. Two tables keyed by `CollectionItemType` carry this, so a new type does not compile
 * until both have a row for it. The functions below read one table or the other, and the
 * confirmation texts are put together from their nouns, articles and predicates.
 */
import type { Tone } from '@veltrana/design-system/tone';
import type { CollectionItem, CollectionItemType } from '@veltrana/shared/personal-space/records';
import { File, FileImage, FileText, Folder, type LucideIcon, NotebookText } from 'lucide-react';

import { LIBRARY_KINDS } from '@/lib/library/kinds';

type KindDisplay = {
  icon: LucideIcon;
  /** Beside one item. */
  label: string;
  /** The word of the kind's filter. */
  pill: string;
  tone: Tone;
};

/**
 * The two link types take their whole display from the library, so a change there shows here as
 * well.
 */
export const COLLECTION_ITEM_KIND_DISPLAY: Readonly<Record<CollectionItemType, KindDisplay>> = {
  articleLink: LIBRARY_KINDS.article,
  caseLink: LIBRARY_KINDS.case,
  document: { icon: NotebookText, label: 'Dokument', pill: 'Dokumente', tone: 'neutral' },
  file: { icon: File, label: 'Datei', pill: 'Dateien', tone: 'neutral' },
  folder: { icon: Folder, label: 'Collection', pill: 'Collections', tone: 'neutral' },
};

export function getCollectionItemIcon(item: CollectionItem): LucideIcon {
  // Leaving early for the other types narrows `item` to a file, the one type whose `fileType` is
  // read below.
  if (item.itemType !== 'file') return COLLECTION_ITEM_KIND_DISPLAY[item.itemType].icon;
  // `image` and `pdf` have icons of their own; a `fileType` without an entry gives undefined and
  // falls back to `File`.
  return { image: FileImage, pdf: FileText }[item.fileType] ?? File;
}

export function getFileKindLabel(mimeType: string | undefined) {
  if (mimeType === 'application/pdf') return 'PDF';
  // A missing MIME type ends up as "Datei", while "image/png" gives "Bild".
  return mimeType?.startsWith('image/') ? 'Bild' : 'Datei';
}

type Capability = 'create' | 'move' | 'rename' | 'softDelete' | 'unlink';

/** Links are removed for good, everything else goes into the trash. Files come by upload, links from the library. */
const COLLECTION_ITEM_CAPABILITIES: Readonly<Record<CollectionItemType, readonly Capability[]>> = {
  articleLink: ['move', 'unlink'],
  caseLink: ['move', 'unlink'],
  document: ['create', 'move', 'rename', 'softDelete'],
  file: ['move', 'rename', 'softDelete'],
  folder: ['create', 'move', 'rename', 'softDelete'],
};

/**
 * Takes the capability first and returns a predicate that needs no more of an item than its
 * `itemType`.
 */
const can =
  (capability: Capability) =>
  ({ itemType }: Pick<CollectionItem, 'itemType'>) =>
    COLLECTION_ITEM_CAPABILITIES[itemType].includes(capability);

export const canRenameCollectionItem = can('rename');
export const canMoveCollectionItem = can('move');
export const canSoftDeleteCollectionItem = can('softDelete');
export const canUnlinkCollectionItem = can('unlink');

export function getCollectionItemKindNoun(itemType: CollectionItemType) {
  const { label } = COLLECTION_ITEM_KIND_DISPLAY[itemType];
  // A link is named as the link and not as its target, so that a question about removing it does
  // not seem to threaten the article or case.
  return itemType === 'caseLink' || itemType === 'articleLink' ? `${label}-Verknüpfung` : label;
}

export function getCollectionItemKindArticle(itemType: CollectionItemType) {
  // The article has to fit the noun from `getCollectionItemKindNoun`: "Das Dokument", but "Die
  // Datei", "Die Collection" and "Die …-Verknüpfung". A new type with another gender needs its own
  // case.
  return itemType === 'document' ? 'Das' : 'Die';
}
