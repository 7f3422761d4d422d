/*
 * Checks the small labels and bars that sum up tasks, days and goals, mostly through tables of
 * input and expected text. The components are rendered alone, without a page or a backend, and
 * today is passed in as a fixed day, so the results do not depend on the clock.
 */
import { render, screen } from '@testing-library/react';
import { budgetLabel } from '@veltrana/shared/planner/dayPlan';
import { GOAL_COLORS } from '@veltrana/shared/planner/goalColors';
import { goalOf, taskOf, TODAY } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test } from 'vitest';

import { GoalBadge, GoalStatusBadge } from '@/components/content/goals/GoalBadge';
import { goalColorStyles } from '@/components/content/goals/goalColorStyles';
import { GoalSidebarMarker } from '@/components/content/goals/GoalDot';

import { BudgetBar } from './kit/BudgetBar';
import { GoalProgress } from './kit/GoalProgress';
import { TaskStatusBadge } from './kit/TaskStatusBadge';

// The order of precedence is what matters: done wins over a day that is past, and deselected wins
// over a missing day, which would otherwise read "Ungeplant".
test.each([
  ['done late', { status: 'erledigt', day: '2026-02-01' }, 'Erledigt'],
  ['missed', { day: '2026-02-01' }, 'Verpasst'],
  ['without a day', { day: null }, 'Ungeplant'],
  ['skipped', { day: null, deselected: true }, 'Offen'],
  ['planned', { day: TODAY }, 'Offen'],
] as const)('a task says how it stands: %s', (_case, fields, text) => {
  const task = taskOf('a', fields);
  const { container, rerender } = render(<TaskStatusBadge task={task} today={TODAY} />);
  expect(container.textContent).toBe(text);
  // hideOpen silences only "Offen"; the other states must still be shown.
  rerender(<TaskStatusBadge task={task} today={TODAY} hideOpen />);
  expect(container.textContent).toBe(text === 'Offen' ? '' : text);
});

// Load, budget, whether it is an estimate, then text, bar value and tone. The value is a
// percentage that stops at 100: 60 of 120 gives 50, while 200 of 100 still gives 100. A budget of
// 0 gives 0 instead of a division by zero, and the load is then called additional.
test.each([
  [130, 120, false, '2 h 10 von 2 h · knapp', 100, 'apricot'],
  [200, 100, false, '3 h 20 von 1 h 40 · überlastet', 100, 'scarlet'],
  [60, 120, true, '≈ 1 h von 2 h', 50, 'slate'],
  [45, 0, false, '45 min zusätzlich', 0, 'primary'],
  [0, 0, false, '', 0, 'primary'],
])('%i of %i minutes', (load, budget, isEstimated, text, value, tone) => {
  expect(budgetLabel(load, budget, isEstimated)).toBe(text);
  render(<BudgetBar load={load} budget={budget} label="Auslastung" />);
  const bar = screen.getByRole('progressbar', { name: 'Auslastung' });
  expect(bar.getAttribute('aria-valuenow')).toBe(String(value));
  // The first child is the filled part, which carries the tone in its class name.
  expect(bar.firstElementChild?.className).toContain(tone);
});

// The prefix is dropped only at the very start and with a capital letter, so the second and third
// names stay whole.
test.each([
  ['Klausur Zivilrecht', 'Zivilrecht'],
  ['Große Klausur Zivilrecht', 'Große Klausur Zivilrecht'],
  ['klausur Strafrecht', 'klausur Strafrecht'],
])('%s is %s in short', (name, short) => {
  const { container } = render(<GoalBadge goal={goalOf({ name })} />);
  expect(container.textContent).toBe(short);
});

test('things of a goal wear its colour, unless it is a new one', () => {
  const { container } = render(
    <>
      <GoalSidebarMarker goal={{ color: 'neon' }} />
      <GoalProgress goal={goalOf()} value={40} aria-label="Fortschritt" />
      <GoalStatusBadge status={null} />
    </>,
  );
  // A colour unknown here has no styles, yet the marker has to be drawn all the same.
  expect(goalColorStyles('neon')).toBeUndefined();
  expect(container.querySelector('[data-sidebar=menu-marker]')).not.toBeNull();
  const bar = screen.getByRole('progressbar', { name: 'Fortschritt' });
  // The sample goal is blue, and its colour reaches the bar through a custom property.
  expect(bar.style.getPropertyValue('--progress-fill')).toContain(GOAL_COLORS.blau);
});
