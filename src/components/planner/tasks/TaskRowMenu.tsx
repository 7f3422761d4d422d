/*
 * Offers the actions for a task in a dropdown menu, with the popover for moving it anchored to the
 * same button. Entries either act at once, open a dialog or hand over to the popover; which ones
 * appear depends on the task's status, day and kind and on the goals. Since many actions can take
 * the row out of its list, each path arranges where the keyboard focus goes before it acts.
 * Choosing to move only sets a flag, and the popover opens when the menu has closed.
 */
import { Button } from '@veltrana/design-system/button';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { removeLabel, RESELECT_LABEL, SKIP_LABEL } from '@veltrana/shared/planner/texts';
import { isContentKind, isSonstigeTask, type PlannerTask } from '@veltrana/shared/planner/view';
import { Ellipsis } from 'lucide-react';
import { type RefObject, useRef, useState } from 'react';

import { useHasActiveGoals, useIsGoalTaskInSelectedPackage, usePlanToday } from '@/lib/planner/queries';
import { useLernplanerUiActions } from '@/stores/lernplanerUi.store';

import { isFocusLost, keepTaskListFocus, neighbourInList, setFocusReturnTarget } from '../frame/focusReturn';
import { useLernplanerActions } from '../kit/useLernplanerActions';
import { moveLabel, MoveTaskPopoverAt, nextDayLabel } from './MoveTaskPopover';
import { useToggleTaskDone } from './useToggleTaskDone';

type TaskRowMenuProps = {
  task: PlannerTask;
  /** What gets the focus after a dialog that was opened from here; without it, the menu's button. */
  focusReturn?: () => HTMLElement | null | undefined;
};

export function TaskRowMenu({ task, focusReturn }: TaskRowMenuProps) {
  const [isMoving, setIsMoving] = useState(false);
  // A ref is enough, as the flag only passes from the chosen entry to the close handler and
  // nothing is drawn from it.
  const isMoveChosen = useRef(false);
  const button = useRef<HTMLButtonElement>(null);
  const keepFocus = () => button.current && keepTaskListFocus(button.current, task.id);

  return (
    <>
      <DropdownMenu modal={false}>
        <DropdownMenuTrigger asChild>
          <Button ref={button} variant="ghost" size="icon-sm" className="text-icon hover:text-foreground">
            <Ellipsis aria-hidden />
            <span className="sr-only">Weitere Aktionen für „{task.title}“</span>
          </Button>
        </DropdownMenuTrigger>
        <DropdownMenuContent
          align="end"
          onCloseAutoFocus={(event) => {
            // After any other entry, or none, the menu returns the focus in its own way.
            if (!isMoveChosen.current) return;
            // Cleared at once, or the next plain closing of the menu would open the popover again.
            isMoveChosen.current = false;
            // Keeps the menu from sending the focus back to its button just as the popover opens.
            event.preventDefault();
            setIsMoving(true);
          }}
        >
          <TaskMenuEntries
            task={task}
            focusReturn={focusReturn}
            button={button}
            onMove={() => (isMoveChosen.current = true)}
          />
        </DropdownMenuContent>
      </DropdownMenu>
      <MoveTaskPopoverAt
        anchor={button}
        isOpen={isMoving}
        onOpenChange={setIsMoving}
        task={task}
        align="end"
        beforeMove={keepFocus}
        onCloseAutoFocus={(event) => {
          event.preventDefault();
          // A move may have removed the row together with this button, and a detached element
          // cannot take the focus.
          if (isFocusLost() && button.current?.isConnected) button.current.focus({ preventScroll: true });
        }}
      />
    </>
  );
}

type TaskMenuEntriesProps = TaskRowMenuProps & {
  button: RefObject<HTMLElement | null>;
  onMove: () => void;
};

function TaskMenuEntries({ task, focusReturn, button, onMove }: TaskMenuEntriesProps) {
  const { postponeTask, reselectTask } = useLernplanerActions();
  const today = usePlanToday();
  const { openDialog, openTask } = useLernplanerUiActions();
  const toggleDone = useToggleTaskDone();
  const hasActiveGoals = useHasActiveGoals();
  // False for a to-do and for a task whose package is skipped as a whole; both then show neither
  // the entry to skip nor the one to take up again.
  const canBeSkipped = useIsGoalTaskInSelectedPackage(task);
  // This is about the task, not the menu. A skipped task can still have the status "offen" and
  // then keeps its entries for moving.
  const isOpen = task.status === 'offen';

  function ask(dialog: 'aufgabeLoeschen' | 'aufgabeUeberspringen' | 'inLernzielVerschieben') {
    const opener = button.current!;
    // Looked up before the dialog opens, while the row is still in the list and has neighbours.
    const findNeighbour = neighbourInList(opener, task.id);
    // Decided only when the focus returns: the caller's choice goes first, then the menu's button
    // if it is still on the page, else the neighbour. After a cancelled deletion that is the
    // button; after a confirmed one that took the row away, the neighbour.
    setFocusReturnTarget(focusReturn ?? (() => (opener.isConnected ? opener : findNeighbour?.())));
    openDialog(dialog, { aufgabeId: task.id });
  }
  // Wraps entries that act without a dialog. The focus is arranged first, because the act itself
  // may move or remove the row.
  const andKeepFocus = (act: () => unknown) => () => {
    keepTaskListFocus(button.current!, task.id);
    act();
  };

  return (
    <>
      <DropdownMenuItem onSelect={() => openTask(task.id)}>Details öffnen</DropdownMenuItem>
      {isOpen && task.day !== null && (
        <DropdownMenuItem onSelect={andKeepFocus(() => postponeTask(task.id, 1))}>
          {nextDayLabel(task, today)}
        </DropdownMenuItem>
      )}
      {isOpen && <DropdownMenuItem onSelect={onMove}>{moveLabel(task)} …</DropdownMenuItem>}
      <DropdownMenuItem onSelect={andKeepFocus(() => toggleDone(task))}>
        {isOpen ? 'Abhaken' : 'Abhaken zurücknehmen'}
      </DropdownMenuItem>
      {isOpen && isSonstigeTask(task) && hasActiveGoals && (
        <DropdownMenuItem onSelect={() => ask('inLernzielVerschieben')}>
          In Lernziel verschieben …
        </DropdownMenuItem>
      )}
      {canBeSkipped &&
        (task.deselected ? (
          <DropdownMenuItem onSelect={andKeepFocus(() => reselectTask(task.id))}>
            {RESELECT_LABEL}
          </DropdownMenuItem>
        ) : (
          <DropdownMenuItem onSelect={() => ask('aufgabeUeberspringen')}>{SKIP_LABEL}</DropdownMenuItem>
        ))}
      <DropdownMenuSeparator />
      <DropdownMenuItem variant="destructive" onSelect={() => ask('aufgabeLoeschen')}>
        {removeLabel(isContentKind(task))}
      </DropdownMenuItem>
    </>
  );
}
