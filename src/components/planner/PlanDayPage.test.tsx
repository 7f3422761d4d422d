import { fireEvent, screen } from '@testing-library/react';
import { planOf, taskOf, TODAY } from '@veltrana/shared/planner/samplePlan.testing';
import { useState } from 'react';
import { expect, test } from 'vitest';

import { PlanDayPage } from './PlanDayPage';
import { providePlanner } from './planner.testing';

const show = providePlanner();

test('a lesson lies open on the day on which it comes next, and folded on the following one', async () => {
  const lesson = { index: 0, title: 'Kaufrecht' };
  const tomorrow = '2026-02-03';
  const tasks = [
    taskOf('Mangel', { lesson }),
    taskOf('Rücktritt', { lesson }),
    taskOf('Anruf', { lernpaketId: null, day: tomorrow }),
    taskOf('Minderung', { lesson, day: tomorrow }),
    taskOf('Verjährung', { lesson, day: tomorrow }),
  ];
  show(planOf(tasks), function Days() {
    const [date, setDate] = useState(TODAY);
    return (
      <>
        <button onClick={() => setDate(tomorrow)}>Weiter</button>
        <PlanDayPage date={date} />
      </>
    );
  });

  await screen.findByText('Mangel');
  fireEvent.click(screen.getByRole('button', { name: 'Weiter' }));
  await screen.findByText('Anruf');
  expect(screen.queryByText('Minderung')).toBeNull();
});
