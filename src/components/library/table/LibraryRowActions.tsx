/*
 * The menu at the end of a table row: open the content in a new tab, copy its link or add it to a
 * collection. The dialog for collections is rendered beside the menu, not in it, so that it
 * doesn't depend on the menu staying open.
 */
import { DropdownMenuItem } from '@veltrana/design-system/dropdown-menu';
import { ExternalLink, Link2, ListPlus } from 'lucide-react';

import { useAddToCollectionDialog } from '@/components/content/collecting/useAddToCollectionDialog';
import { RowActions } from '@/components/page/RowActions';
import { copyText } from '@/lib/copyText';
import type { LibraryItem } from '@/lib/library/catalog';
import { getItemAddress } from '@/lib/library/itemAddress';
import { LIBRARY_KINDS } from '@/lib/library/kinds';

export function LibraryRowActions({ item }: { item: LibraryItem }) {
  // The new tab and the copied link share this address, so both lead to the same page.
  const address = getItemAddress(item);
  const { id, kind, title } = item;
  // Kinds without a `linkType` don't get the entry for collections, since the dialog needs it as
  // the type of what is added.
  const { linkType } = LIBRARY_KINDS[kind];
  const addToCollection = useAddToCollectionDialog();

  return (
    <>
      <RowActions label={`Mehr zu ${title}`}>
        {() => (
          <>
            <DropdownMenuItem asChild>
              <a href={address} target="_blank" rel="noreferrer">
                <ExternalLink />
                In neuem Tab öffnen
              </a>
            </DropdownMenuItem>
            <DropdownMenuItem
              onSelect={() =>
                void copyText(address, { title: 'Link kopiert', failure: 'Link konnte nicht kopiert werden' })
              }
            >
              <Link2 />
              Link kopieren
            </DropdownMenuItem>
            {linkType && (
              <DropdownMenuItem onSelect={() => addToCollection.open({ id, title, type: linkType })}>
                <ListPlus />
                Zu Collection hinzufügen
              </DropdownMenuItem>
            )}
          </>
        )}
      </RowActions>
      {addToCollection.dialog}
    </>
  );
}
