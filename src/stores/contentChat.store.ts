import { TRPCClientError } from '@trpc/client';
import type { AppRouter } from '@veltrana/backend/router';
import {
  CONTENT_CHAT_HISTORY_MAX_MESSAGES,
  CONTENT_CHAT_MESSAGE_MAX_LENGTH,
  type ContentChatChunk,
  type ContentChatMessage,
  type ContentChatRequest,
  type ContentChatSource,
} from '@veltrana/shared/content-chat/contentChat';
import { generateUuid } from '@veltrana/utils/uuid.utils';

import { apiClient } from '@/lib/api';
import { isDeploymentEnvironment } from '@/lib/environment';
import { reportError } from '@/lib/logger';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { onClearUserData } from '@/lib/userData';

import { onLeaveContent } from './caseDetail.store';
import { createUserStore } from './userStore';

/** The chat about a content is still being tried out. */
export const isLocalOrDevelopment = isDeploymentEnvironment('localhost', 'development');

/** A question with its answer. */
export type ContentChatTurn = {
  id: string;
  question: string;
  /** What has arrived so far. */
  answer: string;
  /** What the answer may cite, by label. */
  sources: Readonly<Record<string, ContentChatSource>>;
  status: 'pending' | 'streaming' | 'done' | 'stopped' | 'error';
  /** With the status `error` only. */
  error: 'failed' | 'rate-limited' | null;
  /** The content says nothing about what was asked. */
  isNotCovered: boolean;
};

type Question = Pick<ContentChatRequest, 'contentPieceId' | 'contentPieceType' | 'question'>;

type ContentChat = {
  /** The one that the conversation is about. */
  contentPieceId: string | null;
  turns: readonly ContentChatTurn[];
  actions: {
    /** Ends the answer before it. One about another content begins a new conversation. */
    ask: (question: Question) => void;
    reset: () => void;
    stop: () => void;
  };
};

/** Where a question waits that was not sent yet, or not answered. */
export const questionPlace = (contentPieceId: string) => `chat-question:${contentPieceId}`;

/** Of the answer that is on its way. There is one at a time. */
let running: AbortController | null = null;

export const useContentChatStore = createUserStore<ContentChat>((set, get) => ({
  contentPieceId: null,
  turns: [],
  actions: {
    ask({ contentPieceId, contentPieceType, question }) {
      running?.abort();
      const request = (running = new AbortController());
      const earlier = get().contentPieceId === contentPieceId ? get().turns : [];
      const turn: ContentChatTurn = {
        id: generateUuid(),
        question,
        answer: '',
        sources: {},
        status: 'pending',
        error: null,
        isNotCovered: false,
      };
      set({ contentPieceId, turns: [...earlier, turn] });
      const input = { contentPieceId, contentPieceType, history: historyOf(earlier), question };
      void keepUntilAnswered(input, () =>
        receiveAnswer(turn.id, input, request.signal).finally(() => {
          if (running === request) running = null;
        }),
      );
    },
    reset() {
      running?.abort();
      running = null;
      set({ contentPieceId: null, turns: [] });
    },
    stop: () => running?.abort(),
  },
}));

/** Nobody should have to type a question twice. What is being written there comes first. */
function keepUntilAnswered({ contentPieceId, question }: Question, ask: () => Promise<boolean>) {
  const place = questionPlace(contentPieceId);
  if (unsavedTexts.read(place) !== undefined) return ask();
  unsavedTexts.keep(place, () => ({ text: question, known: [''] }));
  return unsavedTexts.send(place, ask);
}

/** What was answered to the end, as far as the backend listens. */
function historyOf(turns: readonly ContentChatTurn[]) {
  return turns
    .filter(({ status }) => status === 'done')
    .flatMap(({ answer, question }): ContentChatMessage[] => [
      { role: 'user', content: question },
      { role: 'assistant', content: answer.slice(0, CONTENT_CHAT_MESSAGE_MAX_LENGTH) },
    ])
    .slice(-CONTENT_CHAT_HISTORY_MAX_MESSAGES);
}

/** False: whoever asked still waits for an answer. */
async function receiveAnswer(id: string, request: ContentChatRequest, signal: AbortSignal) {
  let isWhole = false;
  try {
    for await (const chunk of await apiClient.contentChat.ask.query(request, { signal })) {
      changeTurn(id, (turn) => withChunk(turn, chunk));
      isWhole = chunk.type !== 'sources' && chunk.type !== 'text';
    }
    // A connection that closes early ends the stream without an error.
    if (!isWhole) throw new Error('The answer broke off');
    return true;
  } catch (error) {
    if (isWhole) return true; // the next question, or a lost connection, takes nothing from it
    if (signal.aborted) return changeTurn(id, () => ({ status: 'stopped' }));
    const isRateLimited = hasCode(error, 'TOO_MANY_REQUESTS');
    if (!isRateLimited) reportError(error, { operation: 'contentChat.ask' });
    changeTurn(id, () => ({ status: 'error', error: isRateLimited ? 'rate-limited' : 'failed' }));
    return false;
  }
}

function withChunk(turn: ContentChatTurn, chunk: ContentChatChunk): Partial<ContentChatTurn> {
  switch (chunk.type) {
    case 'sources':
      return { sources: Object.fromEntries(chunk.sources.map((source) => [source.label, source])) };
    case 'text':
      return { answer: turn.answer + chunk.delta, status: 'streaming' };
    default:
      return { isNotCovered: chunk.notCovered, status: 'done' };
  }
}

/** Late news of a forgotten conversation change nothing. Answers whether they still concern anybody. */
function changeTurn(id: string, change: (turn: ContentChatTurn) => Partial<ContentChatTurn>) {
  const { turns } = useContentChatStore.getState();
  if (!turns.some((turn) => turn.id === id)) return false;
  useContentChatStore.setState({
    turns: turns.map((turn) => (turn.id === id ? { ...turn, ...change(turn) } : turn)),
  });
  return true;
}

function hasCode(error: unknown, code: string) {
  return error instanceof TRPCClientError && (error as TRPCClientError<AppRouter>).data?.code === code;
}

const NO_TURNS: readonly ContentChatTurn[] = [];

/** None while the conversation is about another content. */
export function useContentChatTurns(contentPieceId: string) {
  return useContentChatStore((state) => (state.contentPieceId === contentPieceId ? state.turns : NO_TURNS));
}

export function useContentChatActions() {
  return useContentChatStore((state) => state.actions);
}

/**
 * For whoever leaves the content; whatever was typed stays.
 * @public
 */
export function resetContentChat() {
  useContentChatStore.getState().actions.reset();
}
onLeaveContent(resetContentChat);
onClearUserData(resetContentChat);
