/*
 * Asks the search over HTTP as a page would, against one backend filled with samples that all the
 * tests share. Lena stays signed in throughout, and what one test writes is still there for the
 * next, so each test that writes uses words of its own. `ask` fetches a token, posts the queries
 * and hands back the JSON, whether it holds hits or a refusal.
 */
import { sampleQuestion } from '@veltrana/shared/forum/sampleQuestion.testing';
import { afterAll, beforeAll, expect, test } from 'vitest';

import { JONAS, LENA } from '../story';
import { type Browser, signIn, startTestBackend, type TestBackend } from '../testing';

let backend: TestBackend;
let lena: Browser;

beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
  lena = await signIn(backend, LENA);
});
afterAll(() => backend.stop());

type Hit = { id: string; title?: string; content?: string; _formatted?: Hit };
/**
 * Three shapes in one: a federated search fills `hits`, a plain one `results`, a refusal `code`
 * and `message`. The type doesn't tell them apart, so a test has to read the part that fits what
 * it asked.
 */
type Answer = {
  hits: Hit[];
  results: { hits: Hit[]; estimatedTotalHits: number; facetDistribution?: object }[];
  code?: string;
  message?: string;
};

/**
 * Without a token of its own a call fetches a new one, so it still works after older tokens have
 * expired. The HTTP status isn't looked at: a refusal comes back like any answer.
 */
async function ask(browser: Browser, body: object, token?: string): Promise<Answer> {
  const authorization = `Bearer ${token ?? (await browser.api.search.getTenantToken.query())}`;
  const headers = { authorization, 'content-type': 'application/json' };
  const response = await browser.request('/search/multi-search', {
    method: 'POST',
    headers,
    body: JSON.stringify(body),
  });
  return (await response.json()) as Answer;
}

/**
 * With `federation` the hits of the five indexes come as one ranked list, which is why the test
 * below can take `hits[0]` as the best of all.
 */
const everywhere = (q: string) => ({
  federation: {},
  queries: ['articles', 'cases', 'definitions', 'flashcards', 'forum-questions'].map((indexUid) => ({
    indexUid,
    q,
  })),
});

// The slip swaps two letters, which counts as two edits, just what a word of six letters or more
// is allowed. For "Raub Xylophon" both words together find nothing, with or without slips, so the
// search goes on with "raub" alone. "besitz" meets the whole title "=besitz" exactly, but longer
// titles only by their beginning, which weighs less.
test.each([
  ['the beginning of a word', 'verhältnism', 'Verhältnismäßigkeit'],
  ['an umlaut in two letters', 'Verhaeltnismaessigkeit', 'Verhältnismäßigkeit'],
  ['a slip of the finger', 'Anfehctung', 'Anfechtung'],
  ['a title before titles that begin with it', 'besitz', 'Besitz'],
  ['a statute', '§ 433', 'Trierer Weinversteigerung'],
  ['a statute by its law', '433 BGB', 'Trierer Weinversteigerung'],
  ['what is there, when the last word is not', 'Raub Xylophon', 'Raub'],
])('finds %s', async (_what, query, title) => {
  const { hits } = await ask(lena, everywhere(query));
  expect(hits[0]?.title).toBe(title);
});

const card = {
  contentPieceId: null,
  contentPieceType: null,
  createdBy: { type: 'user' },
  creationLocation: { type: 'flashcards' },
} as const;

test('finds what somebody wrote a moment ago, for nobody else, whatever the filter', async () => {
  const jonas = await signIn(backend, JONAS);
  const search = {
    queries: [
      {
        indexUid: 'flashcards',
        q: 'Eichhörnchen',
        attributesToHighlight: ['content'],
        highlightPreTag: '[',
        highlightPostTag: ']',
      },
    ],
  };
  // Asked before the card exists, so the same words are asked again after the write: an empty
  // result kept from here would make the next expectation fail.
  expect((await ask(lena, search)).results[0]!.hits).toEqual([]);

  const { id } = await lena.api.flashcards.upsert.mutate({
    ...card,
    setIds: [],
    content: {
      type: 'standard',
      question: '<p>Wem gehört das Eichhörnchen?</p>',
      answer: '<p>Niemandem</p>',
    },
  });
  // The paragraphs' tags are gone, question and answer are joined by a space, and the question
  // mark stays outside the highlight, which encloses letters and digits only.
  const found = { id, _formatted: { content: 'Wem gehört das [Eichhörnchen]? Niemandem' } };
  expect((await ask(lena, search)).results[0]!.hits).toMatchObject([found]);

  // Conditions in an inner array are alternatives, so this filter asks for the card by its id or
  // for anything without one. Jonas gets nothing even so, as a filter only narrows what his own
  // index holds.
  const byId = { queries: [{ indexUid: 'flashcards', filter: [[`id = '${id}'`, `id NOT EXISTS`]] }] };
  expect((await ask(lena, byId)).results[0]!.hits).toHaveLength(1);
  expect((await ask(jonas, byId)).results[0]!.hits).toEqual([]);
});

