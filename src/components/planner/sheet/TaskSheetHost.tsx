/*
 * Connects the open task in the UI store with the sheet on the screen and takes care of closing
 * it. The store holds the id and the field to start in, the task itself is looked up in the plan.
 * Each way of closing from here goes through `close`, which leaves the focused field first so that
 * its text is saved.
 */
import { useRouter } from '@tanstack/react-router';
import { Sheet, SheetContent } from '@veltrana/design-system/sheet';
import { useCallback, useEffect, useRef } from 'react';

import { useIsMobile } from '@/hooks/use-mobile';
import { useLastDefined } from '@/hooks/useLastDefined';
import { useAufgabe } from '@/lib/planner/queries';
import { useLernplanerUiActions, useOpenTask } from '@/stores/lernplanerUi.store';

import { useMenuFocusReturn } from '../frame/useMenuFocusReturn';
import { TaskSheet } from './TaskSheet';

/** Shows the open task over the planner's pages. */
export function TaskSheetHost() {
  const router = useRouter();
  const isNarrow = useIsMobile();
  const { closeTask } = useLernplanerUiActions();
  const focusHandlers = useMenuFocusReturn();
  const panel = useRef<HTMLDivElement>(null);

  const open = useOpenTask();
  // Undefined if no task is open and also if the id is not found in the plan; the sheet is closed
  // in both cases.
  const task = useAufgabe(open?.id);
  // Also while it slides out.
  const shownTask = useLastDefined(task);
  const shownFocus = useLastDefined(open?.focus);

  // The blur has to come first, while the field and its handlers are still mounted. `useCallback`
  // keeps the function stable, so the router subscription below is not renewed on every render.
  const close = useCallback(() => {
    leaveField(panel.current);
    closeTask();
  }, [closeTask]);

  // Returns what `subscribe` gives back, which React calls as the cleanup. Navigation that leaves
  // the path as it is, such as a change of search parameters, does not close the sheet.
  useEffect(
    () => router.subscribe('onBeforeNavigate', ({ pathChanged }) => pathChanged && close()),
    [router, close],
  );

  // `open` follows the current task, the content follows the last one shown, which keeps the panel
  // filled during the closing animation. The key on the id gives another task a fresh `TaskSheet`
  // without the local state of the one before.
  return (
    <Sheet open={task !== undefined} onOpenChange={(opens) => !opens && close()}>
      <SheetContent
        ref={panel}
        side={isNarrow ? 'bottom' : 'right'}
        handle={isNarrow}
        size="lg"
        {...focusHandlers}
        onOpenAutoFocus={(event) => {
          // This handler stands after the spread and replaces the one from `focusHandlers`, so it
          // has to call that one itself.
          focusHandlers.onOpenAutoFocus();
          // Keeps the sheet from focusing its first control; the panel takes the focus instead.
          event.preventDefault();
          panel.current?.focus();
        }}
      >
        {shownTask && (
          <TaskSheet key={shownTask.id} task={shownTask} focus={shownFocus ?? null} panel={panel} />
        )}
      </SheetContent>
    </Sheet>
  );
}

/** Fields are saved when they are left, which one that disappears with the sheet is not. */
function leaveField(panel: HTMLElement | null) {
  // A focused element outside the panel is left alone, as closing the sheet does not concern it.
  const focused = document.activeElement;
  if (focused instanceof HTMLElement && panel?.contains(focused)) focused.blur();
}
