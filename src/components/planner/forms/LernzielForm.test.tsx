import { fireEvent, screen, waitFor } from '@testing-library/react';
import { planOf } from '@veltrana/shared/planner/samplePlan.testing';
import { expect, test } from 'vitest';

import { LernzielCreatePage } from '../LernzielCreatePage';
import { providePlanner } from '../planner.testing';

const show = providePlanner();

async function chooseTargetDate(day: RegExp) {
  fireEvent.click(screen.getByLabelText('Zieldatum'));
  fireEvent.click(await screen.findByRole('button', { name: day }));
}

test('a buffer that leaves no day to learn is fine again once the target date is later', async () => {
  show(planOf([]), LernzielCreatePage);
  fireEvent.change(await screen.findByLabelText('Name deines Lernziels'), { target: { value: 'Klausur' } });
  await chooseTargetDate(/, 3\. Februar/);
  fireEvent.click(screen.getByRole('button', { name: 'Weiter' }));
  expect((await screen.findByRole('alert')).textContent).toMatch(/^Vor dem Puffer bleibt kein Tag/);

  await chooseTargetDate(/, 20\. Februar/);
  await waitFor(() => expect(screen.queryByRole('alert')).toBeNull());
});
