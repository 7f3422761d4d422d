import type { Day } from '@veltrana/shared/planner/days';
import type { PlatformArt } from '@veltrana/shared/planner/drafts';
import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

/** The planner's dialogs, with what each has to know. */
type DialogPayloads = {
  aufgabeLoeschen: { aufgabeId: string };
  aufgabeUeberspringen: { aufgabeId: string };
  inLernzielVerschieben: { aufgabeId: string };
  lernfreieTage: { from?: Day; to?: Day };
  lernpaketHinzufuegen: { lernzielId: string; appointment?: boolean };
  lernpaketLoeschen: { lernpaketId: string };
  lernpaketUeberspringen: { lernpaketId: string };
  lernzielAbschliessen: { lernzielId: string };
  lernzielArchivieren: { lernzielId: string };
  lernzielBearbeiten: { lernzielId: string };
  lernzielLoeschen: { lernzielId: string };
  tagLernzeit: { day: Day };
} & Record<`${PlatformArt}Picker`, { lernzielId: string }>;
export type LernplanerDialogName = keyof DialogPayloads;
export type LernplanerDialog = {
  [Name in LernplanerDialogName]: { name: Name; payload: DialogPayloads[Name] };
}[LernplanerDialogName];

type LernplanerUi = {
  dialog: LernplanerDialog | null;
  /** Every opening counts, so that each starts a fresh dialog. */
  dialogOpenCount: number;
  /** The task in the task sheet, and the field that it opens with. */
  task: { id: string; focus: 'duration' | null } | null;
  goalFilter: string[]; // goals that the plan shows; none means all
  durationAnswered: string[]; // done tasks of which somebody has said how long they took
  celebrateOn: Day | null;
  celebratedOn: Day | null;
};

/** What the planner's screens have open, and what they need not ask or celebrate again. */
export const useLernplanerUiStore = createUserStore<LernplanerUi>(
  () => ({
    dialog: null,
    dialogOpenCount: 0,
    task: null,
    goalFilter: [],
    durationAnswered: [],
    celebrateOn: null,
    celebratedOn: null,
  }),
  {
    name: USER_STORAGE_KEYS.planner,
    keep: {
      celebratedOn: z.string().nullable(),
      durationAnswered: z.array(z.string()),
      goalFilter: z.array(z.string()),
    },
  },
);

const { getState, reset, setState } = useLernplanerUiStore;

const actions = {
  openDialog: <Name extends LernplanerDialogName>(name: Name, payload: DialogPayloads[Name]) => {
    const dialog = { name, payload } as LernplanerDialog;
    setState(({ dialogOpenCount }) => ({ dialog, dialogOpenCount: dialogOpenCount + 1 }));
  },
  closeDialog: () => {
    setState({ dialog: null });
    releasePage();
  },

  openTask: (id: string, { focus = null }: { focus?: 'duration' | null } = {}) => {
    setState({ task: { id, focus } });
  },
  closeTask: () => {
    setState({ task: null });
    releasePage();
  },
  /** For tasks that left the plan. */
  taskRemoved: (ids: readonly string[]) => {
    if (ids.length === 0) return;
    const removed = new Set(ids);
    setState(({ durationAnswered, task }) => ({
      task: task && removed.has(task.id) ? null : task,
      durationAnswered: durationAnswered.filter((id) => !removed.has(id)),
    }));
    releasePage();
  },

  toggleGoalFilter: (lernzielId: string) => {
    setState(({ goalFilter }) => ({
      goalFilter: goalFilter.includes(lernzielId)
        ? goalFilter.filter((id) => id !== lernzielId)
        : [...goalFilter, lernzielId],
    }));
  },
  clearGoalFilter: () => setState({ goalFilter: [] }),

  markDurationAnswered: (taskId: string) => {
    setState(({ durationAnswered }) => ({ durationAnswered: [...new Set([...durationAnswered, taskId])] }));
  },
  clearDurationAnswer: (taskId: string) => {
    setState(({ durationAnswered }) => ({
      durationAnswered: durationAnswered.filter((id) => id !== taskId),
    }));
  },

  /** Each finished day is celebrated once. */
  celebrateDay: (day: Day) => {
    if (getState().celebratedOn !== day) setState({ celebrateOn: day });
  },
  markCelebrationShown: () => {
    setState(({ celebratedOn, celebrateOn }) => ({
      celebratedOn: celebrateOn ?? celebratedOn,
      celebrateOn: null,
    }));
  },
};

export const useLernplanerUiActions = () => actions;
export const getLernplanerUiActions = () => actions;
export const resetLernplanerUi = reset;

export const useLernplanerDialog = () => useLernplanerUiStore(({ dialog }) => dialog);
export const useDialogOpenCount = () => useLernplanerUiStore(({ dialogOpenCount }) => dialogOpenCount);
export const useOpenTask = () => useLernplanerUiStore(({ task }) => task);
export const useGoalFilter = () => useLernplanerUiStore(({ goalFilter }) => goalFilter);
export const useCelebrateOn = () => useLernplanerUiStore(({ celebrateOn }) => celebrateOn);
export const useDurationAnswered = (taskId: string) =>
  useLernplanerUiStore(({ durationAnswered }) => durationAnswered.includes(taskId));

function releasePage() {
  const { dialog, task } = getState();
  if (!dialog && !task) releaseBodyPointerEvents();
}

/** A modal layer that ends too early leaves the page dead to the pointer. */
export function releaseBodyPointerEvents() {
  document.body.style.pointerEvents = '';
}
