import { z } from 'zod';
import { create } from 'zustand';
import { persist } from 'zustand/middleware';

const storedChoice = z.object({
  layout: z.enum(['stacked', 'toggle']).optional().catch(undefined),
  side: z.enum(['after', 'before']).optional().catch(undefined),
});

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
export const useSchaubildReviewStore = create<SchaubildReviewState>()(
  persist(
    (set) => ({
      layout: 'stacked',
      side: 'after',
      actions: { setLayout: (layout) => set({ layout }), setSide: (side) => set({ side }) },
    }),
    {
      name: 'schaubild-review',
      version: 1,
      partialize: ({ layout, side }) => ({ layout, side }),
      merge: (stored, current) => {
        const { layout = current.layout, side = current.side } = storedChoice.safeParse(stored).data ?? {};
        return { ...current, layout, side };
      },
    },
  ),
);
