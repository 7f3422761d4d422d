/*
 * Checks when a tooltip appears and goes, by pointer, press and keyboard, on fake timers so that
 * the delay can be measured to the millisecond. Most tests start from renderButton, act on the
 * button and move the clock with wait; the one for opensOnPress renders its own tooltip, without a
 * provider around it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { StrictMode } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { Tooltip, TooltipContent, TooltipProvider, TooltipTrigger } from './tooltip';

beforeEach(() => void vi.useFakeTimers());

/**
 * The button brings its own aria-describedby, so a test can see that the tooltip's id is added to
 * it instead of replacing it.
 */
function renderButton() {
  const onClick = vi.fn<() => void>();
  render(
    <StrictMode>
      <TooltipProvider delayDuration={400}>
        <p id="hint">Hinweis</p>
        <Tooltip>
          <TooltipTrigger aria-describedby="hint" onClick={onClick}>
            Karte
          </TooltipTrigger>
          <TooltipContent>Karte merken</TooltipContent>
        </Tooltip>
      </TooltipProvider>
    </StrictMode>,
  );
  return { button: screen.getByRole('button'), onClick };
}

const wait = (duration: number) => act(() => void vi.advanceTimersByTime(duration));

test('the first move of a pointer brings the tooltip after its delay, and the button stays the same', () => {
  const { button, onClick } = renderButton();
  fireEvent.pointerMove(button);
  // One millisecond short of the provider's 400, so the next wait(1) crosses the limit.
  wait(399);
  expect(screen.queryByRole('tooltip')).toBeNull();
  wait(1);

  // Compares identity: a button mounted anew would lose focus and any press under way.
  expect(screen.getByRole('button')).toBe(button);
  expect(button.getAttribute('aria-describedby')).toBe(`hint ${screen.getByRole('tooltip').id}`);
  fireEvent.click(button);
  expect(onClick).toHaveBeenCalledOnce();
  expect(screen.queryByRole('tooltip')).toBeNull();
});

test('where a press does nothing else, it brings the tooltip and leaves it there', () => {
  render(
    <Tooltip opensOnPress>
      <TooltipTrigger>Was ist das?</TooltipTrigger>
      <TooltipContent>Die Tage in Folge</TooltipContent>
    </Tooltip>,
  );
  const button = screen.getByRole('button');
  // The second round shows that a press opens and doesn't toggle.
  for (const _press of ['first', 'second']) {
    fireEvent.pointerDown(button);
    fireEvent.click(button);
    expect(screen.getByRole('tooltip').textContent).toContain('Die Tage in Folge');
  }
});

test('a pointer that only passes by leaves nothing behind', () => {
  const { button } = renderButton();
  // The outer act holds React's pending work back until both events are through.
  act(() => {
    fireEvent.pointerMove(button);
    fireEvent.pointerLeave(button);
  });
  wait(1000);
  expect(screen.queryByRole('tooltip')).toBeNull();
});

test('the keyboard brings it at once, and Escape takes it away and leaves the focus', () => {
  const { button } = renderButton();
  // No wait follows, as focus has no delay.
  act(() => button.focus());
  expect(screen.getByRole('tooltip').textContent).toContain('Karte merken');
  expect(document.activeElement).toBe(button);

  fireEvent.keyDown(button, { key: 'Escape' });
  expect(screen.queryByRole('tooltip')).toBeNull();
  expect(document.activeElement).toBe(button);
});
