/*
 * Renders the parts of the stat card and checks the texts they give to screen readers and to the
 * tooltip.
 */
import { render, screen } from '@testing-library/react';
import { Flame } from 'lucide-react';
import { expect, test } from 'vitest';

import { StatCard, StatStreakDays } from './stat-card';

test('a day is read aloud once, with its full name, in either orientation', () => {
  const days = [
    { name: 'Montag', short: 'Mo', state: 'rest' },
    { name: 'Dienstag', short: 'Di', state: 'missed', today: true },
  ] as const;

  for (const orientation of ['horizontal', 'vertical'] as const) {
    const { unmount } = render(<StatStreakDays days={days} orientation={orientation} />);

    const list = screen.getByRole('list', { name: 'Die letzten sieben Tage' });
    // What is `aria-hidden` goes first, since `textContent` counts it too: Monday would otherwise
    // read "MoMontag: Pausentag".
    for (const hidden of list.querySelectorAll('[aria-hidden]')) hidden.remove();
    expect(Array.from(list.children, (day) => day.textContent)).toEqual([
      'Montag: Pausentag',
      'Dienstag (heute): nicht gelernt',
    ]);
    // Without this the second pass would find two lists of that name, and `getByRole` would throw.
    unmount();
  }
});

test('a label that may be cut has its whole text in the tooltip', () => {
  render(<StatCard icon={Flame} label="Fällige Karteikarten" labelLines="one" value={3} />);

  expect(screen.getByRole('heading', { level: 2 }).title).toBe('Fällige Karteikarten');
});
