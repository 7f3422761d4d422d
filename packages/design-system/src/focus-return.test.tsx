/*
 * Checks in a rendered DOM where the focus lands when a dialog, a sheet or an alert dialog is
 * opened from state, without a trigger of its own. One table-driven test opens each layer twice,
 * first from a menu entry that disappears and then from a plain button, and closes it with Escape.
 * A second test looks at the opening side, where a footer button is the only focusable child
 * passed in.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { expect, test, vi } from 'vitest';

import { AlertDialog, AlertDialogContent, AlertDialogTitle } from './alert-dialog';
import { Dialog, DialogContent, DialogFooter, DialogTitle } from './dialog';
import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from './dropdown-menu';
import { Sheet, SheetContent, SheetTitle } from './sheet';

const layers = [
  ['a dialog', Dialog, DialogContent, DialogTitle],
  ['a sheet', Sheet, SheetContent, SheetTitle],
  ['a question', AlertDialog, AlertDialogContent, AlertDialogTitle],
] as const;

test.each(layers)('%s without a trigger gives the focus back', async (_name, Layer, Content, Title) => {
  function Folder() {
    const [isOpen, setIsOpen] = useState(false);
    return (
      <>
        <button type="button" onClick={() => setIsOpen(true)}>
          Umbenennen
        </button>
        <DropdownMenu defaultOpen>
          <DropdownMenuTrigger>Aktionen</DropdownMenuTrigger>
          <DropdownMenuContent>
            <DropdownMenuItem onSelect={() => setIsOpen(true)}>Löschen</DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
        <Layer open={isOpen} onOpenChange={setIsOpen}>
          <Content aria-describedby={undefined}>
            <Title>Ordner</Title>
          </Content>
        </Layer>
      </>
    );
  }
  render(<Folder />);

  // The focus is moved by hand because fireEvent.click, unlike a real click, does not move it, and
  // the opener is read from document.activeElement. Escape then goes to whatever holds the focus
  // and bubbles up from there.
  const openBy = async (element: HTMLElement) => {
    element.focus();
    fireEvent.click(element);
    await screen.findByText('Ordner');
    fireEvent.keyDown(document.activeElement!, { key: 'Escape' });
    await waitFor(() => expect(screen.queryByText('Ordner')).toBeNull());
  };

  // The menu's entry is gone afterwards, so its button gets the focus.
  await openBy(screen.getByText('Löschen'));
  await waitFor(() => expect(document.activeElement).toBe(screen.getByText('Aktionen')));
  const opener = screen.getByText('Umbenennen');
  // Spied on only after the menu round. openBy itself calls focus() on this button without
  // arguments, so the assertion looks at the last call, which has to come from the closing layer.
  const focus = vi.spyOn(opener, 'focus');
  await openBy(opener);
  await waitFor(() => expect(document.activeElement).toBe(opener));
  expect(focus).toHaveBeenLastCalledWith({ preventScroll: true }); // the page stays where it was read
});

test('a dialog does not open with the focus on what ends it', async () => {
  render(
    <Dialog defaultOpen>
      <DialogContent aria-describedby={undefined}>
        <DialogTitle>Fälle verknüpfen</DialogTitle>
        <DialogFooter>
          <button type="button">Abbrechen</button>
        </DialogFooter>
      </DialogContent>
    </Dialog>,
  );
  await waitFor(() => expect(document.activeElement).toBe(screen.getByRole('dialog')));
});
