import { beforeEach, expect, test, vi } from 'vitest';

import {
  focusLernplanerMain,
  keepTaskListFocus,
  nextRemainingId,
  restoreFocusAfterRemoval,
  setFocusReturnTarget,
  takeFocusReturnTarget,
} from './focusReturn';

beforeEach(() => {
  document.body.innerHTML = `
    <main id="lernplaner-main" tabindex="-1">
      <ul data-task-list tabindex="-1">
        ${['a', 'b', 'c'].map((id) => `<li data-task-row="${id}"><button role="checkbox" id="${id}"></button></li>`).join('')}
      </ul>
      <button id="elsewhere"></button>
    </main>`;
});

const find = (id: string) => document.getElementById(id)!;
const list = () => document.querySelector<HTMLElement>('[data-task-list]')!;

/** As a browser does it: whatever had the focus inside loses it. */
function remove(element: Element) {
  if (element.contains(document.activeElement)) (document.activeElement as HTMLElement).blur();
  element.remove();
}
const focused = () =>
  vi.waitFor(() => {
    expect(document.activeElement).not.toBe(document.body);
    const element = document.activeElement!;
    return element.id || (element === list() ? 'list' : element.tagName);
  });

test.each([
  ['b', 'c', []],
  ['c', 'b', []],
  ['b', 'list', ['a', 'c']],
])('when %s leaves the list, the focus goes to %s', async (removed, expected, alsoGone) => {
  find(removed).focus();
  keepTaskListFocus(find(removed), removed);
  [removed, ...alsoGone].forEach((id) => remove(find(id).parentElement!));
  expect(await focused()).toBe(expected);
});

test('when the whole list is gone, the main region takes the focus; a focus elsewhere stays', async () => {
  find('a').focus();
  keepTaskListFocus(find('a'), 'a');
  remove(list());
  expect(await focused()).toBe('lernplaner-main');

  find('elsewhere').focus();
  restoreFocusAfterRemoval(find('lernplaner-main').appendChild(document.createElement('b')));
  document.querySelector('b')!.remove();
  await new Promise((resolve) => setTimeout(resolve));
  expect(await focused()).toBe('elsewhere');
});

test('a dialog hands on the focus that it takes over from a row', async () => {
  const dialog = find('lernplaner-main');
  dialog.setAttribute('role', 'dialog');
  find('b').focus();
  keepTaskListFocus(find('b'), 'b');
  remove(find('b').parentElement!);
  dialog.focus();
  await vi.waitFor(() => expect(document.activeElement?.id).toBe('c'));
});

test('the focus follows a task that is drawn anew, as long as its write is pending', async () => {
  let settle = () => {};
  const pending = new Promise<void>((resolve) => (settle = resolve));
  const copy = () => document.querySelector<HTMLElement>('[data-copy]');
  const draw = () => {
    const button = document.createElement('button');
    button.id = button.dataset.copy = 'drawn';
    find('lernplaner-main').append(button);
  };
  find('a').focus();
  restoreFocusAfterRemoval(find('a'), copy, pending);
  remove(find('a'));
  draw();
  expect(await focused()).toBe('drawn');
  remove(find('drawn'));
  draw();
  expect(await focused()).toBe('drawn');

  settle();
  await pending;
  remove(find('drawn'));
  await new Promise((resolve) => setTimeout(resolve));
  expect(document.activeElement).toBe(document.body);
});

test('the focus goes where the last of two quick presses leads it', async () => {
  const pending = new Promise(() => {});
  for (const [pressed, next] of [
    ['a', 'elsewhere'],
    ['b', 'c'],
  ] as const) {
    find(pressed).focus();
    restoreFocusAfterRemoval(find(pressed), () => find(next), pending);
    remove(find(pressed));
    expect(await focused()).toBe(next);
  }
});

test('the next id is one that is left', () => {
  const ids = ['a', 'b', 'c'];
  expect(nextRemainingId(ids, 'a', new Set(['a', 'c']))).toBe('c');
  expect(nextRemainingId(ids, 'x', new Set(ids))).toBeUndefined();
  expect(nextRemainingId(['a'], 'a', new Set())).toBeUndefined();
});

test('only the last named target is remembered, and for one dialog', () => {
  setFocusReturnTarget(() => find('a'));
  setFocusReturnTarget(() => find('b'));
  expect(takeFocusReturnTarget()?.()).toBe(find('b'));
  expect(takeFocusReturnTarget()).toBeUndefined();
  document.body.innerHTML = '';
  expect(focusLernplanerMain()).toBe(false);
});
