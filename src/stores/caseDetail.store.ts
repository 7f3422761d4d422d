import { createUserStore } from './userStore';

/** What stands beside a case, an article or a ruling: outline, facts, flashcards or the chat about it. */
type SecondColumnContent = 'toc' | 'facts' | 'flashcards' | 'chat';

type DetailLayout = {
  secondColumnContent: SecondColumnContent;
  setSecondColumnContent: (content: SecondColumnContent) => void;
  reset: () => void;
};

export const useDetailLayoutStore = createUserStore<DetailLayout>((set, _get, store) => ({
  secondColumnContent: 'toc',
  setSecondColumnContent: (secondColumnContent) => set({ secondColumnContent }),
  reset: () => set(store.getInitialState()),
}));

/** The next piece of content starts afresh. */
export function resetContentDetailState() {
  useDetailLayoutStore.getState().reset();
}
