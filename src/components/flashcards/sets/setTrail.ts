import type { FlashcardsCrumb } from '../FlashcardsPage';

export const MY_SETS_CRUMB: FlashcardsCrumb = {
  key: 'my-sets',
  label: 'Meine Sets',
  link: { to: '/flashcards/my-sets' },
};

/** The way to a set through those around it. */
export function setTrail(
  name: string,
  ancestors: readonly { id: string; name: string }[] = [],
): FlashcardsCrumb[] {
  return [
    MY_SETS_CRUMB,
    ...ancestors.map((set) => ({
      key: set.id,
      label: set.name,
      link: { to: '/flashcards/sets/$setId', params: { setId: set.id } } as const,
    })),
    { key: 'current', label: name },
  ];
}
