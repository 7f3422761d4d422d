/*
 * Offers authors a menu to edit or delete their post, and renders nothing for anybody else. The
 * menu's own button goes to the chosen action, so the caller knows where the focus belongs
 * afterwards.
 */
import { Button } from '@veltrana/design-system/button';
import { Ellipsis, Pencil, Trash2 } from 'lucide-react';
import { useState } from 'react';

import { ActionMenu } from '@/components/page/ActionMenu';

/** Gets the menu's button, to which the focus returns later. */
type PostAction = (trigger: HTMLButtonElement) => void;

type ForumItemMenuProps = {
  isCurrentUserAuthor: boolean;
  itemLabel: 'Frage' | 'Antwort';
  onEdit: PostAction;
  onDelete: PostAction;
};

/** What authors can do with their own posts. */
export function ForumItemMenu({ isCurrentUserAuthor, itemLabel, onEdit, onDelete }: ForumItemMenuProps) {
  // State instead of a ref object: setting it renders again, so the actions are built with the
  // mounted button. The hook has to stay above the early return to run on each render.
  const [button, setButton] = useState<HTMLButtonElement | null>(null);
  if (!isCurrentUserAuthor) return null;

  const label = `${itemLabel}: weitere Aktionen`;
  // Wraps an action for `onSelect`; as long as there is no button, choosing does nothing.
  const choose = (action: PostAction) => () => button && action(button);
  return (
    <ActionMenu
      trigger={
        <Button ref={setButton} type="button" variant="ghost" size="icon-sm" aria-label={label}>
          <Ellipsis aria-hidden className="text-icon" />
        </Button>
      }
      modal={false}
      label={label}
      title={itemLabel}
      hiddenDescription="Weitere Aktionen"
      getActions={() => [
        { id: 'edit', label: 'Bearbeiten', icon: Pencil, onSelect: choose(onEdit) },
        { id: 'delete', label: 'Löschen', icon: Trash2, destructive: true, onSelect: choose(onDelete) },
      ]}
    />
  );
}
