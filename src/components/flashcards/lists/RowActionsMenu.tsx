import { DropdownMenuItem, DropdownMenuSeparator } from '@veltrana/design-system/dropdown-menu';
import {
  ArchiveRestore,
  FolderInput,
  FolderMinus,
  FolderPlus,
  type LucideIcon,
  Pencil,
  Trash2,
} from 'lucide-react';

type Action = { label: string; icon: LucideIcon; isDestructive?: boolean };

/** What can be done with cards and sets. */
export const LIST_ACTIONS = {
  edit: { label: 'Bearbeiten', icon: Pencil },
  addToSets: { label: 'Zu Sets hinzufügen', icon: FolderPlus },
  move: { label: 'Verschieben', icon: FolderInput },
  restore: { label: 'Wiederherstellen', icon: ArchiveRestore },
  removeFromSet: { label: 'Aus dem Set entfernen', icon: FolderMinus },
  delete: { label: 'Löschen', icon: Trash2, isDestructive: true },
  deletePermanent: { label: 'Endgültig löschen', icon: Trash2, isDestructive: true },
} satisfies Record<string, Action>;

type Handler = () => void;
type FlashcardRowActionsMenuProps = Partial<
  Record<
    'onEdit' | 'onAddToSets' | 'onRestore' | 'onRemoveFromSet' | 'onDelete' | 'onDeletePermanent',
    Handler
  >
>;

/** What can be done with one card. An entry is there when its handler is. */
export function FlashcardRowActionsMenu(handlers: FlashcardRowActionsMenuProps) {
  return (
    <ActionItems
      actions={{ edit: handlers.onEdit, addToSets: handlers.onAddToSets, restore: handlers.onRestore }}
      removals={{
        removeFromSet: handlers.onRemoveFromSet,
        delete: handlers.onDelete,
        deletePermanent: handlers.onDeletePermanent,
      }}
    />
  );
}

type FlashcardsSetRowActionsMenuProps = Partial<
  Record<'onEdit' | 'onMove' | 'onRestore' | 'onDelete' | 'onDeletePermanent', Handler>
>;

/** What can be done with one set. */
export function FlashcardsSetRowActionsMenu(handlers: FlashcardsSetRowActionsMenuProps) {
  return (
    <ActionItems
      actions={{ edit: handlers.onEdit, move: handlers.onMove, restore: handlers.onRestore }}
      removals={{ delete: handlers.onDelete, deletePermanent: handlers.onDeletePermanent }}
    />
  );
}

type Handlers = Partial<Record<keyof typeof LIST_ACTIONS, Handler>>;

function ActionItems({ actions, removals }: { actions: Handlers; removals: Handlers }) {
  const [first, last] = [actions, removals].map(toItems);
  return (
    <>
      {first}
      {first!.length > 0 && last!.length > 0 && <DropdownMenuSeparator />}
      {last}
    </>
  );
}

function toItems(handlers: Handlers) {
  return Object.entries(handlers).flatMap(([name, onSelect]) => {
    if (!onSelect) return [];
    const { icon: Icon, isDestructive, label }: Action = LIST_ACTIONS[name as keyof Handlers];
    return (
      <DropdownMenuItem key={name} variant={isDestructive ? 'destructive' : 'default'} onSelect={onSelect}>
        <Icon aria-hidden />
        {label}
      </DropdownMenuItem>
    );
  });
}
