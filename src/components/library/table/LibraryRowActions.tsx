import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import { Ellipsis, ExternalLink, Link2, ListPlus } from 'lucide-react';

import { useAddToCollectionDialog } from '@/components/content/collecting/useAddToCollectionDialog';
import { copyText } from '@/lib/copyText';
import type { LibraryItem } from '@/lib/library/catalog';
import { getItemAddress } from '@/lib/library/itemAddress';

export function LibraryRowActions({ item }: { item: LibraryItem }) {
  const address = getItemAddress(item);
  const { id, kind, title } = item;
  const addToCollection = useAddToCollectionDialog();

  return (
    <>
      <DropdownMenu>
        <Tooltip>
          <TooltipTrigger asChild>
            <DropdownMenuTrigger asChild>
              <Button
                type="button"
                variant="ghost"
                size="icon-sm"
                aria-label={`Mehr zu ${item.title}`}
                className="z-10"
              >
                <Ellipsis aria-hidden className="text-icon" />
              </Button>
            </DropdownMenuTrigger>
          </TooltipTrigger>
          <TooltipContent>Mehr</TooltipContent>
        </Tooltip>
        <DropdownMenuContent align="end">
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
          {(kind === 'case' || kind === 'article') && (
            <DropdownMenuItem onSelect={() => addToCollection.open({ id, title, type: kind })}>
              <ListPlus />
              Zu Collection hinzufügen
            </DropdownMenuItem>
          )}
        </DropdownMenuContent>
      </DropdownMenu>
      {addToCollection.dialog}
    </>
  );
}
