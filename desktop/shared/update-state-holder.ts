import type { DesktopUpdateState } from '@/lib/desktop/channels';

import { applyOfferVisibility, endUpdateSnooze, snoozeUpdateOffer } from './update-state';

type Clock<Timer> = {
  now: () => number;
  startTimer: (callback: () => void, delayMs: number) => Timer;
  stopTimer: (timer: Timer) => void;
};
type Listener = (state: DesktopUpdateState) => void;

const MAX_TIMER_DELAY_MS = 2 ** 31 - 1; // longer ones fire at once

/** Keeps the one update state, tells of every change, and brings the offer back when its snooze ends. */
export function createUpdateStateHolder<Timer>(
  clock: Clock<Timer>,
  initialState: DesktopUpdateState,
  storeSnooze: (snoozedUntil: number | null) => void,
) {
  const listeners = new Set<Listener>();
  let state = applyOfferVisibility(initialState, clock.now());
  let timer: Timer | null = null;
  armTimer();

  function setState(next: DesktopUpdateState) {
    const visible = applyOfferVisibility(next, clock.now());
    if (visible === state) return;
    state = visible;
    listeners.forEach((listener) => listener(visible));
  }

  function armTimer() {
    if (timer !== null) clock.stopTimer(timer);
    timer = null;
    const timeLeft = (state.snoozedUntil ?? 0) - clock.now();
    if (timeLeft > 0) timer = clock.startTimer(onTimer, Math.min(timeLeft, MAX_TIMER_DELAY_MS));
  }

  function onTimer() {
    timer = null;
    setState(state);
    armTimer();
  }

  function setSnooze(next: DesktopUpdateState) {
    if (next === state) return;
    storeSnooze(next.snoozedUntil);
    setState(next);
    armTimer();
  }

  return {
    getState: () => state,
    setState,
    subscribe: (listener: Listener) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    snooze: () => setSnooze(snoozeUpdateOffer(state, clock.now())),
    endSnooze: () => setSnooze(endUpdateSnooze(state)),
    /** For the moments after which a timer may be late: a computer sleeps, and its clock gets set. */
    refreshOfferVisibility() {
      setState(state);
      if (timer === null) armTimer();
    },
  };
}
