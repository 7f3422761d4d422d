import { linkOptions } from '@tanstack/react-router';

import type { PersonalSpaceView } from './search';

/** A step on the way to a folder or document. */
export type CollectionCrumb = {
  id: string;
  label: string;
  link: ReturnType<typeof linkToView> | { to: '/docs/$docId'; params: { docId: string } };
};

export function linkToView(view: PersonalSpaceView) {
  return linkOptions({ to: '/personal-space', search: { view } });
}

/** To the top level without an id. */
export function linkToCollection(id: string | null | undefined) {
  return linkToView(id ? { type: 'collection', collectionId: id } : { type: 'root' });
}

export const ROOT_CRUMBS: Readonly<Record<'collection' | 'trashCollection', CollectionCrumb>> = {
  collection: { id: 'root', label: 'Hauptcollection', link: linkToView({ type: 'root' }) },
  trashCollection: { id: 'trash', label: 'Papierkorb', link: linkToView({ type: 'trashRoot' }) },
};

/** The way from the top to a folder, whose chain of parents begins with the folder itself. */
export function buildCollectionBreadcrumbs(
  parents: readonly { id: string; name: string }[],
  type: 'collection' | 'trashCollection',
): CollectionCrumb[] {
  const folders = parents.map(({ id, name }) => ({
    id,
    label: name,
    link: linkToView({ type, collectionId: id }),
  }));
  return [ROOT_CRUMBS[type], ...folders.toReversed()];
}
