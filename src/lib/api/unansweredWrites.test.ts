import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => localStorage.clear());

async function loadPage() {
  vi.resetModules();
  return (await import('./unansweredWrites')).unansweredWrites;
}

const answerTo = (questionId: string, text: string) => ({
  procedure: 'forum.postAnswer',
  input: JSON.stringify({ json: { questionId, text } }),
});

test('what got no answer is known by its id on the next page, until it is answered', async () => {
  const [lost, other] = [answerTo('kauf', 'Danke'), answerTo('kauf', 'Bitte')];
  (await loadPage()).begin(lost, 'first');
  const page = await loadPage();
  expect([page.find(lost), page.find(other)]).toEqual(['first', undefined]);

  page.settle(lost);
  expect((await loadPage()).find(lost)).toBeUndefined();
});

test.each([
  ['the same again after another text there', answerTo('kauf', 'Bitte'), false],
  ['the same again after it was deleted', { procedure: 'forum.deleteAnswer', input: '{}' }, false],
  ['a text that still stands there after one in another place', answerTo('miete', 'Bitte'), true],
])('%s', async (_case, meanwhile, isSameAct) => {
  const lost = answerTo('kauf', 'Danke');
  const page = await loadPage();
  page.begin(lost, 'lost');
  page.begin(meanwhile, 'other');
  page.settle(meanwhile);
  expect(page.find(lost)).toBe(isSameAct ? 'lost' : undefined);
});

test('another window may write in the same area meanwhile', async () => {
  const [train, library] = [await loadPage(), await loadPage()];
  const [lost, other] = [answerTo('kauf', 'Danke'), answerTo('kauf', 'Bitte')];
  train.begin(lost, 'lost');
  library.begin(other, 'other');
  library.settle(other);
  expect((await loadPage()).find(lost)).toBe('lost');
});
