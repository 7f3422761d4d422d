import { holdUnsavedChangesGuard } from '@/lib/unsavedChanges';
import { onForgetUnsavedText } from '@/lib/userData';

type TextStore<State> = {
  getState: () => State;
  reset: () => void;
  subscribe: (listener: (state: State) => void) => unknown;
};

/** For text that outlives its screen: closing, signing out or a new release would take it from whatever page. */
export function guardUnsavedText<State>(store: TextStore<State>, isUnsaved: (state: State) => boolean) {
  let release: (() => void) | undefined;
  function follow(state: State) {
    if (isUnsaved(state)) {
      release ??= holdUnsavedChangesGuard();
    } else {
      release?.();
      release = undefined;
    }
  }
  follow(store.getState());
  store.subscribe(follow);
  onForgetUnsavedText(store.reset);
}
