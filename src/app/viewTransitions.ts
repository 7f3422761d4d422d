// On the function itself, so that a second router finds the guard of the first.
const GUARDED = Symbol.for('veltrana.handlesAbortedViewTransitions');

const AFFORDABLE_MS = 40; // the fade itself lasts 100
let dearInARow = 0;

/** Slow processors take so long over the pictures of both pages that a fade is a mere delay. One slow moment is none. */
export function isFadeTooDear() {
  return dearInARow >= 2;
}

/**
 * Browsers skip view transitions for harmless reasons, such as a second navigation or a hidden window, and reject
 * a promise each time. Only a rejection that means something else may reach error monitoring.
 */
export function guardViewTransitions(page: Document) {
  const current = Reflect.get(page, 'startViewTransition') as object | undefined;
  if (!current || GUARDED in current) return;
  const original = page.startViewTransition.bind(page);

  function start(options?: ViewTransitionUpdateCallback | StartViewTransitionOptions) {
    const startedAt = performance.now();
    let updateMs = 0;
    let hasUpdateFailed = false;
    const watched = (update: ViewTransitionUpdateCallback) => async () => {
      const updatedAt = performance.now();
      try {
        await update();
      } catch (error) {
        hasUpdateFailed = true; // this has an error path of its own
        throw error;
      } finally {
        updateMs = performance.now() - updatedAt;
      }
    };

    const transition = original(withUpdate(options, watched));
    transition.ready.then(
      () => {
        const picturesMs = performance.now() - startedAt - updateMs;
        dearInARow = picturesMs > AFFORDABLE_MS ? dearInARow + 1 : 0;
      },
      (error: unknown) => {
        if (!hasUpdateFailed && !isSkippedTransition(error)) throw error;
      },
    );
    return transition;
  }

  page.startViewTransition = Object.assign(start, { [GUARDED]: true });
}

function withUpdate(
  options: ViewTransitionUpdateCallback | StartViewTransitionOptions | undefined,
  change: (update: ViewTransitionUpdateCallback) => ViewTransitionUpdateCallback,
) {
  if (typeof options === 'function') return change(options);
  return options?.update ? { ...options, update: change(options.update) } : options;
}

/** Name of the exception → how its message begins, in the words of the browsers. */
const SKIPPED: Record<string, readonly string[]> = {
  AbortError: [
    'Transition was skipped',
    'Old view transition aborted by new view transition',
    'Skipping view transition because skipTransition() was called',
    'Skipped ViewTransition due to another transition starting',
    'Skipped ViewTransition due to skipTransition() call',
  ],
  InvalidStateError: [
    'View transition was skipped because document visibility state is hidden',
    'Skipping view transition because document visibility state has become hidden',
    'Skipping view transition because viewport size changed',
    'Skipped ViewTransition due to document being hidden',
    'Skipped view transition due to viewport resize',
  ],
  TimeoutError: [
    'Transition was aborted because of timeout in DOM update',
    'View transition update callback timed out',
    'Skipped ViewTransition due to timeout',
  ],
};

function isSkippedTransition(error: unknown) {
  if (!(error instanceof DOMException)) return false;
  return SKIPPED[error.name]?.some((beginning) => error.message.startsWith(beginning)) ?? false;
}
