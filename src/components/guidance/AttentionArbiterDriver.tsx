import { useEffect, useSyncExternalStore } from 'react';

import { isEditableElement, isSomebodyWriting } from '@/lib/guidance/attention';
import {
  isAnyDialogVisible,
  isAnyFormDialogVisible,
  subscribeToDialogChanges,
} from '@/lib/guidance/visibleDialogs';
import { watchDocument } from '@/lib/guidance/watchDocument';
import { useIsAppTourRunning } from '@/stores/appTour.store';
import {
  getAttentionArbiterActions,
  useAttentionNextCheckAt,
  useAttentionShown,
} from '@/stores/attentionArbiter.store';
import { useArmedFirstStepsTaskId } from '@/stores/firstStepsHint.store';
import { useFullscreenModeStore } from '@/stores/fullscreenMode.store';
import { listen } from '@/utils/listen';

const { noteTyping, wake } = getAttentionArbiterActions();

/** Tells the arbiter what is on the screen and when somebody types, and wakes it when a wait is over. */
export function AttentionArbiterDriver() {
  useAttentionShown(
    'fullscreen',
    useFullscreenModeStore(({ isFullscreenMode }) => isFullscreenMode),
  );
  useAttentionShown('tour-step', useIsAppTourRunning());
  useAttentionShown('task-hint', useArmedFirstStepsTaskId() !== null);
  useAttentionShown('dialog', useSyncExternalStore(subscribeToDialogChanges, isAnyDialogVisible));
  useAttentionShown('form-dialog', useSyncExternalStore(subscribeToDialogChanges, isAnyFormDialogVisible));
  const isWriting = useSyncExternalStore(subscribeToFocus, isSomebodyWriting);
  useAttentionShown('focused-text', isWriting);
  useAttentionShown('screen-keyboard', isWriting && HAS_SCREEN_KEYBOARD);

  useEffect(() => {
    const noteKey = ({ target }: Event) => {
      if (target instanceof HTMLElement && isEditableElement(target)) noteTyping();
    };
    return listen(document, ['keydown', 'input'], noteKey, { capture: true });
  }, []);

  const nextCheckAt = useAttentionNextCheckAt();
  useEffect(() => {
    if (nextCheckAt === null) return;
    const timer = setTimeout(wake, Math.max(0, nextCheckAt - Date.now()));
    return () => clearTimeout(timer);
  }, [nextCheckAt]);

  return null;
}

const HAS_SCREEN_KEYBOARD = window.matchMedia('(hover: none) and (pointer: coarse)').matches;

function subscribeToFocus(onChange: () => void) {
  // A moment later, as whoever goes from one field to the next has not stopped writing in between.
  const stopListening = listen(document, ['focusin', 'focusout'], () => void setTimeout(onChange));
  const stopWatching = watchDocument([], onChange); // a field that is removed loses the focus without an event
  return () => {
    stopListening();
    stopWatching();
  };
}
