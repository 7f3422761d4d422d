import { type LinkProps, useParams } from '@tanstack/react-router';
import { GalleryVerticalEnd, House, Layers, type LucideIcon, Repeat, Trash2 } from 'lucide-react';

import { usePathname } from '@/hooks/usePathname';

/** The part of the flashcards that a page belongs to. `set` is the page of one set. */
export type FlashcardsSection = 'cards' | 'review' | 'set' | 'sets' | 'settings' | 'start' | 'trash';

type NavItem = {
  id: Exclude<FlashcardsSection, 'set' | 'settings'>;
  label: string;
  icon: LucideIcon;
  link: Pick<LinkProps, 'search'> & { to: NonNullable<LinkProps['to']> };
};

/** The entries above the sets. */
export const FLASHCARDS_NAV_ITEMS: readonly NavItem[] = [
  { id: 'start', label: 'Start', icon: House, link: { to: '/flashcards' } },
  { id: 'cards', label: 'Meine Karten', icon: GalleryVerticalEnd, link: { to: '/flashcards/my-cards' } },
  { id: 'sets', label: 'Meine Sets', icon: Layers, link: { to: '/flashcards/my-sets' } },
  {
    id: 'review',
    label: 'Wiederholen',
    icon: Repeat,
    link: { to: '/flashcards/review/spaced-repetition', search: { type: 'all' } },
  },
  { id: 'trash', label: 'Papierkorb', icon: Trash2, link: { to: '/flashcards/trash-bin/cards' } },
];

const SECTION_PATHS: readonly [path: string, section: FlashcardsSection][] = [
  ['/flashcards/my-cards', 'cards'],
  ['/flashcards/my-sets', 'sets'],
  ['/flashcards/sets/', 'set'],
  ['/flashcards/trash-bin', 'trash'],
  ['/flashcards/review', 'review'],
  ['/flashcards/settings', 'settings'],
];

export function getFlashcardsSection(pathname: string): FlashcardsSection {
  return SECTION_PATHS.find(([path]) => pathname.startsWith(path))?.[1] ?? 'start';
}

/** Where the reader is; the set's id on its own page alone. */
export function useFlashcardsSection() {
  const section = getFlashcardsSection(usePathname());
  const setId = useParams({ strict: false, select: (params) => params.setId });
  return { section, activeSetId: section === 'set' ? setId : undefined };
}
