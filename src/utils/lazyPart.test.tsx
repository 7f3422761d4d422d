import { render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { ErrorBoundary } from '@/components/errors/ErrorBoundary';

import { lazyPart } from './lazyPart';

test('a part that failed to load is asked for again when somebody tries again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const load = vi
    .fn<() => Promise<() => string>>()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValue(() => 'Da ist er.');
  const Part = lazyPart(load, () => <p>Kommt gleich</p>);

  render(
    <ErrorBoundary name="part" fallback={({ reset }) => <button onClick={reset}>Nochmal</button>}>
      <Part />
    </ErrorBoundary>,
  );
  expect(screen.getByText('Kommt gleich')).toBeTruthy();
  (await screen.findByRole('button')).click();
  expect(await screen.findByText('Da ist er.')).toBeTruthy();
});
