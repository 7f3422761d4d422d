/*
 * Checks form fields as a user and a screen reader meet them: what an error says, what describes
 * an input, and where a press leads. Most cases render several parts together, because the
 * behaviour arises between them, as with a label around a checkbox or an addon beside an input.
 * The last case pins the data attributes that styles depend on.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { describe, expect, test, vi } from 'vitest';

import { Checkbox } from './checkbox';
import { Field, FieldContent, FieldError, FieldLabel, FieldSeparator, FieldTitle } from './field';
import { InputGroup, InputGroupAddon, InputGroupButton, InputGroupInput } from './input-group';
import { TextField } from './TextField';

describe('an error list', () => {
  const tooShort = { message: 'Mindestens acht Zeichen.' };
  const noLetter = { message: 'Mindestens ein Buchstabe.' };

  // The number is that of list items, not of messages: three entries with one undefined make two
  // items, while a single message is shown without a list and so makes none.
  test.each([
    ['several messages become a list', [tooShort, undefined, noLetter], 2],
    ['one message stands alone', [{ message: '' }, tooShort], 0],
  ])('%s', (_rule, errors, items) => {
    render(<FieldError errors={errors} />);

    expect(screen.getByRole('alert').textContent).toContain(tooShort.message);
    expect(screen.queryAllByRole('listitem')).toHaveLength(items);
  });

  test('its own text takes the place of the messages', () => {
    render(<FieldError errors={[tooShort, noLetter]}>Bitte prüfe deine Angaben.</FieldError>);

    expect(screen.getByRole('alert').textContent).toBe('Bitte prüfe deine Angaben.');
  });

  // An alert without content must leave no element behind, not even a wrapper, so the container
  // itself is looked at.
  test('without anything to say there is no alert', () => {
    const { container } = render(<FieldError errors={[undefined, {}]} />);

    expect(container.childElementCount).toBe(0);
  });
});

test('a text field tells its error instead of its help', () => {
  const { rerender } = render(<TextField id="deck" label="Name" description="Kurz und knapp." />);
  const input = screen.getByLabelText('Name');
  expect(described(input)).toBe('Kurz und knapp.');
  expect(input.getAttribute('aria-invalid')).toBeNull();

  // The same input is rendered again, so the attributes must change in place; the help has to
  // leave the page, not just lose its link to the input.
  rerender(<TextField id="deck" label="Name" description="Kurz und knapp." error="Der Name fehlt." />);
  expect(described(input)).toBe('Der Name fehlt.');
  expect(input.getAttribute('aria-invalid')).toBe('true');
  expect(screen.queryByText('Kurz und knapp.')).toBeNull();

  // With neither help nor error the attribute must go away, or it would point to an id that no
  // element has.
  rerender(<TextField id="deck" label="Name" />);
  expect(input.getAttribute('aria-describedby')).toBeNull();
});

/**
 * Looks the whole attribute up as one id, so it works only while an input is described by a single
 * element. Without a match it returns undefined.
 */
function described(element: HTMLElement) {
  return document.getElementById(element.getAttribute('aria-describedby') ?? '')?.textContent;
}

test('a press beside the input leads into it, a press on a button does not', () => {
  const onAddonClick = vi.fn();
  render(
    <InputGroup>
      <InputGroupAddon onClick={onAddonClick}>
        <svg data-testid="icon" />
        <InputGroupButton>Leeren</InputGroupButton>
      </InputGroupAddon>
      <InputGroupInput aria-label="Suche" />
    </InputGroup>,
  );

  fireEvent.click(screen.getByRole('button', { name: 'Leeren' }));
  // `fireEvent.click` moves no focus by itself, so the focus leaves the body only if the group's
  // own code moves it.
  expect(document.activeElement).toBe(document.body);

  fireEvent.click(screen.getByTestId('icon'));
  expect(document.activeElement).toBe(screen.getByLabelText('Suche'));
  // Both presses bubble up to the addon. The caller's handler must run for each of them, whether
  // or not the focus moves.
  expect(onAddonClick).toHaveBeenCalledTimes(2);
});

test('a label around a whole field is pressed anywhere and names the control', () => {
  const onCheckedChange = vi.fn();
  render(
    <FieldLabel>
      <Field orientation="horizontal">
        <Checkbox onCheckedChange={onCheckedChange} />
        <FieldContent>
          <FieldTitle>Nur meine Universität</FieldTitle>
        </FieldContent>
      </Field>
    </FieldLabel>,
  );

  fireEvent.click(screen.getByText('Nur meine Universität'));

  // Exactly once matters here: the label passes its press on to the checkbox, and a second toggle
  // would undo the first.
  expect(onCheckedChange).toHaveBeenCalledExactlyOnceWith(true);
  expect(screen.getByRole('checkbox', { name: 'Nur meine Universität' })).toBeDefined();
});

test('parts carry the marks that styles select by', () => {
  const { container } = render(
    <>
      <Field>
        <FieldSeparator />
        <FieldSeparator>oder</FieldSeparator>
      </Field>
      <InputGroup />
    </>,
  );
  // Takes the first mark that is present, in the order orientation, variant, content. An element
  // with none of them yields undefined, as the text of the separator does below.
  const marks = Array.from(container.querySelectorAll<HTMLElement>('[data-slot]'), ({ dataset }) => [
    dataset.slot,
    dataset.orientation ?? dataset.variant ?? dataset.content,
  ]);

  // In document order: a separator without text is marked 'false' and holds one line, one with
  // text is marked 'true' and holds a line, the text and another line.
  expect(marks).toEqual([
    ['field', 'vertical'],
    ['field-separator', 'false'],
    ['separator', 'horizontal'],
    ['field-separator', 'true'],
    ['separator', 'horizontal'],
    ['field-separator-content', undefined],
    ['separator', 'horizontal'],
    ['input-group', 'field'],
  ]);
});