test("finds each word of a question's list", async () => {
  await lena.api.forum.postQuestion.mutate({
    ...sampleQuestion,
    audience: 'university',
    text: '<ul><li><p>Zebrastreifen</p></li><li><p>Kreisverkehr&nbsp;innerorts</p></li></ul>',
  });
  // The second and third word are found only if the list items and the `&nbsp;` leave a gap in the
  // text: words are matched from their beginning, so "ZebrastreifenKreisverkehr" would hide
  // "Kreisverkehr".
  for (const q of ['Zebrastreifen', 'Kreisverkehr', 'innerorts']) {
    const { results } = await ask(lena, { queries: [{ indexUid: 'forum-questions', q }] });
    expect(results[0]!.hits).toMatchObject([{ text: 'Zebrastreifen Kreisverkehr innerorts' }]);
  }
});

test('finds a text with gaps once, as long as one of its cards is there', async () => {
  const clozeDeletion =
    '<p>Ein <span data-cloze-id="1">Murmeltier</span> ist eine <span data-cloze-id="2">Sache</span>.</p>';
  const { id } = await lena.api.flashcards.upsert.mutate({
    ...card,
    setIds: [],
    content: { type: 'clozeDeletion', clozeDeletion },
  });
  const find = async () => {
    const { results } = await ask(lena, { queries: [{ indexUid: 'flashcards', q: 'Murmeltier' }] });
    return results[0]!.hits;
  };
  expect(await find()).toMatchObject([{ content: 'Ein Murmeltier ist eine Sache.' }]);

  const remove = (ids: string[]) => lena.api.flashcards.delete.mutate({ allSelected: false, ids });
  await remove([id]);
  // The text has to outlive its first card and still come only once. The id is read from this new
  // hit because the first one is already deleted.
  const [rest, ...others] = await find();
  expect(others).toEqual([]);
  await remove([rest!.id]);
  expect(await find()).toEqual([]);
});

test('counts the categories among the hits', async () => {
  // A limit of 0 leaves out the hits but not the counts.
  const { results } = await ask(lena, {
    queries: [{ indexUid: 'cases', facets: ['mainCategory.id'], limit: 0 }],
  });
  const [{ estimatedTotalHits, facetDistribution, hits }] = results as [Answer['results'][number]];
  const counts = Object.values(
    (facetDistribution as Record<string, Record<string, number>>)['mainCategory.id']!,
  );
  expect(hits).toEqual([]);
  // More than one category makes the sum below worth checking, and keeps `reduce`, which has no
  // starting value, from throwing on an empty list.
  expect(counts.length).toBeGreaterThan(1);
  expect(counts.reduce((sum, count) => sum + count)).toBe(estimatedTotalHits);
});

test.each([
  ['an unknown index', { indexUid: 'laws' }, 'index_not_found', 'Index `laws` not found.'],
  [
    'an attribute that no filter reaches',
    { indexUid: 'cases', filter: 'title = Raub' },
    'invalid_search_filter',
    'Attribute `title` is not filterable.',
  ],
])('refuses %s by naming the query', async (_what, query, code, message) => {
  // A valid query goes first, so the refused one stands at position 1 and the message has to name
  // it rather than the first.
  const answer = await ask(lena, { queries: [{ indexUid: 'articles' }, query] });
  expect(answer).toMatchObject({
    code,
    message: expect.stringContaining(`Inside \`.queries[1]\`: ${message}`),
  });
});

test('refuses tokens that are expired, changed or of somebody else', async () => {
  // No queries at all: an empty `results` then shows that the token was accepted, whatever the
  // samples hold.
  const search = { queries: [] };
  const token = await lena.api.search.getTenantToken.query();
  expect(await ask(lena, search, token)).toEqual({ results: [] });

  // The signature covers user and expiry together, so it no longer fits once another user stands
  // before it.
  const [, expiry, signature] = token.split('.');
  const refusal = { code: 'invalid_api_key' };
  expect(await ask(lena, search, `somebody-else.${expiry}.${signature}`)).toMatchObject(refusal);

  const form = new URLSearchParams({ disturbance: 'expire' });
  await lena.request('/search-service', { method: 'POST', body: form });
  expect(await ask(lena, search, token)).toMatchObject(refusal);
  expect(await ask(lena, search)).toEqual({ results: [] });
});
