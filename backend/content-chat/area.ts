import { setTimeout as wait } from 'node:timers/promises';

import { type ContentChatChunk, contentChatRequestSchema } from '@veltrana/shared/content-chat/contentChat';

import { hoursAgo } from '../ago';
import type { Area } from '../area';
import { refusal } from '../clientErrors';
import { type Database, insert, readValue } from '../database';
import { takeAiFailure, takeChatAnswerFate } from '../switches/switches';
import { router, userProcedure } from '../trpc';
import { type ChatAnswer, composeAnswer } from './composeAnswer';
import { readPassages } from './passages';

const QUESTIONS_PER_HOUR = 30;
const SLOW_ANSWER_MS = 30_000;

/** Answers questions about a content, from its text alone. */
export const contentChat = {
  tables: [
    `create table contentChatQuestion (
      userId text not null references user (id) on delete cascade,
      askedAt text not null
    )`,
    'create index contentChatQuestionByUser on contentChatQuestion (userId, askedAt)',
  ],
  procedures: router({
    ask: userProcedure.input(contentChatRequestSchema).query(({ ctx, input, signal }) => {
      const passages = readPassages(input.contentPieceId, input.contentPieceType);
      if (!passages) throw refusal('not-found');
      const fate = takeChatAnswerFate(ctx.switches);
      if (fate === 'refused') throw refusal('too-many-requests');
      countQuestion(ctx.db, ctx.user.id);

      const before = input.history.findLast(({ role }) => role === 'user')?.content;
      return say(composeAnswer(passages, input.question, before), {
        end: takeAiFailure(ctx.switches) ? 'failure' : fate === 'cut-off' ? 'silence' : 'final',
        takesMs: fate === 'slow' ? SLOW_ANSWER_MS : ctx.switches.aiAnswerMs,
        signal,
      });
    }),
  }),
} satisfies Area;

function countQuestion(db: Database, userId: string) {
  db.prepare('delete from contentChatQuestion where askedAt < ?').run(hoursAgo(1).toISOString());
  const asked = readValue<number>(db, 'select count(*) from contentChatQuestion where userId = ?', userId);
  if (asked! >= QUESTIONS_PER_HOUR) throw refusal('too-many-requests');
  insert(db, 'into contentChatQuestion', { userId, askedAt: new Date().toISOString() });
}

type Saying = {
  /** An answer that doesn't come to its final piece ends halfway. */
  end: 'final' | 'failure' | 'silence';
  takesMs: number;
  signal?: AbortSignal;
};

/** Word by word, after a moment to think. */
async function* say({ notCovered, sources, text }: ChatAnswer, { end, signal, takesMs }: Saying) {
  const words = text.split(/(?<=\s)/);
  const saidWords = end === 'final' ? words : words.slice(0, words.length / 2);
  const thinkingMs = takesMs / 4;
  const pause = (ms: number) => (ms > 0 ? wait(ms, undefined, { signal }) : undefined);

  try {
    await pause(thinkingMs);
    yield { type: 'sources', sources } satisfies ContentChatChunk;
    for (const word of saidWords) {
      yield { type: 'text', delta: word } satisfies ContentChatChunk;
      await pause((takesMs - thinkingMs) / words.length);
    }
  } catch (error) {
    if (signal?.aborted) return; // nobody listens any more
    throw error;
  }
  if (end === 'failure') throw new Error('The AI failed, as a developer wished');
  if (end === 'final') yield { type: 'done', notCovered } satisfies ContentChatChunk;
}
