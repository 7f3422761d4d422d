import { createTRPCClient, httpBatchStreamLink } from '@trpc/client';
import type { ContentChatChunk } from '@veltrana/shared/content-chat/contentChat';
import superjson from 'superjson';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { contentId } from '../caisy/contentId';
import type { AppRouter } from '../router';
import { LENA } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';

let backend: TestBackend;
let lena: Browser;

beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  backend.switches.aiAnswerMs = 0;
  lena = await signIn(backend, LENA);
});
afterAll(() => backend.stop());

const article = { contentPieceId: contentId('article', 'ruecktritt'), contentPieceType: 'article' } as const;
const lawCase = { contentPieceId: contentId('case', 'wintergarten'), contentPieceType: 'case' } as const;

async function ask(question: string, content: typeof article | typeof lawCase = article) {
  const client = createTRPCClient<AppRouter>({
    links: [
      httpBatchStreamLink({
        url: `${backend.addresses.backendUrl}/api/trpc`,
        transformer: superjson,
        methodOverride: 'POST',
        fetch: (url, init) => lena.request(url as string, init as RequestInit),
      }),
    ],
  });
  const chunks: ContentChatChunk[] = [];
  for await (const chunk of await client.contentChat.ask.query({ ...content, history: [], question })) {
    chunks.push(chunk);
  }
  return {
    text: chunks.map((chunk) => (chunk.type === 'text' ? chunk.delta : '')).join(''),
    sources: chunks.flatMap((chunk) => (chunk.type === 'sources' ? chunk.sources : [])),
    end: chunks.at(-1),
  };
}

test.each([
  ['Fass den Artikel kurz zusammen', article, /Mit dem Rücktritt löst sich eine Partei/],
  ['Gib mir ein Beispiel', article, /Gebrauchtwagen/],
  ['Erklär mir den wichtigsten Begriff', article, /Willenserklärung/],
  ['Wann ist die Fristsetzung entbehrlich?', article, /Frist/],
  ['Worum geht es in dem Fall?', lawCase, /Wintergarten/],
  ['Welche Anspruchsgrundlagen werden geprüft?', lawCase, /§ 634/],
])('"%s" is answered from the text, with the passages it relies on', async (question, content, words) => {
  const { end, sources, text } = await ask(question, content);
  expect(text).toMatch(words);
  expect(end).toEqual({ type: 'done', notCovered: false });
  const cited = [...text.matchAll(/\[([A-Z]\d+)\]/g)].map(([, label]) => label);
  expect(new Set(cited)).toEqual(new Set(sources.map(({ label }) => label)));
  expect(sources.every(({ blockId, excerpt }) => blockId && excerpt)).toBe(true);
});

test('what the text does not speak of is not covered', async () => {
  expect((await ask('Wie backe ich Zimtschnecken?')).end).toEqual({ type: 'done', notCovered: true });
});

test('a developer can cut the next answer off, and have too many questions asked', async () => {
  backend.switches.nextChatAnswer = 'cut-off';
  expect((await ask('Gib mir ein Beispiel')).end).toMatchObject({ type: 'text' });
  backend.switches.nextChatAnswer = 'refused';
  await expect(ask('Gib mir ein Beispiel')).rejects.toMatchObject({ data: { code: 'TOO_MANY_REQUESTS' } });
  expect((await ask('Gib mir ein Beispiel')).end).toMatchObject({ type: 'done' });
});
