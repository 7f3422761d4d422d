/*
 * Builds the menu at the end of a row and the entries inside it for cards and for sets. The caller
 * passes handlers, and each handler given turns into one entry, so the same menu serves a normal
 * list and the trash bin. Entries come in two groups, with those that take something away last.
 * The menu button knows nothing of the entries: it receives a function and calls it from within
 * the menu's content.
 */
import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Tooltip, TooltipContent, TooltipTrigger } from '@veltrana/design-system/tooltip';
import {
  ArchiveRestore,
  EllipsisVertical,
  FolderInput,
  FolderMinus,
  FolderPlus,
  type LucideIcon,
  Pencil,
  Trash2,
} from 'lucide-react';
import type { ReactNode } from 'react';

/**
 * `onSelect` doubles as the switch for the entry: left undefined, the entry is not shown at all,
 * rather than shown disabled.
 */
type Action = { label: string; icon: LucideIcon; isDestructive?: boolean; onSelect?: () => void };

type FlashcardRowActionsMenuProps = Partial<
  Record<
    'onEdit' | 'onAddToSets' | 'onRestore' | 'onRemoveFromSet' | 'onDelete' | 'onDeletePermanent',
    () => void
  >
>;

/** What can be done with one card. An entry is there when its handler is. */
export function FlashcardRowActionsMenu(handlers: FlashcardRowActionsMenuProps) {
  // The order in the arrays is the order on screen. Taking a card out of a set stands among the
  // removals but is not marked destructive, unlike the two ways of deleting.
  return (
    <ActionItems
      actions={[
        { label: 'Bearbeiten', icon: Pencil, onSelect: handlers.onEdit },
        { label: 'Zu Sets hinzufügen', icon: FolderPlus, onSelect: handlers.onAddToSets },
        { label: 'Wiederherstellen', icon: ArchiveRestore, onSelect: handlers.onRestore },
      ]}
      removals={[
        { label: 'Aus dem Set entfernen', icon: FolderMinus, onSelect: handlers.onRemoveFromSet },
        { label: 'Löschen', icon: Trash2, isDestructive: true, onSelect: handlers.onDelete },
        {
          label: 'Endgültig löschen',
          icon: Trash2,
          isDestructive: true,
          onSelect: handlers.onDeletePermanent,
        },
      ]}
    />
  );
}

type FlashcardsSetRowActionsMenuProps = Partial<
  Record<'onEdit' | 'onMove' | 'onRestore' | 'onDelete' | 'onDeletePermanent', () => void>
>;

/** What can be done with one set. */
export function FlashcardsSetRowActionsMenu(handlers: FlashcardsSetRowActionsMenuProps) {
  return (
    <ActionItems
      actions={[
        { label: 'Bearbeiten', icon: Pencil, onSelect: handlers.onEdit },
        { label: 'Verschieben', icon: FolderInput, onSelect: handlers.onMove },
        { label: 'Wiederherstellen', icon: ArchiveRestore, onSelect: handlers.onRestore },
      ]}
      removals={[
        { label: 'Löschen', icon: Trash2, isDestructive: true, onSelect: handlers.onDelete },
        {
          label: 'Endgültig löschen',
          icon: Trash2,
          isDestructive: true,
          onSelect: handlers.onDeletePermanent,
        },
      ]}
    />
  );
}

type ActionItemsProps = { actions: readonly Action[]; removals: readonly Action[] };

/**
 * Expects the full list of possible entries and drops those without a handler, so the callers need
 * no conditions of their own.
 */
function ActionItems({ actions, removals }: ActionItemsProps) {
  const isOffered = ({ onSelect }: Action) => onSelect !== undefined;
  // The line needs an entry on either side. With `onRestore` and `onDeletePermanent` it appears
  // between them; with `onDelete` alone, `removals` has one entry, `actions` none, and no line is
  // drawn.
  const hasBoth = actions.some(isOffered) && removals.some(isOffered);
  return (
    <>
      {actions.filter(isOffered).map(renderAction)}
      {hasBoth && <DropdownMenuSeparator />}
      {removals.filter(isOffered).map(renderAction)}
    </>
  );
}

/**
 * The label is also the React key, so labels must differ within one group.
 */
function renderAction({ icon: Icon, isDestructive = false, label, onSelect }: Action) {
  return (
    <DropdownMenuItem key={label} variant={isDestructive ? 'destructive' : 'default'} onSelect={onSelect}>
      <Icon aria-hidden />
      {label}
    </DropdownMenuItem>
  );
}

type RowActionsProps = {
  label: string;
  /** The entries. Asked for when the menu opens. */
  children: () => ReactNode;
};

/** The button at the end of a row, above whatever makes the row a link. */
export function RowActions({ label, children: renderEntries }: RowActionsProps) {
  // Both triggers use `asChild` and so merge into the single button, which opens the menu and
  // shows the tooltip. The tooltip just says "Mehr"; the accessible name comes from `label`.
  return (
    <DropdownMenu>
      <Tooltip>
        <TooltipTrigger asChild>
          <DropdownMenuTrigger asChild>
            <Button type="button" variant="ghost" size="icon-sm" aria-label={label} className="z-10">
              <EllipsisVertical aria-hidden className="text-icon" />
            </Button>
          </DropdownMenuTrigger>
        </TooltipTrigger>
        <TooltipContent>Mehr</TooltipContent>
      </Tooltip>
      <DropdownMenuContent align="end">
        <Entries render={renderEntries} />
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

/**
 * Being a component of its own is what delays the work: `render` runs when React mounts the menu's
 * content, not each time the row renders.
 */
function Entries({ render }: { render: () => ReactNode }) {
  return render();
}
