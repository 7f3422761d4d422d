const PATIENCE_MS = 25_000;
const SLOWEST_LINE_BYTES_PER_MS = 32;
const WITHOUT_BODY: ReadonlySet<number> = new Set([204, 205, 304]);

/** `patienceMs`: how long the other side may be silent. */
export type PatientRequest = RequestInit & { patienceMs?: number };

/** Nothing more was heard. Whatever was asked for may have been done all the same. */
export class SilenceError extends Error {
  override readonly name = 'TimeoutError';

  constructor() {
    super('The request timed out');
  }
}

/**
 * Fetches, and fails when the other side falls silent, be it before its answer or in the middle of it. A connection can
 * end without a word, and browsers then wait for minutes. Whatever keeps coming may take its time.
 */
export async function fetchWithPatience(
  address: Parameters<typeof fetch>[0],
  { patienceMs = PATIENCE_MS, signal, ...options }: PatientRequest = {},
  send: typeof fetch = fetch,
): Promise<Response> {
  const ending = new AbortController();
  const end = () => ending.abort(signal?.reason);
  if (signal?.aborted) end();
  signal?.addEventListener('abort', end, { once: true });

  async function hear<Sign>(sign: Promise<Sign>, limitMs = patienceMs): Promise<Sign> {
    try {
      return await inTime(sign, limitMs);
    } catch (error) {
      if (error instanceof SilenceError) ending.abort(error);
      throw error;
    }
  }

  const sendingMs = sizeOf(options.body) / SLOWEST_LINE_BYTES_PER_MS;
  const answer = await hear(send(address, { ...options, signal: ending.signal }), patienceMs + sendingMs);
  // Some browsers give even an answer that can't have a body an empty one, and then refuse to build such an answer.
  if (!answer.body || WITHOUT_BODY.has(answer.status)) return answer;

  const reader = answer.body.getReader();
  const body = new ReadableStream<Uint8Array>(
    {
      async pull(controller) {
        const { done, value } = await hear(reader.read());
        if (done) controller.close();
        else controller.enqueue(value);
      },
      cancel: (reason) => reader.cancel(reason),
    },
    { highWaterMark: 0 }, // nobody listens before somebody reads
  );
  return new Response(body, answer);
}

/** Fails when nothing comes in time. */
export async function inTime<Sign>(sign: Promise<Sign>, limitMs = PATIENCE_MS): Promise<Sign> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_resolve, reject) => {
    timer = setTimeout(() => reject(new SilenceError()), limitMs);
  });
  return Promise.race([sign, silence]).finally(() => clearTimeout(timer));
}

const ASK_AGAIN_MS = 5000;

/**
 * An answer can get lost: then it is asked for once more, long before patience ends. Only for questions. What is late
 * is called off, as it may bring cookies: an old "nobody is signed in" would sign out whoever has come since.
 */
export function askAgainInTime(
  ask: (signal: AbortSignal) => Promise<Response>,
  signal?: AbortSignal | null,
): Promise<Response> {
  const first = new AbortController();
  const again = new AbortController();
  const callOffBoth = () => [first, again].forEach((attempt) => attempt.abort(signal?.reason));
  if (signal?.aborted) callOffBoth();
  signal?.addEventListener('abort', callOffBoth);

  return new Promise((resolve, reject) => {
    const asking = setTimeout(() => {
      ask(again.signal).then(
        (answer) => {
          if (again.signal.aborted) return;
          resolve(answer);
          first.abort();
        },
        () => {}, // the first may still be answered
      );
    }, ASK_AGAIN_MS);

    ask(first.signal)
      .finally(() => {
        clearTimeout(asking);
        if (!first.signal.aborted) again.abort();
      })
      .then(resolve, reject);
  });
}

/** As far as it matters: the rest is short. */
function sizeOf(body: BodyInit | null | undefined) {
  if (typeof body === 'string') return body.length;
  if (!(body instanceof FormData)) return 0;
  return [...body.values()].reduce((size, part) => size + (part instanceof Blob ? part.size : 0), 0);
}
