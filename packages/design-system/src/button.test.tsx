/*
 * Checks what callers of Button rely on: that a busy one lets no click through, that `asChild`
 * keeps the caller's link, and that the caller's classes and attributes win over the built-in
 * ones.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';

import { Button } from './button';

test('a busy button swallows the press, for itself, its form and everything around it', () => {
  const onClick = vi.fn();
  // Keeps the submit in the last step from going on to load a page.
  const onSubmit = vi.fn((event: { preventDefault: () => void }) => event.preventDefault());
  const onAncestorClick = vi.fn();
  const form = (loading: boolean) => (
    <div onClick={onAncestorClick}>
      <form onSubmit={onSubmit}>
        <Button loading={loading} onClick={onClick}>
          Speichern
        </Button>
      </form>
    </div>
  );
  const { rerender } = render(form(true));

  // Found by its exact name, which also shows that the spinner adds nothing to it.
  const button = screen.getByRole('button', { name: 'Speichern', busy: true });
  fireEvent.click(button);
  expect([onClick, onSubmit, onAncestorClick].map((spy) => spy.mock.calls.length)).toEqual([0, 0, 0]);

  // The same element is pressed again: leaving the busy state must not replace the button, or it
  // would lose the focus.
  rerender(form(false));
  fireEvent.click(button);
  // One each, counted from the start, so the earlier press was dropped and not put off.
  expect([onClick, onSubmit, onAncestorClick].map((spy) => spy.mock.calls.length)).toEqual([1, 1, 1]);
});

test('as a link it keeps the link, hands over its look and puts the spinner inside', () => {
  const onClick = vi.fn();
  render(
    <Button asChild loading className="w-full">
      <a href="/lernplan" className="mt-4" onClick={onClick}>
        Weiterlernen
      </a>
    </Button>,
  );

  const link = screen.getByRole('link', { name: 'Weiterlernen' });
  // fireEvent returns false when the default action was prevented, here the following of the link.
  const wasFollowed = fireEvent.click(link);

  expect(link.className).toContain('w-full');
  expect(link.className).toContain('mt-4');
  expect(link.firstElementChild?.hasAttribute('data-spinner')).toBe(true);
  expect(wasFollowed).toBe(false);
  expect(onClick).not.toHaveBeenCalled();
});

test('the caller has the last word on looks and attributes', () => {
  const ref = vi.fn();
  render(
    <Button ref={ref} variant="link" size="lg" className="text-brand h-14" data-slot="selection-bar-action">
      Alle ansehen
    </Button>,
  );

  const button = screen.getByRole('button');
  const classes = button.className.split(' ');
  // The size brings `h-12` and the variant `text-link`; both have to be gone, not just followed by
  // the caller's classes, because the order in the class attribute does not decide which rule
  // wins.
  expect(classes).toEqual(expect.arrayContaining(['h-14', 'text-brand']));
  expect(classes).not.toEqual(expect.arrayContaining(['h-12']));
  expect(classes).not.toContain('text-link');
  expect(button.dataset.slot).toBe('selection-bar-action');
  expect(ref).toHaveBeenCalledWith(button);
});
