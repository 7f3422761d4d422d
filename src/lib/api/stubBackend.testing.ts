import { initTRPC } from '@trpc/server';
import { fetchRequestHandler } from '@trpc/server/adapters/fetch';
import superjson from 'superjson';
import { vi } from 'vitest';

const { procedure, router } = initTRPC.create({
  transformer: superjson,
  errorFormatter: ({ error, shape }) => ({ ...shape, data: { ...shape.data, ...(error.cause as object) } }),
});

/**
 * Answers the page's calls in place of the backend, by the dotted names of the procedures; change the answers as the
 * story goes on. An error is a refusal, whose cause reaches the page as its data. What has no answer gets null.
 */
export function stubBackend(answers: Record<string, unknown>) {
  /** Gets each call, with its input. */
  const called = vi.fn<(path: string, input: unknown) => void>();

  function answer({ input, path }: { input: unknown; path: string }) {
    called(path, input);
    if (answers[path] instanceof Error) throw answers[path];
    return answers[path] ?? null;
  }
  const anything = procedure.input((input: unknown) => input);
  const read = anything.query(answer);
  const write = anything.mutation(answer);

  vi.stubGlobal('fetch', (address: string, options?: RequestInit) => {
    const req = new Request(new URL(address, 'http://localhost'), { ...options, credentials: undefined });
    const paths = new URL(req.url).pathname.replace('/api/trpc/', '').split(',');
    const areas: Record<string, Record<string, typeof read | typeof write>> = {};
    for (const path of paths) {
      const end = path.lastIndexOf('.');
      (areas[path.slice(0, end)] ??= {})[path.slice(end + 1)] = req.method === 'GET' ? read : write;
    }
    return fetchRequestHandler({ endpoint: '/api/trpc', req, router: router(areas) });
  });

  return called;
}
