import { render, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TooltipProvider } from '@veltrana/design-system/tooltip';
import { expect, test, vi } from 'vitest';

import { RichtextEditor } from './RichtextEditor';

const open = (content: object) =>
  render(<RichtextEditor tools="document" content={content} onUpdate={() => {}} />, {
    wrapper: TooltipProvider,
  });

const paragraph = (mark: string) => ({
  type: 'doc',
  content: [{ type: 'paragraph', content: [{ type: 'text', text: 'Notiz', marks: [{ type: mark }] }] }],
});

test('a stored document opens', () => {
  open(paragraph('bold'));
  expect(screen.getByRole('textbox').innerHTML).toBe('<p><strong>Notiz</strong></p>');
});

test('what changes around an editor reaches it, and the text stays', () => {
  const editor = (props: object) => <RichtextEditor tools="comment" onUpdate={onUpdate} {...props} />;
  const onUpdate = vi.fn();
  const { rerender } = render(editor({ content: '', placeholder: 'Kommentar' }), {
    wrapper: TooltipProvider,
  });
  const field = screen.getByRole('textbox');
  expect(field.firstElementChild?.getAttribute('data-placeholder')).toBe('Kommentar');

  rerender(editor({ ariaInvalid: true, content: '<p>Neu</p>', disabled: true, placeholder: 'Antwort' }));
  expect(field.firstElementChild?.getAttribute('data-placeholder')).toBe('Antwort');
  expect(field.textContent).toBe('');
  expect(field.getAttribute('aria-invalid')).toBe('true');
  expect(field.getAttribute('aria-disabled')).toBe('true');
  expect(field.getAttribute('contenteditable')).toBe('false');
  expect(onUpdate).not.toHaveBeenCalled();
});

test('a document that cannot be read fails, where an empty one would take its place', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(() => open(paragraph('comment'))).toThrow('Invalid JSON content');
});

test('the tab key leads from the field before into the text, and only then to its tools', async () => {
  const focused = () => document.activeElement?.getAttribute('aria-label');
  render(<RichtextEditor tools="comment" ariaLabel="Frage" onUpdate={() => {}} />, {
    wrapper: TooltipProvider,
  });
  await userEvent.tab();
  expect(focused()).toBe('Frage');
  await userEvent.tab();
  expect(focused()).toBe('Fett');
});
