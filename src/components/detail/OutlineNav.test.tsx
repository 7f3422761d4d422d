import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { OutlineNav } from './OutlineNav';

const leaf = (id: string) => ({ id, label: id, children: [] });
const ITEMS = [{ id: 'A', label: 'A', children: [leaf('A1'), leaf('A2')] }, leaf('B')];

test('the way to the present section unfolds, until somebody folds it by hand', () => {
  const outline = (activeId: string) => <OutlineNav items={ITEMS} activeId={activeId} onSelect={vi.fn()} />;
  const { rerender } = render(outline('B'));
  expect(screen.queryByText('A1')).toBeNull();

  rerender(outline('A1'));
  expect(screen.getByText('A1').closest('button')?.getAttribute('aria-current')).toBe('location');

  fireEvent.click(screen.getByRole('button', { name: 'Unterpunkte zuklappen' }));
  rerender(outline('A2'));
  expect(screen.queryByText('A2')).toBeNull();

  fireEvent.click(screen.getByRole('button', { name: 'Unterpunkte aufklappen' }));
  rerender(outline('B'));
  expect(screen.getByText('A2')).toBeTruthy();
});
