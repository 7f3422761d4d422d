type StateSource<State> = {
  getState: () => Promise<State>;
  onStateChanged: (listener: (state: State) => void) => () => void;
};

/** Hears from the main process how something stands, now and after each change, until the returned function is called. */
export function followDesktopState<State>(source: StateSource<State>, listener: (state: State) => void) {
  let isAnswerWanted = true;
  // Listens first and asks then, so that no change falls between the two: what is pushed is newer than the answer.
  const stop = source.onStateChanged((state) => {
    isAnswerWanted = false;
    listener(state);
  });
  source.getState().then(
    (state) => isAnswerWanted && listener(state),
    () => {}, // the next push tells
  );

  return () => {
    isAnswerWanted = false;
    stop();
  };
}
