type Listener = {
  onCreated?: () => void;
  onOpen?: () => void;
  onError?: () => void;
  /** The backend's keep-alive, which delivers nothing to the subscription. */
  onPing?: () => void;
};

const listeners = new Set<Listener>();
let newest: EventSource | undefined;

/** Watches the connection under the live event stream, of which the API client shows only the data. */
export const eventSourceObserver = {
  observe(listener: Listener): () => void {
    const own = { ...listener };
    listeners.add(own);
    return () => void listeners.delete(own);
  },

  /** 0 connecting, 1 open, 2 closed; nothing before the first stream. */
  readyState: () => newest?.readyState,

  /** The class from which the API client makes its streams. */
  wrap(eventSourceClass: typeof EventSource): typeof EventSource {
    return class ObservedEventSource extends eventSourceClass {
      constructor(address: string | URL, options?: EventSourceInit) {
        super(address, options);
        watch(this);
      }
    };
  },
};

function watch(stream: EventSource) {
  newest = stream;
  stream.addEventListener('open', () => tell('onOpen'));
  stream.addEventListener('error', () => tell('onError'));
  stream.addEventListener('ping', () => tell('onPing'));
  tell('onCreated');
}

function tell(event: keyof Listener) {
  for (const listener of listeners) listener[event]?.();
}
