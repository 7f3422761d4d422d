import { toast } from '@/lib/errorHandling/toast';

import { focusLernplanerMain, isFocusLost } from '../frame/focusReturn';

const UNDO_MS = 8000;

/** @example showSkippedToast(task.title, 'die Aufgabe', () => reselectTask(task.id)); */
export function showSkippedToast(name: string, what: string, undo: () => Promise<unknown>) {
  async function takeBack(button: HTMLElement) {
    button.blur(); // gives the focus back to where it was before
    await undo();
    if (isFocusLost()) focusLernplanerMain();
  }
  toast(`„${name}“ übersprungen.`, {
    description: `Du findest ${what} im Lernziel unter „Übersprungen“.`,
    duration: UNDO_MS,
    action: { label: 'Rückgängig', onClick: ({ currentTarget }) => void takeBack(currentTarget) },
  });
}
