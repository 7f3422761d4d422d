/*
 * Drives `useUnsavedText` against the real store in `localStorage`. Most steps type, save or pass
 * in a newer saved text, then compare what the hook shows with what a further `open()` finds,
 * which stands for a later visit to the same place. Another window is played by a record written
 * straight into the storage. Saves that have to overlap with typing hang on a promise that the
 * test resolves itself. The cleanup after each test keeps texts from reaching the next one.
 */
import { act, cleanup, renderHook } from '@testing-library/react';
import { TRPCClientError } from '@trpc/client';
import { afterEach, expect, test } from 'vitest';

import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { claimUnsavedText, forgetUnsavedText } from '@/lib/userData';
import { writeInOtherWindow } from '@/lib/writeInOtherWindow.testing';

import { useUnsavedText } from './useUnsavedText';

// Unmounts first, so that no hook still follows the store when it is emptied.
afterEach(() => {
  cleanup();
  forgetUnsavedText();
});

const keptTexts = () => Object.keys(localStorage).filter((key) => key.includes(':note#'));
/**
 * The prop is the saved text, so `rerender` plays a record that has come in anew.
 */
const open = (saved = '') =>
  renderHook((text: string) => useUnsavedText('note', text), { initialProps: saved });

test('typed text is there again until it is saved, and a failure takes nothing', async () => {
  const first = open('alt');
  act(() => first.result.current.write('neu'));
  // Answering false counts as a failure just as a rejection does: the base stays 'alt' and 'neu'
  // stays kept.
  await act(async () => expect(await first.result.current.save(async () => false)).toBe(false));
  first.unmount();
  expect(hasUnsavedChanges()).toBe(false);

  const { rerender, result } = open('alt');
  expect([result.current.text, result.current.isUnsaved, hasUnsavedChanges()]).toEqual(['neu', true, true]);
  await act(async () => expect(await result.current.save(async () => {})).toBe(true));
  // The record follows later.
  expect([result.current.text, hasUnsavedChanges()]).toEqual(['neu', false]);
  // The record now says what already shows, so `arrival` stays 0 and an editor keyed by it is not
  // built anew.
  rerender('neu');
  expect([open('neu').result.current.isUnsaved, result.current.arrival]).toEqual([false, 0]);
});

test('what is saved elsewhere comes in where nothing was typed', () => {
  const { rerender, result } = open('alt');
  rerender('von drüben');
  expect([result.current.text, result.current.arrival]).toEqual(['von drüben', 1]);
  act(() => result.current.write('hier'));
  rerender('noch einmal');
  expect([result.current.text, result.current.arrival, result.current.isUnsaved]).toEqual(['hier', 1, true]);
  // Both answer from the `known` kept with the typed text, which began at 'von drüben'. The saved
  // text that came in later was not what somebody went on from.
  for (const { current } of [result, open('noch neuer').result]) {
    expect(['von drüben', 'noch neuer'].map(current.isKnown)).toEqual([true, false]);
  }
  // The record has caught up with what was typed, which settles the kept text. The next visit
  // therefore shows its own saved one.
  rerender('hier');
  expect([result.current.isUnsaved, open('neuer').result.current.text]).toEqual([false, 'neuer']);
});

test('a text that is saved again before the first answer stays as it was typed last', async () => {
  const { result } = open();
  const answers: (() => void)[] = [];
  const save = () => void result.current.save(() => new Promise<void>((resolve) => answers.push(resolve)));
  for (const text of ['eins', 'eins, zwei']) {
    act(() => result.current.write(text));
    act(save);
  }
  // The first answer is for 'eins': that becomes the base, and 'eins, zwei' stays on top as typed.
  // The second makes 'eins, zwei' the base, and nothing typed is left.
  for (const answer of answers) {
    await act(async () => answer());
    expect(result.current.text).toBe('eins, zwei');
  }
  expect([hasUnsavedChanges(), unsavedTexts.read('note')]).toEqual([false, undefined]);
});

test('a composer is empty after posting, but for what was typed meanwhile', async () => {
  const { result } = open();
  act(() => result.current.write('eins'));
  let arrive = () => {};
  let saving: Promise<boolean>;
  // The braces of `void` keep `act` from waiting for a promise that is still open; `saving` is
  // awaited once the answer is there.
  act(() => void (saving = result.current.save(() => new Promise<void>((resolve) => (arrive = resolve)))));
  expect(open().result.current.text).toBe(''); // nobody posts it twice
  act(() => result.current.write('eins, zwei'));
  await act(async () => {
    arrive();
    await saving;
  });
  expect([result.current.text, result.current.isKnown('eins')]).toEqual(['eins, zwei', true]);
  expect(open().result.current.isKnown('eins')).toBe(true);
  // Goes back to the saved prop, here '', and not to 'eins', although that has arrived. This is
  // what empties a composer after posting.
  act(() => result.current.drop());
  expect([result.current.text, result.current.isUnsaved, open().result.current.text]).toEqual([
    '',
    false,
    '',
  ]);
});

