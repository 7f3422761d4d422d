import { useParams } from '@tanstack/react-router';

import { usePathname } from '@/hooks/usePathname';

/** The part of the flashcards that a page belongs to. `set` is the page of one set. */
export type FlashcardsSection = 'cards' | 'review' | 'set' | 'sets' | 'settings' | 'start' | 'trash';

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
