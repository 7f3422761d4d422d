import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { USER_STORAGE_KEYS } from './userData';

type Window = Awaited<ReturnType<typeof open>>;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  localStorage.clear();
  sessionStorage.clear();
});

/** Another window, in which somebody is signed in. */
async function open(userId = 'lena') {
  vi.advanceTimersByTime(1000); // what others have typed is written
  vi.resetModules();
  const { claimUnsavedText, ...userData } = await import('./userData');
  claimUnsavedText(userId);
  return { ...userData, ...(await import('./unsavedTexts')).unsavedTexts };
}

function type(texts: Window, text: unknown, place = 'a') {
  texts.keep(place, () => text);
  vi.advanceTimersByTime(1000);
}

test.each([
  ['is there again for its writer', 'lena', 'Der Anspruch'],
  ['is not for anybody else', 'jonas', undefined],
])('what was typed before the page crashed %s', async (_, nextPerson, text) => {
  type(await open(), 'Der Anspruch');
  expect((await open(nextPerson)).read('a')).toBe(text);
  expect((await open()).read('a')).toBe(text);
});

test.each([
  ['a new window', () => open()],
  ['the window that stays open', (texts: Window) => texts],
])('in %s, a text is there for as long as it lies in the browser and signing out asks', async (_, look) => {
  const begun = await open();
  type(begun, 'Der Anspruch');
  for (let month = 0; month < 12; month++) {
    vi.setSystemTime(Date.now() + 30 * 24 * 60 * 60 * 1000);
    document.dispatchEvent(new Event('visibilitychange')); // somebody comes back to it
    const texts = await look(begun);
    await vi.advanceTimersByTimeAsync(1);
    // Before anything reads it: most people never open that screen again.
    const isStored = JSON.stringify(localStorage).includes('Der Anspruch');
    const isThere = texts.read('a') !== undefined;
    expect({ isStored, isAsked: texts.isTextKept() }).toEqual({ isStored: isThere, isAsked: isThere });
  }
});

test('texts that an earlier release kept elsewhere are where their screens look', async () => {
  await open();
  const store = (name: string, state: unknown) =>
    localStorage.setItem(`veltrana:${name}`, JSON.stringify({ state, version: 0 }));
  store('chat-drafts', { drafts: { besitz: 'Warum?', eigentum: '' } });
  store('solution-drafts', { drafts: { fall: '<p>eine Stunde</p>' } });
  store('unsent-to-dos', { toDos: [{ id: '1', title: 'Ordner kaufen' }] });

  const texts = await open();
  const { questionPlace } = await import('@/stores/contentChat.store');
  const { unsentToDos } = await import('@/stores/unsentToDos.store');
  expect(texts.read(questionPlace('besitz'))).toMatchObject({ text: 'Warum?' });
  expect(texts.read('solution:fall')).toMatchObject({ text: '<p>eine Stunde</p>' });
  expect(unsentToDos.read()).toEqual([{ id: '1', title: 'Ordner kaufen' }]);
});

test('what an earlier release kept apart from its goal, set or text is there with it, once', async () => {
  const old: Record<string, unknown> = {
    lernziel: { name: 'Examen' },
    'lernziel-inhalte': { text: { step: 2 }, known: [] },
    'set:in:1:choices': { chosen: {} },
    'card-source:all': { content: 'Besitz ist …' },
    'generated-cards:all': { generatedCards: [] },
    'card:neu': { flashcard: { tempId: 'neu' } },
    'card:artikel': { flashcard: { tempId: 'neu' } },
  };
  for (const [place, text] of Object.entries(old)) type(await open(), text, place);

  const texts = await open();
  const places = [
    'lernziel',
    'set:in:1',
    'generation:all/text',
    'generation:all/cards',
    'generation:all/cards/neu',
    'card:artikel',
  ];
  expect(places.map((place) => texts.read(place))).toEqual([
    { name: 'Examen', step: 2 },
    { choices: { chosen: {} } },
    { content: 'Besitz ist …' },
    { generatedCards: [] },
    old['card:neu'],
    old['card:artikel'],
  ]);
  places.forEach((place) => texts.drop(place));
  await vi.advanceTimersByTimeAsync(1);
  expect((await open()).isTextKept()).toBe(false);
});

test('whoever goes on in a window of an earlier release loses nothing to a new one, and gives it all up at once', async () => {
  const old = await open();
  type(old, { text: { step: 2 } }, 'lernziel-inhalte');
  for (const name of ['Examen', 'Examen 2027']) {
    type(old, { name }, 'lernziel');
    expect((await open()).read('lernziel')).toEqual({ name, step: 2 });
  }
  (await open()).drop('lernziel');
  await vi.advanceTimersByTimeAsync(1);
  expect((await open()).isTextKept()).toBe(false);
});

test('what was typed last is written when the page goes', async () => {
  (await open()).keep('a', () => 'Der Anspruch');
  window.dispatchEvent(new Event('pagehide'));
  vi.clearAllTimers();
  expect((await open()).read('a')).toBe('Der Anspruch');
});

test('what was typed about a record goes with it, in whatever window, and with no other', async () => {
  const windows = [await open(), await open()];
  const places = ['note:1', 'note:11', 'reply:1', 'set:1:choices'];
  for (const [count, texts] of windows.entries())
    for (const place of places) texts.keep(place, () => `Der Anspruch ${count}`);
  vi.advanceTimersByTime(1000);
  windows[0]!.dropAbout(['1', '2']);
  await vi.advanceTimersByTimeAsync(1);
  for (const texts of [windows[0]!, await open()])
    expect(places.filter((place) => texts.read(place) !== undefined)).toEqual(['note:11']);
});

