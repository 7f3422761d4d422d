import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import {
  Sheet,
  SheetBody,
  SheetContent,
  SheetDescription,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from '@veltrana/design-system/sheet';
import { Ellipsis, Pencil, Trash2 } from 'lucide-react';
import { type ComponentProps, useRef, useState } from 'react';

import { AppSheetMenu, AppSheetMenuItem } from '@/components/app-shell/layout-kit/sheet-menu';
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
  const triggerRef = useRef<HTMLButtonElement>(null);
  const wasActionChosen = useRef(false);
  if (!isCurrentUserAuthor) return null;

  const Menu = isMobile ? PhoneMenu : DesktopMenu;
  return (
    <Menu
      itemLabel={itemLabel}
      trigger={<Trigger ref={triggerRef} aria-label={`${itemLabel}: weitere Aktionen`} />}
      actions={[
        { label: 'Bearbeiten', Icon: Pencil, onChoose: () => choose(onEdit) },
        { label: 'Löschen', Icon: Trash2, variant: 'destructive', onChoose: () => choose(onDelete) },
      ]}
      onCloseAutoFocus={(event) => {
        // The dialog or editor that the action opens keeps the focus.
        if (wasActionChosen.current) event.preventDefault();
        wasActionChosen.current = false;
      }}
    />
  );

  function choose(action: PostAction) {
    wasActionChosen.current = true;
    setTimeout(() => triggerRef.current && action(triggerRef.current));
  }
}

function Trigger(props: ComponentProps<typeof Button>) {
  return (
    <Button type="button" variant="ghost" size="icon-sm" {...props}>
      <Ellipsis aria-hidden className="text-icon" />
    </Button>
  );
}

type MenuProps = {
  itemLabel: string;
  trigger: React.ReactElement;
  actions: {
    label: string;
    Icon: typeof Pencil;
    variant?: 'destructive';
    onChoose: () => void;
  }[];
  onCloseAutoFocus: (event: Event) => void;
};

function DesktopMenu({ trigger, actions, onCloseAutoFocus }: MenuProps) {
  return (
    <DropdownMenu modal={false}>
      <DropdownMenuTrigger asChild>{trigger}</DropdownMenuTrigger>
      <DropdownMenuContent align="end" onCloseAutoFocus={onCloseAutoFocus}>
        {actions.map(({ label, Icon, variant, onChoose }) => (
          <DropdownMenuItem key={label} variant={variant} onSelect={onChoose}>
            <Icon aria-hidden />
            {label}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  );
}

function PhoneMenu({ itemLabel, trigger, actions, onCloseAutoFocus }: MenuProps) {
  const [isOpen, setIsOpen] = useState(false);

  return (
    <Sheet open={isOpen} onOpenChange={setIsOpen}>
      <SheetTrigger asChild>{trigger}</SheetTrigger>
      <SheetContent side="bottom" handle onCloseAutoFocus={onCloseAutoFocus}>
        <SheetHeader>
          <SheetTitle>{itemLabel}</SheetTitle>
          <SheetDescription className="sr-only">Weitere Aktionen</SheetDescription>
        </SheetHeader>
        <SheetBody className="p-2">
          <AppSheetMenu>
            {actions.map(({ label, Icon, variant, onChoose }) => (
              <li key={label}>
                <AppSheetMenuItem asChild variant={variant}>
                  <button
                    type="button"
                    onClick={() => {
                      setIsOpen(false);
                      onChoose();
                    }}
                  >
                    <Icon aria-hidden />
                    <span>{label}</span>
                  </button>
                </AppSheetMenuItem>
              </li>
            ))}
          </AppSheetMenu>
        </SheetBody>
      </SheetContent>
    </Sheet>
  );
}
