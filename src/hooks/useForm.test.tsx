import { act, render, renderHook, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TRPCClientError } from '@trpc/client';
import { TextField } from '@veltrana/design-system/TextField';
import { afterEach, expect, test, vi } from 'vitest';
import { z } from 'zod';

import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { forgetUnsavedText } from '@/lib/userData';
import { writeInOtherWindow } from '@/lib/writeInOtherWindow.testing';

import { useForm } from './useForm';

const schema = z.object({ title: z.string().trim().min(3, 'Der Titel ist zu kurz.') });
const save = vi.fn<(values: { title: string }) => Promise<unknown>>();

function TitleForm() {
  const form = useForm({ schema, place: 'title', defaultValues: { title: '' }, isProtected: true });
  return (
    <form noValidate onSubmit={form.submit(save)}>
      <TextField label="Titel" {...form.field('title')} />
      <button>Speichern</button>
      <button type="button" onClick={() => form.refuse('title', 'Den Titel gibt es schon.')}>
        Ablehnen
      </button>
      <button type="button" onClick={form.discard}>
        Abbrechen
      </button>
    </form>
  );
}

afterEach(() => forgetUnsavedText());

const title = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Titel' });
const button = (name: string) => screen.getByRole('button', { name });

test('a field is checked once it was left, and its message waits for the end of a press', async () => {
  const user = userEvent.setup();
  render(<TitleForm />);
  await user.type(title(), 'AG');
  expect(screen.queryByRole('alert')).toBeNull();

  await user.pointer({ keys: '[MouseLeft>]', target: button('Ablehnen') });
  expect(document.activeElement).not.toBe(title());
  expect(screen.queryByRole('alert')).toBeNull();
  await user.pointer({ keys: '[/MouseLeft]', target: document.body });
  expect((await screen.findByRole('alert')).textContent).toBe('Der Titel ist zu kurz.');

  await user.type(title(), 'B');
  await vi.waitFor(() => expect(screen.queryByRole('alert')).toBeNull());
});

test('what was typed while the form was sent is still unsaved, and nothing is sent twice', async () => {
  const user = userEvent.setup();
  let saved = () => {};
  save.mockReset().mockReturnValue(new Promise<void>((resolve) => (saved = resolve)));
  render(<TitleForm />);
  await user.type(title(), ' Anfechtung {Enter}{Enter}');
  await vi.waitFor(() => expect(save).toHaveBeenCalled());
  await user.type(title(), 'im BGB');
  saved();

  await vi.waitFor(() => expect(save).toHaveBeenCalledExactlyOnceWith({ title: 'Anfechtung' }));
  expect([title().value, hasUnsavedChanges()]).toEqual([' Anfechtung im BGB', true]);

  await user.click(button('Speichern'));
  await vi.waitFor(() => expect(hasUnsavedChanges()).toBe(false));
});

test('a form that begins anew after sending is empty and clean', async () => {
  const { result } = renderHook(() =>
    useForm({ schema, place: 'title', defaultValues: { title: '' }, isProtected: true }),
  );
  act(() => result.current.setValue('title', 'Anfechtung', { shouldDirty: true }));
  expect(hasUnsavedChanges()).toBe(true);

  await act(() => result.current.submit(async () => result.current.reset())());
  expect([result.current.getValues('title'), hasUnsavedChanges()]).toEqual(['', false]);
});

test('a failed save keeps the entries, and a refusal stands at its field until that changes', async () => {
  const user = userEvent.setup();
  save.mockReset().mockRejectedValue(new TRPCClientError('refused'));
  render(<TitleForm />);
  await user.type(title(), 'Anfechtung{Enter}');
  await vi.waitFor(() => expect(save).toHaveBeenCalled());
  await user.click(button('Ablehnen'));
  expect((await screen.findByRole('alert')).textContent).toBe('Den Titel gibt es schon.');
  expect([title().value, hasUnsavedChanges()]).toEqual(['Anfechtung', true]);

  await user.type(title(), ' II');
  await vi.waitFor(() => expect(screen.queryByRole('alert')).toBeNull());
});

test('entries are there again after another page, until they are saved or thrown away', async () => {
  const user = userEvent.setup();
  save.mockReset().mockResolvedValue(undefined);
  const { unmount } = render(<TitleForm />);
  await user.type(title(), 'Anfechtung');
  unmount();

  const next = render(<TitleForm />);
  expect([title().value, hasUnsavedChanges()]).toEqual(['Anfechtung', true]);
  await user.type(title(), ' II{Enter}');
  await vi.waitFor(() => expect(hasUnsavedChanges()).toBe(false));
  next.unmount();

  const last = render(<TitleForm />);
  expect(title().value).toBe('');
  await user.type(title(), 'Irrtum');
  await user.click(button('Abbrechen'));
  last.unmount();
  render(<TitleForm />);
  expect([title().value, hasUnsavedChanges()]).toEqual(['', false]);
});

const PERSON = { name: 'Lena', city: 'Münster' };
const personSchema = z.object({ name: z.string(), city: z.string() });

test('what is saved late or elsewhere shows in the fields that nobody has changed', () => {
  const usePerson = (saved: typeof PERSON) => useForm({ schema: personSchema, place: 'person', saved });
  const first = renderHook(usePerson, { initialProps: PERSON });
  act(() => first.result.current.setValue('name', 'Lena M.', { shouldDirty: true }));
  first.unmount();

  const { rerender, result } = renderHook(usePerson, { initialProps: { name: '', city: '' } });
  rerender({ name: 'Lena', city: 'Bonn' });
  expect(result.current.getValues()).toEqual({ name: 'Lena M.', city: 'Bonn' });
  expect(result.current.formState.isDirty).toBe(true);
});

test('a field that nobody has changed goes as another window has saved it meanwhile', async () => {
  const readSaved = vi
    .fn<() => Promise<typeof PERSON>>()
    .mockRejectedValueOnce(new Error('Offline'))
    .mockResolvedValue({ ...PERSON, city: 'Bonn' });
  const send = vi.fn<(person: typeof PERSON) => Promise<boolean>>().mockResolvedValueOnce(false);
  const { result } = renderHook(() =>
    useForm({ schema: personSchema, place: 'person', saved: PERSON, readSaved }),
  );
  act(() => result.current.setValue('name', 'Lena M.', { shouldDirty: true }));
  await act(() => result.current.submit(send)());
  await act(() => result.current.submit(send)());
  expect(send.mock.calls).toEqual([
    [{ name: 'Lena M.', city: 'Münster' }],
    [{ name: 'Lena M.', city: 'Bonn' }],
  ]);
});

test('a form without own entries shows those of another window, and lets go of them with it', async () => {
  const { result } = renderHook(() => useForm({ schema, place: 'title', defaultValues: { title: '' } }));

  await writeInOtherWindow('title', { title: 'Anfechtung' });
  expect([result.current.getValues('title'), result.current.formState.isDirty]).toEqual(['Anfechtung', true]);
  await writeInOtherWindow('title');
  expect([result.current.getValues('title'), result.current.formState.isDirty]).toEqual(['', false]);

  act(() => result.current.setValue('title', 'Irrtum', { shouldDirty: true }));
  await writeInOtherWindow('title', { title: 'Anfechtung' });
  expect(result.current.getValues('title')).toBe('Irrtum');
  await act(() => result.current.submit(async () => {})());
  await writeInOtherWindow('title', { title: 'Täuschung' });
  expect(result.current.getValues('title')).toBe('Irrtum');
});
