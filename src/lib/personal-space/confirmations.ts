/*
 * Builds the German texts of the dialogs that ask before items are removed. Both builders return
 * either a `Confirmation` to show or a plain string that says why there is nothing to confirm, so
 * callers have to tell the two apart. One item is named by kind and name, several are only
 * counted. The helpers at the end supply the sentences.
 */
import type { CollectionItem } from '@veltrana/shared/personal-space/records';

import {
  canSoftDeleteCollectionItem,
  canUnlinkCollectionItem,
  getCollectionItemKindArticle,
  getCollectionItemKindNoun,
} from './collectionItemKinds';

type Confirmation = { title: string; description: string; actionLabel: string };

/**
 * The caller sorts the items beforehand: those that go into the trash and those whose link is cut.
 */
type Removal = {
  softDeletableItems: readonly CollectionItem[];
  unlinkableItems: readonly CollectionItem[];
};

const NOTHING_CHOSEN = 'Es wurden keine Elemente zum Löschen ausgewählt.';

/** The question before items are thrown away, or why there is nothing to ask. */
export function buildDeleteConfirmation({
  softDeletableItems,
  unlinkableItems,
}: Removal): Confirmation | string {
  // Joined for the total and for the first item; the separate lists are still needed for the
  // counts in the description.
  const items = [...softDeletableItems, ...unlinkableItems];
  const [item] = items;
  // The first element of an empty list is undefined, so this check covers the empty selection and
  // narrows `item` for the rest.
  if (!item) return NOTHING_CHOSEN;
  // Two trashed items and one link give "3 Elemente entfernen?", followed by one sentence for the
  // 2 and one for the single link.
  if (items.length > 1) {
    return {
      title: `${items.length} Elemente entfernen?`,
      description: [describeTrashed(softDeletableItems.length), describeUnlinked(unlinkableItems.length)]
        .filter(Boolean)
        .join(' '),
      actionLabel: 'Entfernen',
    };
  }
  // For a single item its own type decides, not the list in which it came.
  if (canSoftDeleteCollectionItem(item)) {
    return {
      title: `${getCollectionItemKindNoun(item.itemType)} löschen?`,
      description: `${nameItem(item)} wird in den Papierkorb verschoben. Dort kannst du das jederzeit rückgängig machen.`,
      actionLabel: 'Löschen',
    };
  }
  if (canUnlinkCollectionItem(item)) {
    return {
      title: 'Verlinkung aufheben?',
      description: `${nameItem(item)} wird aus der Collection entfernt. Die Verlinkung lässt sich nicht wiederherstellen.`,
      actionLabel: 'Verlinkung aufheben',
    };
  }
  // Each type in the capability table can now be either trashed or unlinked, so this answers only
  // for a type that gets neither.
  return 'Das Element kann nicht gelöscht werden.';
}

/** The question before items are gone for good. */
export function buildPermanentDeleteConfirmation(items: readonly CollectionItem[]): Confirmation | string {
  const [item] = items;
  if (!item) return NOTHING_CHOSEN;
  // Subject and verb are chosen together, so that "wird" goes with one item and "werden" with
  // several.
  const [title, what] =
    items.length === 1
      ? [getCollectionItemKindNoun(item.itemType), `${nameItem(item)} wird`]
      : [`${items.length} Elemente`, `${items.length} Elemente werden`];
  return {
    title: `${title} endgültig löschen?`,
    description: `${what} endgültig gelöscht. Das lässt sich nicht rückgängig machen.`,
    actionLabel: 'Endgültig löschen',
  };
}

/**
 * A folder called Examen becomes "Die Collection „Examen“".
 */
function nameItem({ itemType, name }: CollectionItem) {
  return `${getCollectionItemKindArticle(itemType)} ${getCollectionItemKindNoun(itemType)} „${name}“`;
}

/**
 * The empty string for zero is dropped by `filter(Boolean)` in `buildDeleteConfirmation`, so no
 * stray space is left.
 */
function describeTrashed(count: number) {
  if (count === 0) return '';
  return count === 1
    ? 'Ein Element wird in den Papierkorb verschoben, dort kannst du es wiederherstellen.'
    : `${count} Elemente werden in den Papierkorb verschoben, dort kannst du sie wiederherstellen.`;
}

function describeUnlinked(count: number) {
  if (count === 0) return '';
  return count === 1
    ? 'Eine Verlinkung wird entfernt und lässt sich nicht wiederherstellen.'
    : `${count} Verlinkungen werden entfernt und lassen sich nicht wiederherstellen.`;
}
