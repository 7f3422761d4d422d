/*
 * Checks how a menu wakes, opens and closes through its button. No pointer move or focus comes
 * before the opening event, so that one event has to wake the menu and open it as well. The button
 * found at the start is held on to throughout, which shows that waking does not replace it.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from './dropdown-menu';

test.each([
  ['a press', (button: HTMLElement) => fireEvent.pointerDown(button, { button: 0 })],
  ['the arrow key', (button: HTMLElement) => fireEvent.keyDown(button, { key: 'ArrowDown' })],
])(
  'the first touch of a menu by %s opens it from the button that was there, and gives the focus back',
  async (_how, open) => {
    const onSelect = vi.fn<() => void>();
    render(
      <DropdownMenu>
        <DropdownMenuTrigger>Mehr</DropdownMenuTrigger>
        <DropdownMenuContent>
          <DropdownMenuItem onSelect={onSelect}>Umbenennen</DropdownMenuItem>
        </DropdownMenuContent>
      </DropdownMenu>,
    );
    const button = screen.getByRole('button', { name: 'Mehr', expanded: false });

    expect(open(button)).toBe(false); // or the browser would take the focus to the button, or scroll
    expect(button.isConnected && button.getAttribute('aria-expanded')).toBe('true');
    // The menu takes its name from the visible button, so that button needs an id by now.
    expect(screen.getByRole('menu').getAttribute('aria-labelledby')).toBe(button.id);

    fireEvent.click(screen.getByRole('menuitem'));
    expect(onSelect).toHaveBeenCalledOnce();
    // Focus comes back only some time after the item was chosen, hence the wait.
    await waitFor(() => expect(document.activeElement).toBe(button));
    expect(button.getAttribute('aria-expanded')).toBe('false');
  },
);

test('a menu that may not be opened stays closed', () => {
  render(
    <DropdownMenu>
      <DropdownMenuTrigger disabled>Mehr</DropdownMenuTrigger>
      <DropdownMenuContent />
    </DropdownMenu>,
  );
  // The button is disabled, so the key must neither open the menu nor mount it.
  fireEvent.keyDown(screen.getByRole('button'), { key: 'Enter' });
  expect(screen.queryByRole('menu')).toBeNull();
});
