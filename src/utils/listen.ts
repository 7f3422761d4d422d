type Events = WindowEventMap & DocumentEventMap;

/** Hears of events until the answer is called. */
export function listen<Type extends keyof Events>(
  target: EventTarget,
  types: readonly Type[],
  listener: (event: Events[Type]) => void,
  options?: AddEventListenerOptions,
) {
  const listening = new AbortController();
  for (const type of types)
    target.addEventListener(type, listener as EventListener, { ...options, signal: listening.signal });
  return () => listening.abort();
}

/** Tells of whoever comes back to the page. A window beside others is never hidden, and only gets the focus. */
export function listenForReturn(listener: () => void) {
  return listen(window, ['focus', 'visibilitychange'], listener);
}
