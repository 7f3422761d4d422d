/*
 * Shows a list of actions as a menu in a sheet at the bottom of the screen. `MenuSheet` owns the
 * open state and the frame, while `Entries` asks for the actions and draws them. Choosing one
 * hands its action to `useActionAfterClosing` and then closes the sheet, so the action does not
 * run in the click itself.
 */
import {
  Sheet,
  SheetBody,
  SheetContent,
  SheetDescription,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from '@veltrana/design-system/sheet';
import { type ReactElement, type ReactNode, useState } from 'react';

import { AppSheetMenu, AppSheetMenuItem } from '@/components/app-shell/layout-kit/sheet-menu';
import { useActionAfterClosing } from '@/hooks/useActionAfterClosing';

import { handleActionMenuKeyDown } from './handleActionMenuKeyDown';

type MenuSheetEntry = { id: string; onSelect: () => void; disabled?: boolean; destructive?: boolean };

type MenuSheetProps<Entry> = {
  trigger: ReactElement;
  /** Accessible name. */
  label: string;
  title: string;
  description?: string;
  /** Read out where there is no description to see. */
  hiddenDescription?: string;
  /** Asked when the menu opens. */
  getEntries: () => readonly Entry[];
  renderEntry: (entry: Entry) => ReactNode;
};

/** What a menu is on phones. */
export function MenuSheet<Entry extends MenuSheetEntry>({
  description,
  hiddenDescription = 'Aktionen',
  label,
  title,
  trigger,
  ...entries
}: MenuSheetProps<Entry>) {
  // Controlled, because the entries are plain buttons and choosing one has to close the sheet from
  // code.
  const [isOpen, setIsOpen] = useState(false);
  // The two belong together: an action handed to the first relies on the second being wired to the
  // sheet's content.
  const { actAfterClosing, onCloseAutoFocus } = useActionAfterClosing();

  return (
    <Sheet open={isOpen} onOpenChange={setIsOpen}>
      <SheetTrigger asChild>{trigger}</SheetTrigger>
      <SheetContent side="bottom" handle onCloseAutoFocus={onCloseAutoFocus}>
        <SheetHeader>
          <SheetTitle className="line-clamp-2 wrap-anywhere">{title}</SheetTitle>
          <SheetDescription className={description ? undefined : 'sr-only'}>
            {description ?? hiddenDescription}
          </SheetDescription>
        </SheetHeader>
        <SheetBody className="px-2 py-3">
          <AppSheetMenu role="menu" aria-label={label} onKeyDown={handleActionMenuKeyDown}>
            <Entries
              onChoose={(entry) => {
                // Register the action before closing, so that it is already waiting when the sheet
                // is gone.
                actAfterClosing(() => entry.onSelect());
                setIsOpen(false);
              }}
              {...entries}
            />
          </AppSheetMenu>
        </SheetBody>
      </SheetContent>
    </Sheet>
  );
}

type EntriesProps<Entry> = Pick<MenuSheetProps<Entry>, 'getEntries' | 'renderEntry'> & {
  onChoose: (entry: Entry) => void;
};

/**
 * A component of its own inside the sheet's content, so `getEntries` is called when this renders
 * and not whenever `MenuSheet` does. It is asked again on each render and should therefore have no
 * side effects.
 */
function Entries<Entry extends MenuSheetEntry>({ getEntries, onChoose, renderEntry }: EntriesProps<Entry>) {
  // `role="none"` takes the list items out of the accessibility tree, leaving the buttons as the
  // menu's items.
  return getEntries().map((entry) => (
    <li key={entry.id} role="none">
      <AppSheetMenuItem asChild variant={entry.destructive ? 'destructive' : 'default'}>
        <button type="button" role="menuitem" disabled={entry.disabled} onClick={() => onChoose(entry)}>
          {renderEntry(entry)}
        </button>
      </AppSheetMenuItem>
    </li>
  ));
}
