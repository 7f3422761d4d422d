import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';

import { Collapsible, CollapsibleContent, CollapsibleTrigger } from './collapsible';

test.each([
  ['content that stays mounted keeps what was typed', true, 'Streitig.'],
  ['other content starts afresh', false, ''],
])('%s', (_rule, keepMounted, expected) => {
  render(
    <Collapsible defaultOpen>
      <CollapsibleTrigger>Abschnitt</CollapsibleTrigger>
      <CollapsibleContent keepMounted={keepMounted}>
        <input aria-label="Text" />
      </CollapsibleContent>
    </Collapsible>,
  );
  const trigger = screen.getByRole('button', { name: 'Abschnitt' });

  fireEvent.change(screen.getByLabelText('Text'), { target: { value: 'Streitig.' } });
  fireEvent.click(trigger);
  fireEvent.click(trigger);

  expect(screen.getByLabelText<HTMLInputElement>('Text').value).toBe(expected);
});

test('on paper closed content shows, and on the screen it stays closed', () => {
  render(
    <Collapsible>
      <CollapsibleTrigger>Abschnitt</CollapsibleTrigger>
      <CollapsibleContent>Streitig.</CollapsibleContent>
    </Collapsible>,
  );
  const isThereAfter = (event: string) => {
    act(() => void window.dispatchEvent(new Event(event)));
    return screen.queryByText('Streitig.') !== null;
  };
  expect(['beforeprint', 'afterprint'].map(isThereAfter)).toEqual([true, false]);
});
