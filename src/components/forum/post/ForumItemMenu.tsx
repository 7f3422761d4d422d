import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { Ellipsis, Pencil, Trash2 } from 'lucide-react';
import { useState } from 'react';

import { MenuSheet } from '@/components/page/MenuSheet';
import { useIsMobile } from '@/hooks/use-mobile';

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
  const isMobile = useIsMobile();
  const [button, setButton] = useState<HTMLButtonElement | null>(null);
  if (!isCurrentUserAuthor) return null;

  const label = `${itemLabel}: weitere Aktionen`;
  const trigger = (
    <Button ref={setButton} type="button" variant="ghost" size="icon-sm" aria-label={label}>
      <Ellipsis aria-hidden className="text-icon" />
    </Button>
  );
  const choose = (action: PostAction) => () => button && action(button);
  const actions = [
    { id: 'edit', text: 'Bearbeiten', Icon: Pencil, onSelect: choose(onEdit) },
    { id: 'delete', text: 'Löschen', Icon: Trash2, destructive: true, onSelect: choose(onDelete) },
  ];

  if (isMobile) {
    return (
      <MenuSheet
        trigger={trigger}
        label={label}
        title={itemLabel}
        hiddenDescription="Weitere Aktionen"
        getEntries={() => actions}
        renderEntry={({ Icon, text }) => (
          <>
            <Icon aria-hidden />
            <span>{text}</span>
          </>
        )}
      />
    );
  }
  return (
    <DropdownMenu modal={false}>
      <DropdownMenuTrigger asChild>{trigger}</DropdownMenuTrigger>
      <DropdownMenuContent align="end">
        {actions.map(({ id, text, Icon, destructive, onSelect }) => (
          <DropdownMenuItem key={id} variant={destructive ? 'destructive' : 'default'} onSelect={onSelect}>
            <Icon aria-hidden />
            {text}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}
