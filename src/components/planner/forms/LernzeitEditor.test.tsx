/*
 * Drives the editor through its labels and buttons, as a user would, and reads the results from
 * the page.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import type { LernzeitValue } from '@veltrana/shared/planner/studyTimes';
import { useState } from 'react';
import { expect, test } from 'vitest';

import { LernzeitEditor } from './LernzeitEditor';

/**
 * The editor keeps no times itself, so this wrapper holds them and feeds each change back in.
 */
function Editor({ times }: { times: LernzeitValue }) {
  const [value, setValue] = useState(times);
  return <LernzeitEditor value={value} onChange={setValue} />;
}

test('days with times of their own show them, until one time is to hold for all', () => {
  // 60 and 120 minutes make the 3 hours a week; the days are out of order on purpose of the input,
  // Friday before Monday.
  render(<Editor times={{ learnDays: [5, 1], minutesPerWeekday: { 1: 60, 5: 120 } }} />);
  screen.getByText('Pro Woche: 3 h');
  expect(screen.getByRole('combobox', { name: 'Freitag' }).textContent).toBe('2 h');
  fireEvent.click(screen.getByRole('button', { name: 'Gleiche Lernzeit für alle Lerntage' }));
  expect(screen.getByRole('combobox', { name: 'Lernzeit pro Lerntag' }).textContent).toBe('1 h');
  // Friday has taken over Monday's 60 minutes, so the week falls from 180 to 120.
  screen.getByText('Pro Woche: 2 h');
});

test('without a day to learn on there is no time to choose', () => {
  render(<Editor times={{ learnDays: [3], minutesPerWeekday: {} }} />);
  // Wednesday is the only chosen day, so this click takes it away.
  fireEvent.click(screen.getByRole('button', { name: 'Mittwoch' }));
  screen.getByText('Wähle mindestens einen Lerntag.');
  expect(screen.queryByRole('combobox')).toBeNull();
});
