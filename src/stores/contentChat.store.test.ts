import type { ContentChatChunk } from '@veltrana/shared/content-chat/contentChat';
import { afterEach, expect, test, vi } from 'vitest';

import { stubBackend } from '@/lib/api/stubBackend.testing';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { forgetUnsavedText } from '@/lib/userData';

import { resetContentDetailState } from './caseDetail.store';
import { questionPlace, useContentChatStore } from './contentChat.store';

const ARTICLE = '8f0ac1f4-6d6c-4a35-8f38-0f6a4c1d2b3e';
const OTHER = '0d9a3f7e-2b1c-4c5d-9e8f-7a6b5c4d3e2f';
const done: ContentChatChunk = { type: 'done', notCovered: false };
const text = (delta: string): ContentChatChunk => ({ type: 'text', delta });

const answers: Record<string, unknown> = {};
const called = stubBackend(answers);
const { actions } = useContentChatStore.getState();
const lastTurn = () => useContentChatStore.getState().turns.at(-1);
const waitingQuestion = () => unsavedTexts.read<{ text: string }>(questionPlace(ARTICLE))?.text;

afterEach(() => {
  useContentChatStore.reset();
  forgetUnsavedText();
  called.mockClear();
});

/** Asks, and lets the answer arrive in these pieces. */
async function ask(question: string, chunks: Iterable<ContentChatChunk>, contentPieceId = ARTICLE) {
  answers['contentChat.ask'] = streamOf(chunks);
  actions.ask({ contentPieceId, contentPieceType: 'article', question });
  await vi.waitFor(() => expect(['done', 'error', 'stopped']).toContain(lastTurn()?.status));
}

async function* streamOf(chunks: Iterable<ContentChatChunk>, gate?: Promise<void>) {
  for (const chunk of chunks) yield chunk;
  await gate;
  if (gate) yield done;
}

test('the backend hears the last three answers that came to their end', async () => {
  for (const question of ['Eins', 'Zwei', 'Drei', 'Vier']) {
    await ask(question, [text(question === 'Vier' ? 'x'.repeat(7000) : `Antwort ${question}`), done]);
  }
  await ask('Abgerissen', [text('Halb')]);
  await ask('Fünf', [done]);

  const { history } = called.mock.lastCall![1] as { history: { content: string }[] };
  expect(history.map(({ content }) => content)).toEqual([
    'Zwei',
    'Antwort Zwei',
    'Drei',
    'Antwort Drei',
    'Vier',
    'x'.repeat(6000),
  ]);
});

test('an answer that breaks off keeps its text, and the question goes back to whoever asked', async () => {
  await ask('Warum?', [text('Weil')]);
  expect(lastTurn()).toMatchObject({ status: 'error', error: 'failed', answer: 'Weil' });
  expect(waitingQuestion()).toBe('Warum?');
});

test('an answer that is whole stays so when the connection breaks after it', async () => {
  function* breakAfterAnswer() {
    yield text('Weil');
    yield done;
    throw new Error('Connection lost');
  }
  await ask('Warum?', breakAfterAnswer());
  await ask('Und dann?', [done]);
  expect(useContentChatStore.getState().turns[0]).toMatchObject({ status: 'done', answer: 'Weil' });
});

test('another content begins a new conversation', async () => {
  await ask('Eins', [text('Antwort'), done]);
  await ask('Zwei', [done], OTHER);
  expect(called.mock.lastCall![1]).toMatchObject({ contentPieceId: OTHER, history: [] });
  expect(useContentChatStore.getState()).toMatchObject({
    contentPieceId: OTHER,
    turns: [{ question: 'Zwei' }],
  });
});

test('what comes after the conversation was left changes nothing', async () => {
  let goOn = () => {};
  const gate = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  answers['contentChat.ask'] = streamOf([text('Anfang')], gate);
  actions.ask({ contentPieceId: ARTICLE, contentPieceType: 'article', question: 'Eins' });
  await vi.waitFor(() => expect(lastTurn()?.status).toBe('streaming'));
  actions.reset();
  goOn();
  await ask('Zwei', [text('Neu'), done]);
  expect(useContentChatStore.getState().turns).toMatchObject([{ question: 'Zwei', answer: 'Neu' }]);
});

test('whoever leaves the content before the answer is there finds the question again', async () => {
  let abort = (_reason: Error) => {};
  answers['contentChat.ask'] = streamOf([text('Anfang')], new Promise((_, reject) => (abort = reject)));
  actions.ask({ contentPieceId: ARTICLE, contentPieceType: 'article', question: 'Warum?' });
  await vi.waitFor(() => expect(lastTurn()?.status).toBe('streaming'));
  resetContentDetailState();
  abort(new DOMException('Aborted', 'AbortError'));
  expect(useContentChatStore.getState().turns).toEqual([]);
  await vi.waitFor(() => expect(waitingQuestion()).toBe('Warum?'));
});
