import { fireEvent, render, screen } from '@testing-library/react';
import { NumberInput } from '@veltrana/design-system/NumberInput';
import { expect, test } from 'vitest';
import { z } from 'zod';

import { useForm } from '@/hooks/useForm';

import { PlannerField } from './PlannerField';

const schema = z.object({
  minutes: z.number({ error: 'Gib eine Zahl ein.' }).max(600, 'Höchstens 600 Minuten.'),
});

function DurationForm() {
  const form = useForm({ schema, place: null, defaultValues: { minutes: 45 } });
  return (
    <PlannerField control={form.control} name="minutes" label="Dauer" hint="Ungefähr reicht.">
      {(input) => <NumberInput suffix="min" {...input} />}
    </PlannerField>
  );
}

test('a field is described by its hint, or by what is wrong with it', async () => {
  render(<DurationForm />);
  const input = screen.getByLabelText<HTMLInputElement>('Dauer');
  const description = () => document.getElementById(input.getAttribute('aria-describedby')!)?.textContent;
  expect([input.value, description()]).toEqual(['45', 'Ungefähr reicht.']);

  fireEvent.blur(input);
  for (const [typed, message] of [
    ['', 'Gib eine Zahl ein.'],
    ['601', 'Höchstens 600 Minuten.'],
  ] as const) {
    fireEvent.change(input, { target: { value: typed } });
    await screen.findByText(message);
    expect([input.value, description()]).toEqual([typed, message]);
    expect(screen.queryByText('Ungefähr reicht.')).toBeNull();
  }
  fireEvent.change(input, { target: { value: '0' } });
  await screen.findByText('Ungefähr reicht.');
  expect([input.value, input.getAttribute('aria-invalid')]).toEqual(['0', null]);
});
