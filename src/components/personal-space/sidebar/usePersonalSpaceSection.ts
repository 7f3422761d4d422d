import { useMatch } from '@tanstack/react-router';

export type PersonalSpaceArea = 'allUsersFiles' | 'root' | 'trashRoot';

/** The folder or area that the navigation marks. A document's page tells its folder itself. */
export function usePersonalSpaceSection(activeCollectionId?: string | null) {
  const view = useMatch({
    from: '/_authed/_onboarded/_free/personal-space/',
    shouldThrow: false,
    select: ({ search }) => search.view ?? { type: 'root' as const },
  });
  if (activeCollectionId !== undefined) return toSection(activeCollectionId);
  if (view === undefined) return { collectionId: null, section: null }; // a document that is still on its way
  switch (view.type) {
    case 'collection':
      return toSection(view.collectionId);
    case 'trashCollection':
      return { collectionId: null, section: 'trashRoot' as const };
    default:
      return { collectionId: null, section: view.type };
  }
}

type Section = { collectionId: string | null; section: PersonalSpaceArea | null };

const toSection = (collectionId: string | null): Section => ({
  collectionId,
  section: collectionId === null ? 'root' : null,
});
