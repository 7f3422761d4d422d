import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, test } from 'vitest';

import { Coachmark, CoachmarkClose, CoachmarkHeader, CoachmarkTitle } from './Coachmark';

test('the tab key leads past a hint', async () => {
  const { container } = render(<button type="button">Geführte Lösung starten</button>);
  render(
    <Coachmark anchor={container} modal={false} size="hint">
      <CoachmarkHeader>
        <CoachmarkTitle>Starte hier die geführte Lösung.</CoachmarkTitle>
        <CoachmarkClose />
      </CoachmarkHeader>
    </Coachmark>,
  );
  const close = await screen.findByRole('button', { name: 'Schließen' });
  close.focus();
  await userEvent.tab();
  expect(document.activeElement).not.toBe(close);
});