test('a sign-out by choice takes the texts of all windows, and a cut one is nothing', async () => {
  const [one, other] = [await open(), await open()];
  type(one, 'hier');
  type(other, 'dort');
  one.forgetUnsavedText();
  expect(Object.keys(localStorage)).toEqual([]);

  localStorage.setItem(`${USER_STORAGE_KEYS.unsavedTexts}:a#1`, '{"writer":"lena","tex');
  expect((await open()).read('a')).toBeUndefined();
});

test('whoever signs out late leaves alone what the next person has written meanwhile', async () => {
  const lena = await open();
  type(lena, 'von Lena');
  type(await open('jonas'), 'von Jonas');
  lena.forgetUnsavedText();
  expect((await open('jonas')).read('a')).toBe('von Jonas');
});

test('two windows with a text each keep both, and a reload finds its own', async () => {
  const [other, reloaded] = [await open(), await open()];
  type(reloaded, 'hier');
  type(other, 'dort');
  window.dispatchEvent(new Event('pagehide'));
  const afterReload = await open();
  type(afterReload, afterReload.read<string>('a')!); // by a screen that merely shows it, which makes it no newer
  expect([afterReload.read('a'), (await open()).read('a')]).toEqual(['hier', 'dort']);

  other.drop('a');
  expect((await open()).read('a')).toBe('hier');
});

test('whoever goes on with the text of another window settles it, but not what is newer there', async () => {
  const one = await open();
  type(one, 'Der Anspruch');
  const other = await open();
  expect(other.read('a')).toBe('Der Anspruch');
  type(other, 'Der Anspruch besteht');
  other.drop('a');
  expect(other.read('a')).toBeUndefined();
  expect((await open()).read('a')).toBeUndefined();

  type(one, 'Noch einer');
  const third = await open();
  expect(third.read('a')).toBe('Noch einer');
  type(one, 'Noch einer, länger');
  third.drop('a');
  expect((await open()).read('a')).toBe('Noch einer, länger');
});

test('once a text is sent, that of another window comes in only when it was left behind later', async () => {
  const held = new Set<string>();
  const locks = {
    request: async (name: string) => void held.add(name),
    query: async () => ({ held: [...held].map((name) => ({ name })) }),
  };
  vi.stubGlobal('navigator', { locks });
  const [one, other] = [await open(), await open()];
  const lookAgain = async () => {
    document.dispatchEvent(new Event('visibilitychange'));
    await vi.advanceTimersByTimeAsync(1);
  };
  type(other, 'dort');
  type(one, 'hier');
  await one.send('a', async () => {});
  expect(one.read('a')).toBeUndefined();
  type(other, 'dort, später');
  await lookAgain();
  expect(one.read('a')).toBeUndefined();
  held.clear();
  await lookAgain();
  expect(one.read('a')).toBe('dort, später');
  vi.unstubAllGlobals();
});

test('what is on its way is out of sight until it failed, and what was typed meanwhile stays', async () => {
  const texts = await open();
  texts.keep('a', () => 'eins');
  let answer = (_isSaved: boolean) => {};
  const send = () => texts.send('a', () => new Promise<boolean>((resolve) => (answer = resolve)));

  const failing = send();
  expect(texts.read('a')).toBeUndefined();
  answer(false);
  await failing;
  expect(texts.read('a')).toBe('eins');

  const saving = send();
  texts.keep('a', () => 'zwei');
  answer(true);
  await saving;
  expect(texts.read('a')).toBe('zwei');

  const last = send();
  answer(true);
  await last;
  expect(texts.read('a')).toBeUndefined();
});

test('all parts of a thing lie in one record, and go with what is above them', async () => {
  const places = ['goal', 'goal/list', 'goal/list/1', 'goal/note'];
  const begun = await open();
  for (const place of places) begun.keep(place, () => place);
  const texts = await open();
  const whatIsThere = () => places.filter((place) => texts.read(place) !== undefined);
  expect([Object.keys(localStorage).filter((key) => key.includes('goal')).length, whatIsThere()]).toEqual([
    1,
    places,
  ]);

  texts.keep('goal', () => 'Examen');
  expect(texts.read('goal/note')).toBe('goal/note');
  const saving = texts.send('goal/note', async () => {});
  texts.drop('goal/list');
  expect(whatIsThere()).toEqual(['goal']);
  await saving;
  expect(whatIsThere()).toEqual(['goal']);

  texts.keep('goal/note', () => 'Notiz');
  texts.drop('goal');
  await vi.advanceTimersByTimeAsync(1);
  expect([whatIsThere(), texts.isTextKept()]).toEqual([[], false]);
});

test('a thing of parts alone goes with the last one', async () => {
  const texts = await open();
  for (const place of ['cards/text', 'cards/list']) texts.keep(place, () => place);
  vi.advanceTimersByTime(1000);
  const isKept = ['cards/text', 'cards/list'].map((place) => {
    texts.drop(place);
    return texts.isTextKept();
  });
  expect(isKept).toEqual([true, false]);
});

test('a text is found by the page on which it was typed, also in a later visit that throws a part of it away', async () => {
  document.title = 'Neues Lernziel';
  const begun = await open();
  for (const place of ['goal', 'goal/note']) begun.keep(place, () => place);
  const texts = await open();
  document.title = 'Dashboard';
  type(texts, texts.read('goal'), 'goal'); // merely shown there
  texts.drop('goal/note');
  await vi.advanceTimersByTimeAsync(1);
  expect([...texts.findPagesOfTexts()]).toEqual(['Neues Lernziel']);
});
