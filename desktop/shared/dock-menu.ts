import type { DesktopMenuCommand } from '@/lib/desktop/contract';

import type { MenuState } from './menu-state';

export type DockMenuEntry = { command: DesktopMenuCommand; label: string };

/** What the dock offers: the four ways into a day of learning, or nothing to a stranger. */
export function getDockMenuEntries({ dueFlashcards, user }: MenuState): DockMenuEntry[] {
  if (!user) return [];
  return [
    { label: 'Heutiger Lernplan', command: { type: 'learn', target: 'today' } },
    { label: formatReviewLabel(dueFlashcards), command: { type: 'learn', target: 'review-flashcards' } },
    { label: 'Neue Karteikarte', command: { type: 'create', item: 'flashcard' } },
    { label: 'Suche', command: { type: 'navigate', page: 'search' } },
  ];
}

export function formatReviewLabel(dueFlashcards: number | null): string {
  return `Karteikarten wiederholen${dueFlashcards ? ` (${dueFlashcards} fällig)` : ''}`;
}
