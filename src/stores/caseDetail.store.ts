import { createUserStore } from './userStore';

/** What stands beside a case, an article or a ruling: outline, facts, flashcards or the chat about it. */
export type SecondColumnContent = 'toc' | 'facts' | 'flashcards' | 'chat';

type DetailLayout = {
  /** Of the text, in percent, where a second column has room. Stays from one content to the next. */
  firstColumnWidth: number;
  secondColumnContent: SecondColumnContent;
  /** The drawer that holds the second column where the text stands alone. */
  isTabletDrawerOpen: boolean;
  /** Where in the text the reader is. */
  observedHeadlineId?: string;
  setFirstColumnWidth: (percent: number) => void;
  setSecondColumnContent: (content: SecondColumnContent) => void;
  openTabletDrawer: (content: SecondColumnContent) => void;
  closeTabletDrawer: () => void;
  setObservedHeadlineId: (id: string | undefined) => void;
  reset: () => void;
};

/** Take one field at a time: while somebody reads on, the place in the text changes all the time. */
export const useDetailLayoutStore = createUserStore<DetailLayout>((set) => ({
  firstColumnWidth: 55,
  secondColumnContent: 'toc',
  isTabletDrawerOpen: false,
  setFirstColumnWidth: (firstColumnWidth) => set({ firstColumnWidth }),
  setSecondColumnContent: (secondColumnContent) => set({ secondColumnContent }),
  openTabletDrawer: (secondColumnContent) => set({ isTabletDrawerOpen: true, secondColumnContent }),
  closeTabletDrawer: () => set({ isTabletDrawerOpen: false }),
  setObservedHeadlineId: (observedHeadlineId) => set({ observedHeadlineId }),
  reset: () => set({ isTabletDrawerOpen: false, observedHeadlineId: undefined, secondColumnContent: 'toc' }),
}));

const forgetters = new Set<() => void>();

/**
 * Registers how a module forgets what belongs to the content on the page: an open card, a conversation. It does so where
 * that memory is made, because the addresses of all pages load this module.
 */
export function onLeaveContent(forget: () => void) {
  forgetters.add(forget);
}

/** The next piece of content starts afresh. */
export function resetContentDetailState() {
  forgetters.forEach((forget) => forget());
  useDetailLayoutStore.getState().reset();
}
