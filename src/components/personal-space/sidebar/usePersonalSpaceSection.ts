import { useSearch } from '@tanstack/react-router';

import type { PersonalSpaceView } from '@/lib/personal-space/search';

export type PersonalSpaceArea = 'allUsersFiles' | 'root' | 'trashRoot';

/** The folder or area that the navigation marks. A document's page tells its folder itself. */
export function usePersonalSpaceSection(activeCollectionId?: string | null) {
  const view: PersonalSpaceView = useSearch({ strict: false, select: ({ view: shown }) => shown }) ?? {
    type: 'root',
  };
  if (activeCollectionId !== undefined) return toSection(activeCollectionId);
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
