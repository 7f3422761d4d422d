import { createUserStore } from './userStore';

/** The set of flashcards that somebody creates, from wherever they are. */
export const useFlashcardsSetEditorStore = createUserStore(() => ({
  editorState: { state: 'closed' as 'closed' | 'create' },
}));

const { getState, setState } = useFlashcardsSetEditorStore;

/** What is open may hold text that nobody has saved. */
export function openSetEditorIfClosed() {
  if (getState().editorState.state === 'closed') setState({ editorState: { state: 'create' } });
}

export const closeSetEditor = () => setState({ editorState: { state: 'closed' } });
