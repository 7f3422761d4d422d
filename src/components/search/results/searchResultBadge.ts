/*
 * Maps a hit to the icon, label and tone that its row shows. Articles, cases and forum questions
 * reuse badges defined elsewhere, while the other kinds are described here. Files are told apart
 * once more by their file type.
 */
import type { Tone } from '@veltrana/design-system/tone';
import { File, FileText, Folder, GalleryVerticalEnd, Image, type LucideIcon, StickyNote } from 'lucide-react';

import { CALLOUT_TYPES } from '@/components/content/Callout';
import { CONTENT_KIND_BADGES } from '@/lib/library/contentKindBadges';
import { LIBRARY_KINDS } from '@/lib/library/kinds';
import { ARTICLE_KINDS, type SearchResultItem } from '@/lib/search/resultItems';

export type SearchResultBadge = { icon: LucideIcon; label: string; tone: Tone };

/** How the result list tells its kinds apart. */
export function getSearchResultBadge({ cmsType, fileType, itemType }: SearchResultItem): SearchResultBadge {
  // There is no default, so under strict checking a new itemType without a case conflicts with the
  // declared return type.
  switch (itemType) {
    case 'article':
      // A missing cmsType counts as 'article', and ARTICLE_KINDS then names the library kind to
      // look up.
      return LIBRARY_KINDS[ARTICLE_KINDS[cmsType ?? 'article']];
    case 'case':
      return LIBRARY_KINDS.case;
    case 'definition':
      return { icon: CALLOUT_TYPES.definition.icon, label: 'Definition', tone: 'mustard' };
    case 'flashcard':
      return { icon: GalleryVerticalEnd, label: 'Karteikarte', tone: 'neutral' };
    case 'forum-question':
      return CONTENT_KIND_BADGES.question;
    case 'collection-folder':
      return { icon: Folder, label: 'Collection', tone: 'neutral' };
    case 'collection-document':
      return { icon: StickyNote, label: 'Notiz', tone: 'neutral' };
    case 'collection-file':
      // Without a fileType the hit appears as "Datei".
      return FILE_BADGES[fileType ?? 'unknown'];
  }
}

/**
 * The Record type demands an entry for each file type, so a new one cannot be forgotten.
 */
const FILE_BADGES: Record<NonNullable<SearchResultItem['fileType']>, SearchResultBadge> = {
  image: { icon: Image, label: 'Bild', tone: 'neutral' },
  pdf: { icon: FileText, label: 'PDF', tone: 'neutral' },
  unknown: { icon: File, label: 'Datei', tone: 'neutral' },
};
