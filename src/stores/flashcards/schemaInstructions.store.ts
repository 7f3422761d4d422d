import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from '../userStore';

type SchemaInstructions = {
  isVisible: boolean;
  setIsVisible: (isVisible: boolean) => void;
  toggleVisibility: () => void;
};

/** Whether the form tells how a schema is built. */
export const useSchemaInstructionsStore = createUserStore<SchemaInstructions>(
  (set) => ({
    isVisible: true,
    setIsVisible: (isVisible) => set({ isVisible }),
    toggleVisibility: () => set(({ isVisible }) => ({ isVisible: !isVisible })),
  }),
  { name: USER_STORAGE_KEYS.flashcardSchemaHints, keep: { isVisible: z.boolean() } },
);
