import { z } from 'zod';

import { USER_STORAGE_KEYS } from '@/lib/userData';

import { createUserStore } from './userStore';

type Layout = 'stacked' | 'toggle';
type Side = 'after' | 'before';

type SchaubildReviewState = {
  /** Image and redrawn diagram one above the other, or one at a time. */
  layout: Layout;
  /** Which one, then: the image came before. */
  side: Side;
  actions: {
    setLayout: (layout: Layout) => void;
    setSide: (side: Side) => void;
  };
};

/** How developers compare redrawn diagrams with their images, the same for all of them. */
export const useSchaubildReviewStore = createUserStore<SchaubildReviewState>(
  (set) => ({
    layout: 'stacked',
    side: 'after',
    actions: { setLayout: (layout) => set({ layout }), setSide: (side) => set({ side }) },
  }),
  {
    name: USER_STORAGE_KEYS.schaubildReview,
    version: 1,
    keep: { layout: z.enum(['stacked', 'toggle']), side: z.enum(['after', 'before']) },
  },
);
