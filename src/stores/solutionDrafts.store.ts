import { z } from 'zod';

import { bufferedWebStorage } from '@/lib/bufferedWebStorage';
import { onResetCaseGames } from '@/lib/cases/resetCaseGames';
import { USER_STORAGE_KEYS } from '@/lib/userData';
import { webStorageAccessor } from '@/lib/webStorage';

import { guardUnsavedText } from './guardUnsavedText';
import { createUserStore } from './userStore';

type SolutionDrafts = {
  /** What was written and not saved yet, as the editor's HTML, by the ids of the cases. */
  drafts: Readonly<Record<string, string>>;
  /** Without any text there is nothing to keep. */
  keepDraft: (caseId: string, html: string) => void;
  dropDraft: (caseId: string) => void;
};

/**
 * Own solutions while they are written. An hour of work must not hang on a screen: it is here after another step, a
 * wrong link, a reload or a closed window, until the platform has it.
 */
export const useSolutionDraftsStore = createUserStore<SolutionDrafts>(
  (set, get) => {
    const dropDraft = (caseId: string) => {
      const { [caseId]: _, ...drafts } = get().drafts;
      set({ drafts });
    };
    return {
      drafts: {},
      dropDraft,
      keepDraft: (caseId, html) =>
        html === '' ? dropDraft(caseId) : set({ drafts: { ...get().drafts, [caseId]: html } }),
    };
  },
  {
    name: USER_STORAGE_KEYS.solutionDrafts,
    keep: { drafts: z.record(z.string(), z.string()) },
    isShared: true,
    storage: bufferedWebStorage(webStorageAccessor(() => localStorage)),
  },
);

onResetCaseGames((caseId) => useSolutionDraftsStore.getState().dropDraft(caseId));

guardUnsavedText(useSolutionDraftsStore, ({ drafts }) => Object.keys(drafts).length > 0);
