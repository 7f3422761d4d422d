import { afterEach, expect, test, vi } from 'vitest';

afterEach(() => localStorage.clear());

async function loadPage() {
  vi.resetModules();
  return (await import('./unansweredWrites')).unansweredWrites;
}

test('what got no answer is known by its id on the next page, until it is answered', async () => {
  (await loadPage()).begin('forum', 'Frage', 'first');
  const page = await loadPage();
  expect([page.find('Frage'), page.find('Andere Frage')]).toEqual(['first', undefined]);

  page.settle('forum', 'Frage');
  expect((await loadPage()).find('Frage')).toBeUndefined();
});

test('another window may write in the same area meanwhile', async () => {
  const [train, library] = [await loadPage(), await loadPage()];
  train.begin('forum', 'Danke', 'lost');
  library.begin('forum', 'Bitte', 'other');
  library.settle('forum', 'Bitte');
  expect((await loadPage()).find('Danke')).toBe('lost');
});
