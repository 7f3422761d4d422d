import { z } from 'zod';

import { type AppTourLayout, isAppTourHomePath } from '@/lib/guidance/appTour';
import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

type AppTour = {
  hasStarted: boolean;
  /** Asked for, not started by itself. */
  isReplay: boolean;
  stepIndex: number | null; // null: no tour runs
  /** In whose list of steps the index counts. */
  stepLayout: AppTourLayout;
  /** By user, in milliseconds since the epoch. */
  postponedUntilByUser: Record<string, number>;
};

export const useAppTourStore = createUserStore<AppTour>(
  () => ({
    hasStarted: false,
    isReplay: false,
    stepIndex: null,
    stepLayout: 'desktop',
    postponedUntilByUser: {},
  }),
  {
    name: USER_STORAGE_KEYS.appTour,
    keep: { postponedUntilByUser: z.record(z.string(), z.number()) },
    version: 3,
    isShared: true,
  },
);

const { getState, reset, setState, subscribe } = useAppTourStore;

const POSTPONED_FOR_MS = 24 * 60 * 60 * 1_000;

const actions = {
  start: (isReplay: boolean) => setState({ hasStarted: true, isReplay, stepIndex: 0, stepLayout: 'desktop' }),
  goTo: (stepIndex: number, stepLayout: AppTourLayout) => setState({ stepIndex, stepLayout }),
  end: () => setState({ stepIndex: null }),
  postpone: (userId: string) => {
    const now = Date.now();
    const stillPostponed = Object.entries(getState().postponedUntilByUser).filter(([, until]) => until > now);
    setState({
      stepIndex: null,
      postponedUntilByUser: { ...Object.fromEntries(stillPostponed), [userId]: now + POSTPONED_FOR_MS },
    });
  },
};

export const getAppTourActions = () => actions;
export const resetAppTourStore = reset;
export const isAppTourRunning = () => getState().stepIndex !== null;
export const useIsAppTourRunning = () => useAppTourStore(({ stepIndex }) => stepIndex !== null);

export const isAppTourPostponed = (userId: string) =>
  (getState().postponedUntilByUser[userId] ?? 0) > Date.now();

/** One window shows the first run. The others leave it to that one, until they are loaded anew. */
export function beginFirstAppTour(begin: () => void) {
  if (!('locks' in navigator)) return begin(); // the page comes from an insecure address
  navigator.locks
    .request('veltrana:app-tour', { ifAvailable: true }, (lock) => {
      if (!lock) return setState({ hasStarted: true });
      begin();
      return untilOver();
    })
    .catch(begin); // the browser keeps nothing for this page, locks neither
}

const untilOver = () =>
  new Promise<void>((resolve) => {
    const stop = subscribe(({ stepIndex }) => {
      if (stepIndex !== null) return;
      stop();
      resolve();
    });
  });

type StartPreparer = () => Promise<boolean>;
let prepareStart: StartPreparer | undefined;

/** What brings the page to where the tour can start, and tells whether it got there. */
export function registerAppTourStartPreparer(preparer: StartPreparer) {
  prepareStart = preparer;
  return () => {
    if (prepareStart === preparer) prepareStart = undefined;
  };
}

/** For whoever asks for the tour. */
export async function startAppTourReplay() {
  if (isAppTourRunning()) return;
  const isReady = prepareStart ? await prepareStart() : true;
  if (isReady && !isAppTourRunning()) actions.start(true);
}

/** The tour explains the way from the dashboard: whoever takes it ends a replay, and puts off a first run. */
export function handleAppTourLeftHome(pathname: string, userId: string) {
  const { isReplay, stepIndex, stepLayout } = getState();
  if (stepIndex === null || isAppTourHomePath(pathname)) return;
  if (isReplay) actions.end();
  else actions.postpone(userId);
  return { isReplay, stepIndex, stepLayout };
}
