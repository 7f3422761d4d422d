import type { Tone } from '@veltrana/design-system/tone';
import {
  BookOpen,
  File,
  FileText,
  Folder,
  GalleryVerticalEnd,
  GraduationCap,
  Image,
  type LucideIcon,
  MessagesSquare,
  Newspaper,
  Scale,
  StickyNote,
} from 'lucide-react';

import { CALLOUT_TYPES } from '@/components/content/Callout';
import type { SearchResultItem } from '@/lib/search/resultItems';

export type SearchResultBadge = { icon: LucideIcon; label: string; tone: Tone };

/** How the result list tells its kinds apart. */
export function getSearchResultBadge({ cmsType, fileType, itemType }: SearchResultItem): SearchResultBadge {
  switch (itemType) {
    case 'article':
      return ARTICLE_BADGES[cmsType ?? 'article'];
    case 'case':
      return { icon: Scale, label: 'Fall', tone: 'slate' };
    case 'definition':
      return { icon: CALLOUT_TYPES.definition.icon, label: 'Definition', tone: 'mustard' };
    case 'flashcard':
      return { icon: GalleryVerticalEnd, label: 'Karteikarte', tone: 'neutral' };
    case 'forum-question':
      return { icon: MessagesSquare, label: 'Forum', tone: 'mustard' };
    case 'collection-folder':
      return { icon: Folder, label: 'Collection', tone: 'neutral' };
    case 'collection-document':
      return { icon: StickyNote, label: 'Notiz', tone: 'neutral' };
    case 'collection-file':
      return FILE_BADGES[fileType ?? 'unknown'];
  }
}

const ARTICLE_BADGES: Record<NonNullable<SearchResultItem['cmsType']>, SearchResultBadge> = {
  article: { icon: BookOpen, label: 'Artikel', tone: 'pine' },
  'method-school': { icon: GraduationCap, label: 'Methodenschule', tone: 'iris' },
  'recht-aktuell': { icon: Newspaper, label: 'Recht Aktuell', tone: 'lagoon' },
};

const FILE_BADGES: Record<NonNullable<SearchResultItem['fileType']>, SearchResultBadge> = {
  image: { icon: Image, label: 'Bild', tone: 'neutral' },
  pdf: { icon: FileText, label: 'PDF', tone: 'neutral' },
  unknown: { icon: File, label: 'Datei', tone: 'neutral' },
};
