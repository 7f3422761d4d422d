/*
 * Lists the files and documents from the user's personal space, cut to DASHBOARD_LIST_LIMIT. The
 * query result is narrowed to those two types and handed to Loaded along with what to show while
 * loading, on failure and when there is nothing. Each item then becomes a row whose icon, link and
 * description depend on its type.
 */
import { Link } from '@tanstack/react-router';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { ItemGroup, LinkedItem } from '@veltrana/design-system/item';
import type { CollectionItem } from '@veltrana/shared/personal-space/records';
import { File, FileText } from 'lucide-react';

import { ContentEmptyCard } from '@/components/content/ContentEmptyCard';
import { Loaded } from '@/components/page/Loaded';
import { DASHBOARD_LIST_LIMIT } from '@/lib/dashboard/favorites';
import { useCollectionItems } from '@/lib/personal-space/queries';

import { DashboardListSkeleton } from '../DashboardListSkeleton';

/** The user's own files and documents, the latest changed first. */
export function DashboardFilesList() {
  // The order comes with the answer. Nothing below sorts again, so the cut to the limit relies on
  // sortBy.
  const query = useCollectionItems({
    filter: { deletionState: 'not-deleted', itemType: ['file', 'document'] },
    sortBy: 'updatedAt',
    fetchAll: 'auto',
  });
  // Without an answer, data stays undefined instead of becoming an empty list, so "not there yet"
  // and "none" can be told apart.
  return (
    <Loaded
      query={{ ...query, data: query.data?.items.filter(isFileOrDocument) }}
      loading={<DashboardListSkeleton rows={3} />}
      failure="Deine Dateien konnten nicht geladen werden"
      empty={
        <ContentEmptyCard
          icon={FileText}
          title="Noch keine Dateien"
          description="Lade eigene Dateien hoch oder schreib ein Veltrana Doc."
          action={{
            label: 'Zu deinen Dateien',
            link: { to: '/personal-space', search: { view: { type: 'root' } } },
          }}
        />
      }
    >
      {(files) => (
        <ItemGroup>
          {files.slice(0, DASHBOARD_LIST_LIMIT).map((item) => (
            <DashboardFileRow key={item.id} item={item} />
          ))}
        </ItemGroup>
      )}
    </Loaded>
  );
}

type FileOrDocument = Extract<CollectionItem, { itemType: 'document' | 'file' }>;

/**
 * The request already asks for these two types, but CollectionItem covers more. As a type guard in
 * filter(), this lets the rows read fields such as fileType without a cast.
 */
function isFileOrDocument(item: CollectionItem): item is FileOrDocument {
  return item.itemType === 'document' || item.itemType === 'file';
}

/**
 * A document opens on its own page by id. A file's link leads to the view of all the user's files,
 * not to the single file.
 */
function DashboardFileRow({ item }: { item: FileOrDocument }) {
  const isDocument = item.itemType === 'document';
  return (
    <LinkedItem
      media={<IconChip size="compact">{isDocument ? <FileText /> : <File />}</IconChip>}
      link={
        isDocument ? (
          <Link to="/docs/$docId" params={{ docId: item.id }}>
            {item.name}
          </Link>
        ) : (
          <Link to="/personal-space" search={{ view: { type: 'allUsersFiles' } }}>
            {item.name}
          </Link>
        )
      }
      lines={3}
      description={isDocument ? 'Veltrana Doc' : `.${item.fileType}`}
    />
  );
}
