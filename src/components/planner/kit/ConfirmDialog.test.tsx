/*
 * Checks where the focus lands after a ConfirmDialog closes, with a row whose button disappears on
 * confirmation. Each case opens the dialog from that button, answers it and compares the focused
 * element with the expected one.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { expect, test } from 'vitest';

import { LERNPLANER_MAIN_ID, setFocusReturnTarget } from '../frame/focusReturn';
import { ConfirmDialog } from './ConfirmDialog';

/** A row that is gone once the question is answered. */
function DeletableRow() {
  const [isAsking, setIsAsking] = useState(false);
  const [isThere, setIsThere] = useState(true);
  function remove() {
    setIsThere(false);
    setIsAsking(false);
  }
  return (
    <main id={LERNPLANER_MAIN_ID} tabIndex={-1}>
      <button>Nachbar</button>
      {isThere && <button onClick={() => setIsAsking(true)}>Löschen …</button>}
      <ConfirmDialog
        danger
        open={isAsking}
        onOpenChange={setIsAsking}
        title="Aufgabe löschen?"
        confirmLabel="Löschen"
        onConfirm={remove}
      >
        Das kann nicht zurückgenommen werden.
      </ConfirmDialog>
    </main>
  );
}

test.each([
  ['cancelled, to its button', 'Abbrechen', undefined, 'Löschen …'],
  ['confirmed, to the main region, for the button is gone', 'Löschen', undefined, LERNPLANER_MAIN_ID],
  ['confirmed, to what the opener named', 'Löschen', 'Nachbar', 'Nachbar'],
])('the focus goes back from a question that was %s', async (_case, answer, named, expected) => {
  render(<DeletableRow />);
  const opener = screen.getByRole('button', { name: 'Löschen …' });
  // fireEvent.click does not move the focus as a real click would, so the button is focused by
  // hand.
  opener.focus();
  // Passing undefined also clears a target that an earlier case may have left behind.
  setFocusReturnTarget(named ? () => screen.getByRole('button', { name: named }) : undefined);
  fireEvent.click(opener);
  fireEvent.click(await screen.findByRole('button', { name: answer }));
  // The focus may move only after the dialog has closed, so the check is repeated until it holds.
  await waitFor(() => {
    const { activeElement } = document;
    // The main region is known by its id; the buttons have none and are compared by their text.
    expect(activeElement?.id || activeElement?.textContent).toBe(expected);
  });
});
