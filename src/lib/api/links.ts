import {
  httpBatchStreamLink,
  httpLink,
  httpSubscriptionLink,
  loggerLink,
  type Operation,
  TRPCClientError,
  type TRPCLink,
} from '@trpc/client';
import { observable } from '@trpc/server/observable';
import type { AppRouter } from '@veltrana/backend/router';
import { REQUEST_ID_HEADER } from '@veltrana/shared/observability';
import superjson from 'superjson';

import { isDesktop } from '@/lib/desktop/bridge';
import { isLocalhost } from '@/lib/environment';
import { getSupportViewGrantId } from '@/lib/support-view/supportView.store';

import { PROCEDURE_ENDPOINT } from './address';
import { isAskedAhead } from './answersAhead';
import { provideBackendLink } from './apiLinks';
import { askBackend, backendFetch } from './backendFetch';
import { eventSourceObserver } from './eventSourceObserver';
import { sendWrite } from './sendWrite';

/** Queries whose inputs outgrow an address. */
const POST_PROCEDURES: ReadonlySet<string> = new Set([
  'flashcards.sets.getByIdsForOverview',
  'forum.getQuestions',
  'forum.getQuestionsCount',
]);

/** Queries that an AI answers, which takes its time. */
const AI_PROCEDURES: ReadonlySet<string> = new Set(['ai.generateAiFlashcards', 'contentChat.ask']);
const AI_PATIENCE_MS = 180_000;

type Road = 'ai' | 'batch' | 'beacon' | 'events' | 'post' | 'refused' | 'single' | 'write';

/** How a call travels to the backend. */
export function roadOf({ path, signal, type }: Pick<Operation, 'path' | 'signal' | 'type'>): Road {
  // In a support view the live events are the customer's, not those of the staff who look on.
  if (type === 'subscription') return getSupportViewGrantId() ? 'refused' : 'events';
  if (AI_PROCEDURES.has(path)) return 'ai';
  if (POST_PROCEDURES.has(path)) return 'post';
  if (path.startsWith('productAnalytics.')) return 'beacon';
  // A call that can be aborted must not wait for others, and a write may set cookies, which a stream cannot.
  if (type === 'mutation') return 'write';
  return signal || isAskedAhead(path) ? 'single' : 'batch';
}

const backend = {
  url: PROCEDURE_ENDPOINT,
  transformer: superjson,
  fetch: (address: unknown, options?: unknown) => askBackend(address as string, options as RequestInit),
};

/** One call each, which ends when its caller aborts. */
const post = { ...backend, methodOverride: 'POST', maxItems: 1 } as const;
export const postLink = httpBatchStreamLink(post);

const roads: Record<Road, TRPCLink<AppRouter>> = {
  ai: httpBatchStreamLink({
    ...post,
    fetch: (address, options) =>
      backendFetch(address as string, { ...(options as RequestInit), patienceMs: AI_PATIENCE_MS }),
  }),
  // Servers refuse longer addresses.
  batch: httpBatchStreamLink({ ...backend, maxURLLength: 12_000 }),
  // The last events are on their way while the page closes; the browser sees them through.
  beacon: httpLink({
    ...backend,
    fetch: (address, options) =>
      backendFetch(address as string, { ...(options as RequestInit), keepalive: !isDesktop }),
  }),
  events: httpSubscriptionLink({
    url: PROCEDURE_ENDPOINT,
    transformer: superjson,
    EventSource: globalThis.EventSource && eventSourceObserver.wrap(globalThis.EventSource),
    eventSourceOptions: { withCredentials: true },
  }),
  post: postLink,
  refused: () => () =>
    observable((call) => call.error(new TRPCClientError('Subscriptions are off in the support view'))),
  single: httpLink(backend),
  write: httpLink({
    ...backend,
    headers({ op }) {
      const { requestId } = op.context; // of an act that has one of its own
      return typeof requestId === 'string' ? { [REQUEST_ID_HEADER]: requestId } : {};
    },
    fetch: (address, options) => sendWrite(address as string, options as RequestInit),
  }),
};

/** Without colours it is one line a call in the terminal, too, which shows the desktop page's console. */
const log = loggerLink<AppRouter>({ colorMode: 'none', enabled: () => isLocalhost });

provideBackendLink((runtime) => {
  const pass = log(runtime);
  const open = Object.fromEntries(
    Object.entries(roads).map(([road, link]) => [road, link(runtime)]),
  ) as Record<Road, ReturnType<TRPCLink<AppRouter>>>;
  return ({ next, op }) => pass({ op, next: (logged) => open[roadOf(logged)]({ next, op: logged }) });
});
