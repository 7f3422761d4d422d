import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';

import { Toaster } from '@/components/errors/Toaster';
import { toast } from '@/lib/errorHandling/toast';

import { moveFocus } from './focus';

afterEach(cleanup);

test('whoever answers a toast goes on at the place it leads to, not where they came from', async () => {
  render(
    <>
      <button>Alle Lernpfade</button>
      <button>Erste Schritte</button>
      <Toaster />
    </>,
  );
  screen.getByText('Alle Lernpfade').focus();
  toast('Erste Schritte ausgeblendet', { action: { label: 'Rückgängig', onClick() {} } });
  (await screen.findByText('Rückgängig')).focus();

  moveFocus(screen.getByText('Erste Schritte'));
  expect(document.activeElement?.textContent).toBe('Erste Schritte');
});