test.each([
  [true, 'neu'],
  [false, 'alt'],
])(
  'a field that is emptied while its text is saved hides it from no later visit (arrived: %s)',
  async (arrives, saved) => {
    const { result } = renderHook(() => useUnsavedText('note', 'alt', { isNothing: (text) => text === '' }));
    act(() => result.current.write('neu'));
    let answer = (_arrived: boolean) => {};
    let saving: Promise<boolean>;
    act(
      () => void (saving = result.current.save(() => new Promise<boolean>((resolve) => (answer = resolve)))),
    );
    // While a save runs, an empty text changes the screen but not the store, where it would take
    // the place of 'neu'.
    act(() => result.current.write(''));
    await act(async () => {
      answer(arrives);
      await saving;
    });
    expect([result.current.text, hasUnsavedChanges()]).toEqual(['', false]);
    // If it arrived, 'neu' is the saved text itself. If not, the saved one is still 'alt', and
    // 'neu' comes from the store.
    expect(open(saved).result.current.text).toBe('neu');
  },
);

test('what has come in since is sent again as it shows, whatever was typed before', async () => {
  const { rerender, result } = open();
  act(() => result.current.write('eins '));
  await act(() => result.current.save(async () => {}));
  rerender('eins');
  // Sends 'eins'. Had the first save not forgotten 'eins ' as typed last, it would pass for
  // something written meanwhile and come back.
  await act(() => result.current.save(async () => {}));
  expect([result.current.text, result.current.isUnsaved]).toEqual(['eins', false]);
});

test('each place has its own text, also while the one before is being saved', async () => {
  const { rerender, result } = renderHook((id: string) => useUnsavedText(id, `${id} alt`), {
    initialProps: 'Fall',
  });
  act(() => result.current.write('Fall neu'));
  let arrive = () => {};
  let saving: Promise<boolean>;
  act(() => void (saving = result.current.save(() => new Promise<void>((resolve) => (arrive = resolve)))));
  rerender('Urteil');
  // The answer belongs to 'Fall' while the state has moved on to 'Urteil', so it must not change
  // the base there.
  await act(async () => {
    arrive();
    await saving;
  });
  expect(result.current.text).toBe('Urteil alt');
  await act(() => result.current.save(async () => {}));
  expect(result.current.text).toBe('Urteil alt');
});

test('over a bad line, any of several attempts may be the one that is saved', async () => {
  const { result } = open('alt');
  for (const text of ['eins', 'zwei', 'drei']) {
    act(() => result.current.write(text));
    // A `TRPCClientError` makes `save` answer false; any other error would be thrown on.
    await act(() => result.current.save(() => Promise.reject(new TRPCClientError('lost'))));
  }
  // Each attempt is added to the start: 'alt', then 'eins', 'zwei' and 'drei'. That is within the
  // limit of five attempts, so none has dropped out.
  expect(['alt', 'eins', 'zwei', 'drei', 'von drüben'].map(open().result.current.isKnown)).toEqual([
    true,
    true,
    true,
    true,
    false,
  ]);
});

test('what another window has not saved shows until something is typed here, also once that is saved', async () => {
  const { result } = open('alt');
  await writeInOtherWindow('note', { text: 'von drüben', known: ['alt'] });
  expect([result.current.text, result.current.arrival]).toEqual(['von drüben', 1]);
  act(() => result.current.write('hier'));
  await act(() => result.current.save(async () => {}));
  expect(open('hier').result.current.text).toBe('hier');
  // Having typed here outlasts the save: until `drop` or another place, texts of other windows
  // stay out.
  await writeInOtherWindow('note', { text: 'drüben weiter', known: ['alt'] });
  expect([result.current.text, result.current.arrival]).toEqual(['hier', 1]);
});

test('what is being written in another window stays there for whoever reads what was sent', async () => {
  const open = (isFollowing: boolean) =>
    renderHook((isOn: boolean) => useUnsavedText('note', 'gesendet', { isFollowing: isOn }), {
      initialProps: isFollowing,
    });
  const text = { text: 'von drüben', known: ['gesendet'] };
  // A held lock of this name tells the store that the other window is still open.
  const query = async () => ({ held: [{ name: 'window#other' }] });
  // Has to be configurable, or it could not be deleted further down.
  Object.defineProperty(navigator, 'locks', { configurable: true, value: { query } });
  await writeInOtherWindow('note', text);
  const { rerender, result } = open(true);
  expect(result.current.text).toBe('von drüben');
  rerender(false);
  expect([result.current.text, result.current.isUnsaved]).toEqual(['gesendet', false]);
  act(() => result.current.write('gesendet, besser'));
  await act(() => result.current.save(async () => {}));
  expect(keptTexts()).toEqual([expect.stringMatching(/#other$/)]);

  Reflect.deleteProperty(navigator, 'locks'); // that window is closed
  await writeInOtherWindow('note', text);
  // With no window left to go on with it, the text is a leftover, and shows even where
  // `isFollowing` is off.
  expect(open(false).result.current.text).toBe('von drüben');
});

test('whoever sends their own text leaves alone what is being written in another window', async () => {
  claimUnsavedText('lena');
  const { result } = open();
  act(() => result.current.write('hier'));
  expect(unsavedTexts.read('note')).toBeDefined();
  // The other window went on with it, has sent it, and begins anew.
  const [key] = keptTexts();
  localStorage.removeItem(key!);
  // Browsers send `storage` only to windows other than the one that made the change, so the test
  // sends it by hand.
  await act(async () => void window.dispatchEvent(new StorageEvent('storage', { key })));
  await writeInOtherWindow('note', { text: 'dort', known: [''] });

  // Typing on keeps a text of this window again. Sending it clears that one alone, and the record
  // of the other window remains.
  act(() => result.current.write('hier weiter'));
  await act(() => result.current.save(async () => {}));
  expect(keptTexts()).toEqual([expect.stringMatching(/#other$/)]);
});
