/*
 * Draws the name cell of an item row: icon, name and, on a narrow page, a second line with kind
 * and date. The context and the item type together decide what the name becomes: plain text, a
 * button that opens the file viewer, or a router link. Links are built by linkTo, which is reached
 * only after the other two cases have returned.
 */
import { Link } from '@tanstack/react-router';
import { TableRowLink } from '@veltrana/design-system/data-table';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { type CollectionItem, getCollectionItemDisplayName } from '@veltrana/shared/personal-space/records';
import { createElement } from 'react';

import { usePassingTime } from '@/hooks/usePassingTime';
import { firstStepsHint } from '@/lib/guidance/first-steps/firstStepsHint';
import { getContentRoute } from '@/lib/library/libraryPaths';
import { linkToView } from '@/lib/personal-space/breadcrumbs';
import {
  COLLECTION_ITEM_KIND_DISPLAY,
  getCollectionItemIcon,
} from '@/lib/personal-space/collectionItemKinds';
import { formatCollectionItemDate } from '@/lib/personal-space/itemDate';
import { useFileViewerStore } from '@/stores/personal-space/fileViewer.store';

import type { CollectionItemsContext } from '../actions/useCollectionItemActions';

type CollectionItemCellProps = { context: CollectionItemsContext; item: CollectionItem };

/**
 * The second line is hidden from the width at which the date columns of CollectionItemsRows
 * appear, so the change date is not shown twice. Change both breakpoints together.
 */
export function CollectionItemCell({ context, item }: CollectionItemCellProps) {
  usePassingTime();
  const { label, tone } = COLLECTION_ITEM_KIND_DISPLAY[item.itemType];
  return (
    <div className="flex items-center gap-3 py-2">
      <IconChip size="sm" tone={tone} label={label}>
        {createElement(getCollectionItemIcon(item))}
      </IconChip>
      <div className="flex min-w-0 flex-col">
        <CollectionItemLink context={context} item={item} />
        <span className="text-muted-foreground @page-lg/page:hidden truncate text-xs">
          {label} · {formatCollectionItemDate(item.updatedAt)}
        </span>
      </div>
    </div>
  );
}

/** Follows a click anywhere in the row. In the trash only folders can be opened. */
function CollectionItemLink({ context, item }: CollectionItemCellProps) {
  // Selecting just the one action keeps other changes in the viewer store from rendering each row
  // again.
  const openFileViewer = useFileViewerStore(({ actions }) => actions.openFileViewer);
  const name = getCollectionItemDisplayName(item);
  const className = 'truncate font-medium';

  // Must come before the file case, or a file in the trash would get the button that opens the
  // viewer.
  if (context === 'trash' && item.itemType !== 'folder') return <span className={className}>{name}</span>;
  if (item.itemType === 'file') {
    const { key: fileKey, mimeType } = item;
    return (
      <TableRowLink asChild className={`${className} text-left`}>
        <button type="button" onClick={() => openFileViewer({ fileKey, fileName: name, mimeType })}>
          {name}
        </button>
      </TableRowLink>
    );
  }
  // True only for folders outside the trash. Documents and links to cases or articles also reach
  // this point, but pass false to the hint.
  const isOpenable = context === 'items' && item.itemType === 'folder';
  return (
    <TableRowLink asChild className={className}>
      <Link {...linkTo(item, context)} {...firstStepsHint('collection-open', isOpenable)}>
        {name}
      </Link>
    </TableRowLink>
  );
}

/**
 * Files are excluded by type because they have no address here; they open in the viewer. The
 * switch has no default, so a new item type needs its own case to yield a link.
 */
function linkTo(item: Exclude<CollectionItem, { itemType: 'file' }>, context: CollectionItemsContext) {
  switch (item.itemType) {
    case 'folder':
      // The same folder id leads to two different views: with context 'items' to 'collection',
      // otherwise to 'trashCollection'.
      return linkToView({
        type: context === 'items' ? 'collection' : 'trashCollection',
        collectionId: item.id,
      });
    case 'document':
      return { to: '/docs/$docId', params: { docId: item.id } } as const;
    // Link items point at something else, so the route takes caseId or articleId, not the id of
    // the item itself.
    case 'caseLink':
      return getContentRoute('case', item.caseId);
    case 'articleLink':
      return getContentRoute('article', item.articleId);
  }
}
