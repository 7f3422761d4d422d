import { CustomAlertDialog } from '@veltrana/design-system/custom-alert-dialog';
import type { BulkSelectionPayload } from '@veltrana/shared/flashcards/inputs';
import { useRef, useState } from 'react';

import { useLastDefined } from '@/hooks/useLastDefined';
import { toast } from '@/lib/errorHandling/toast';
import { getFlashcardCountLabel, getFlashcardEntityNoun } from '@/lib/flashcards/countLabels';
import { buildBulkSelectionPayload } from '@/lib/flashcards/get-affected-count';
import {
  useDeleteFlashcardsMutation,
  useDeleteFlashcardsPermanently,
  useDeleteFlashcardsSetsMutation,
  useDeleteFlashcardsSetsPermanently,
  useRemoveFlashcardsFromSetMutation,
  useRestoreFlashcards,
  useRestoreFlashcardsSets,
} from '@/lib/flashcards/mutations';

import { countChosen, type SelectionDialogProps } from './getDialogProps';

// What is asked before something is done with the cards or sets that are chosen in a list.

export const FlashcardDeleteDialog = askAboutChosen(useDeleteFlashcardsMutation, {
  type: 'flashcard',
  title: 'Karteikarten löschen?',
  verb: 'löschen',
  confirm: 'Löschen',
  isDestructive: true,
  success: 'Karteikarten erfolgreich gelöscht',
});

export function RemoveFlashcardsFromSetDialog({ setId, ...props }: SelectionDialogProps & { setId: string }) {
  const { mutateAsync } = useRemoveFlashcardsFromSetMutation();
  return (
    <SelectionDialog
      {...props}
      type="flashcard"
      title="Aus dem Set entfernen?"
      verb="aus diesem Set entfernen"
      confirm="Entfernen"
      write={(selection) => mutateAsync({ ...selection, setId })}
      success="Karteikarten erfolgreich aus dem Set entfernt"
    />
  );
}

export const RestoreFlashcardsDialog = askAboutChosen(useRestoreFlashcards, {
  type: 'flashcard',
  title: 'Karteikarten wiederherstellen?',
  verb: 'wiederherstellen',
  confirm: 'Wiederherstellen',
  success: 'Karteikarten erfolgreich wiederhergestellt',
});

const FOR_GOOD = 'Das lässt sich nicht rückgängig machen.';

export const DeleteFlashcardsPermanentlyDialog = askAboutChosen(useDeleteFlashcardsPermanently, {
  type: 'flashcard',
  title: 'Karteikarten endgültig löschen?',
  verb: 'endgültig löschen',
  consequence: FOR_GOOD,
  confirm: 'Endgültig löschen',
  isDestructive: true,
  success: 'Karteikarten erfolgreich gelöscht',
});

type FlashcardsSetDeleteDialogProps = SelectionDialogProps & {
  /** Leaves the page of a set that is gone, before anything asks for it again. */
  redirectToOverviewPage?: () => Promise<void> | void;
};

export function FlashcardsSetDeleteDialog({
  redirectToOverviewPage,
  ...props
}: FlashcardsSetDeleteDialogProps) {
  const { mutateAsync } = useDeleteFlashcardsSetsMutation({ onSuccess: () => redirectToOverviewPage?.() });
  return (
    <SelectionDialog
      {...props}
      type="flashcardsSet"
      title="Sets löschen?"
      verb="löschen"
      consequence="Es werden außerdem alle enthaltenen Karteikarten in den Papierkorb verschoben."
      confirm="Löschen"
      isDestructive
      write={mutateAsync}
      success="Karteikarten-Set erfolgreich gelöscht"
    />
  );
}

export const RestoreFlashcardsSetsDialog = askAboutChosen(useRestoreFlashcardsSets, {
  type: 'flashcardsSet',
  title: 'Sets wiederherstellen?',
  verb: 'wiederherstellen',
  consequence: 'Es werden außerdem alle zugehörigen Unter-Sets und Karteikarten wiederhergestellt.',
  confirm: 'Wiederherstellen',
  success: 'Karteikarten-Sets erfolgreich wiederhergestellt',
});

export const DeleteFlashcardsSetsPermanentlyDialog = askAboutChosen(useDeleteFlashcardsSetsPermanently, {
  type: 'flashcardsSet',
  title: 'Sets endgültig löschen?',
  verb: 'endgültig löschen',
  consequence: FOR_GOOD,
  confirm: 'Endgültig löschen',
  isDestructive: true,
  success: 'Karteikarten-Sets erfolgreich gelöscht',
});

// ————— The question behind all of them —————

type Question = {
  type: 'flashcard' | 'flashcardsSet';
  title: string;
  /** As in "Möchtest du 3 Karteikarten wirklich löschen?" */
  verb: string;
  consequence?: string;
  confirm: string;
  isDestructive?: boolean;
  /** Ends when the lists are up to date. */
  write: (selection: BulkSelectionPayload) => Promise<unknown>;
  success: string;
};

function askAboutChosen(
  useWrite: () => { mutateAsync: Question['write'] },
  question: Omit<Question, 'write'>,
) {
  return function QuestionAboutChosen(selection: SelectionDialogProps) {
    return <SelectionDialog {...selection} {...question} write={useWrite().mutateAsync} />;
  };
}

function SelectionDialog({
  type,
  title,
  verb,
  consequence = '',
  confirm,
  isDestructive = false,
  write,
  success,
  ...selection
}: Question & SelectionDialogProps) {
  const { clearSelection, isDialogOpen, setIsDialogOpen, setSingleSelectedId } = selection;
  const [runningText, setRunningText] = useState<string | null>(null);
  const text = `Möchtest du ${nameSelected(type, selection)} wirklich ${verb}?${consequence && ` ${consequence}`}`;
  // Neither the lists that change under a running write nor the closing dialog change the question.
  const shownText = useLastDefined(isDialogOpen ? (runningText ?? text) : undefined);

  const place = useRef<HTMLSpanElement>(null);
  const isDone = useRef(false);

  async function run() {
    if (!isDialogOpen) return; // a second press on the closing dialog would mean another selection
    setRunningText(text);
    await write(buildBulkSelectionPayload(selection));
    isDone.current = true;
    clearSelection();
    toast.success(success);
  }

  /** The row or bar that the question came from is gone: the list is where people go on. */
  function focusList(event: Event) {
    if (!isDone.current) return;
    isDone.current = false;
    event.preventDefault();
    const list = place.current
      ?.closest('section, main')
      ?.querySelector('[data-slot=data-table], [data-slot=flashcard-grid]');
    list?.querySelector<HTMLElement>('button:not(:disabled), a')?.focus({ preventScroll: true });
  }

  function close() {
    setIsDialogOpen(false);
    setSingleSelectedId(null);
    setRunningText(null);
  }

  return (
    <>
      <span ref={place} hidden />
      <CustomAlertDialog
        open={isDialogOpen}
        onOpenChange={(isOpen) => !isOpen && close()}
        title={title}
        description={shownText}
        actions={[{ label: confirm, variant: isDestructive ? 'destructive' : 'primary', onClick: run }]}
        onCloseAutoFocus={focusList}
      />
    </>
  );
}

function nameSelected(type: Question['type'], selection: SelectionDialogProps) {
  const count = countChosen(selection);
  if (count > 0) return getFlashcardCountLabel({ count, type });
  return `${type === 'flashcard' ? 'diese' : 'dieses'} ${getFlashcardEntityNoun(type)}`;
}
