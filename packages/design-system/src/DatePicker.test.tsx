/*
 * Renders the date field and works it as a user would, finding the trigger, the days and the
 * calendar by role and German name. Most tests go through `renderPicker`, which keeps the chosen
 * day in state and hands back the `onChange` mock; `open`, `day` and `isOpen` then act on whatever
 * is on the screen. They check which day is reported, when the calendar closes, and where month
 * and focus start.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { type ComponentProps, useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { CalendarToday } from './CalendarToday';
import { DatePicker, DatePickerPopover } from './DatePicker';
import { Dialog, DialogContent, DialogTitle } from './dialog';

// Only `Date` is faked, so promises and timers run as usual. Months count from 0, which makes this
// 10 February 2026.
beforeEach(() => vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 1, 10) }));

function renderPicker(settings: Partial<ComponentProps<typeof DatePicker>> = {}) {
  const onChange = vi.fn();
  // The picker shows the value it is given and keeps none itself, so without this state the
  // trigger's text would never follow a choice. `value` and `onChange` stand after the spread so
  // that the settings can't replace them.
  function Example() {
    const [day, setDay] = useState(settings.value ?? '2026-09-14');
    return (
      <DatePicker
        aria-label="Zieldatum"
        {...settings}
        value={day}
        onChange={(chosen) => {
          onChange(chosen);
          setDay(chosen);
        }}
      />
    );
  }
  render(<Example />);
  return onChange;
}

const trigger = () => screen.getByRole('button', { name: 'Zieldatum' });
const open = () => fireEvent.click(trigger());
/**
 * The comma ties the number to the start of the date; without it `1. September` would also match
 * the 21st.
 */
const day = (date: string) =>
  screen.getByRole<HTMLButtonElement>('button', { name: new RegExp(`, ${date}`) });
const isOpen = () => screen.queryByRole('grid') !== null;

test('a choice is reported as a day and closes the calendar', () => {
  const onBlur = vi.fn();
  const onChange = renderPicker({ onBlur });
  expect(trigger().textContent).toBe('Mo, 14.09.2026');

  open();
  fireEvent.click(day('1. September 2026'));

  expect(onChange).toHaveBeenCalledExactlyOnceWith('2026-09-01');
  expect(isOpen()).toBe(false);
  // A choice closes the calendar directly and not through `changeOpen`, the one place that calls
  // `onBlur`.
  expect(onBlur).not.toHaveBeenCalled();
});

test('a calendar opens where a day can be chosen, though the chosen one is over', () => {
  renderPicker({ value: '2026-01-31', min: '2026-03-01' });
  open();
  expect(day('2. März 2026').disabled).toBe(false);
  // 31 January lies before `min`, so the calendar opens on the month of `min`, neither on the
  // chosen day's nor on today's.
  expect(document.activeElement?.closest('[role=grid]')?.getAttribute('aria-label')).toBe('März 2026');
});

test('the chosen day pressed again empties the field', () => {
  const onChange = renderPicker();
  open();
  fireEvent.click(day('14. September 2026'));

  // Pressing the selected day makes the calendar report no day, which `DatePickerPopover` passes
  // on as the empty text.
  expect(onChange).toHaveBeenCalledExactlyOnceWith('');
  expect(trigger().textContent).toBe('Datum wählen');
});

test('leaving without a choice marks the field as visited', () => {
  const onBlur = vi.fn();
  renderPicker({ onBlur });
  open();
  // Escape closes through the popover's `onOpenChange`, and so reaches `onBlur`.
  fireEvent.keyDown(document.activeElement!, { key: 'Escape' });

  expect(isOpen()).toBe(false);
  expect(onBlur).toHaveBeenCalledTimes(1);
});

test('the keyboard starts on the chosen day, also inside a dialog', () => {
  render(
    <Dialog open>
      <DialogContent aria-describedby={undefined}>
        <DialogTitle>Lernziel</DialogTitle>
        <DatePicker aria-label="Zieldatum" value="2026-09-14" onChange={vi.fn()} />
      </DialogContent>
    </Dialog>,
  );
  open();
  expect(document.activeElement).toBe(day('14. September 2026'));
});

test('days outside the limits cannot be chosen, and an empty field opens on the earliest', () => {
  // 30 February doesn't exist, so the field counts as empty and the month comes from `min`.
  renderPicker({ value: '2026-02-30', min: '2026-05-04', max: '2026-05-20' });
  expect(trigger().textContent).toBe('Datum wählen');
  open();

  expect(screen.getByRole('grid', { name: 'Mai 2026' })).toBeDefined();
  // Both limits can be chosen themselves: the 4th and the 20th are enabled, the 3rd and the 21st
  // are not.
  const outside = [3, 4, 20, 21].map((number) => day(`${number}. Mai 2026`).disabled);
  expect(outside).toEqual([true, false, false, true]);
});

test('a choice that is saved at once holds the calendar open until that has worked', async () => {
  // One entry per running save. Calling it settles that save: an error rejects, a boolean
  // resolves.
  const results: ((isSaved: boolean | Error) => void)[] = [];
  const onChange = renderPicker({
    onSave: () =>
      new Promise((resolve, reject) =>
        results.push((result) => (result instanceof Error ? reject(result) : resolve(result))),
      ),
  });
  // The async `act` lets the picker's code behind its `await` run and render before the test goes
  // on.
  const finishSaving = (result: boolean | Error) => act(async () => results.shift()?.(result));
  open();

  fireEvent.click(day('15. September 2026'));
  fireEvent.click(day('16. September 2026'));
  // The press on the 16th is ignored because the 15th is still being saved.
  expect(onChange).toHaveBeenCalledExactlyOnceWith('2026-09-15');
  expect(screen.getByRole('dialog').getAttribute('aria-busy')).toBe('true');

  await finishSaving(false);
  // `onChange` ran before the save, so the 15th stays shown although saving it failed.
  expect(trigger().textContent).toBe('Di, 15.09.2026');
  fireEvent.click(day('17. September 2026'));
  await finishSaving(new Error('offline'));
  // A rejected save counts like `false`: the calendar stays open and takes another choice.
  expect(isOpen()).toBe(true);

  fireEvent.click(day('18. September 2026'));
  await finishSaving(true);
  expect(isOpen()).toBe(false);
});

test('today is the day that the page around it says, wherever the device is', () => {
  render(
    <CalendarToday value="2026-02-11">
      <DatePickerPopover value="" onSelect={vi.fn()} />
    </CalendarToday>,
  );
  // The device says the 10th, the context the 11th, and the context wins.
  expect(screen.getByRole('button', { name: /^Heute/ }).textContent).toBe('11');
});
