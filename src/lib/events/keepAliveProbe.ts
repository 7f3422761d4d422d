type Options<Timer> = {
  fetch: (url: string, init: RequestInit) => Promise<Response>;
  setTimer: (callback: () => void, delayMs: number) => Timer;
  clearTimer: (timer: Timer) => void;
  timeoutMs: number;
  url: string;
};

/** Makes the question whether the backend answers. A login page or a proxy's greeting is no answer of its. */
export function createKeepAliveProbe<Timer>({ fetch, setTimer, clearTimer, timeoutMs, url }: Options<Timer>) {
  return async function isReachable(): Promise<boolean> {
    const giveUp = new AbortController();
    const timer = setTimer(() => giveUp.abort(), timeoutMs);
    try {
      const response = await fetch(url, {
        cache: 'no-store',
        credentials: 'omit',
        redirect: 'error',
        signal: giveUp.signal,
      });
      return response.ok && !response.redirected && holdsResult(await response.json());
    } catch {
      return false;
    } finally {
      clearTimer(timer);
    }
  };
}

function holdsResult(body: unknown) {
  const { result } = (body ?? {}) as { result?: unknown };
  return typeof result === 'object' && result !== null && 'data' in result;
}
