/*
 * Drives `useForm` through a rendered form and through the bare hook: when messages appear, what
 * counts as unsaved, how entries outlive their component, and when a save may replace a newer
 * value. `TitleForm` serves the tests that type and click, `visitPerson` those that come back to a
 * record with two fields. Entries are kept by place, outside the components, so a second render
 * with the same place finds what the first one left. Several tests rest on that order of visits.
 */
import { act, render, renderHook, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TRPCClientError } from '@trpc/client';
import { TextField } from '@veltrana/design-system/TextField';
import { afterEach, expect, test, vi } from 'vitest';
import { z } from 'zod';

import { hasUnsavedChanges } from '@/lib/unsavedChanges';
import { unsavedTexts } from '@/lib/unsavedTexts';
import { forgetUnsavedText } from '@/lib/userData';
import { writeInOtherWindow } from '@/lib/writeInOtherWindow.testing';

import type { MayReplace } from './keepEntries';
import { useForm } from './useForm';

/**
 * The length counts after trimming: 'AG' fails with two letters, 'AGB' passes with three.
 */
const schema = z.object({ title: z.string().trim().min(3, 'Der Titel ist zu kurz.') });
/**
 * Shared by the tests, so those that count its calls or need a certain answer reset it first.
 */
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

// Kept entries outlive the unmounted form and would otherwise show up in the next test.
afterEach(() => forgetUnsavedText());

const title = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Titel' });
const button = (name: string) => screen.getByRole('button', { name });

test('a field is checked once it was left, and its message waits for the end of a press', async () => {
  const user = userEvent.setup();
  render(<TitleForm />);
  await user.type(title(), 'AG');
  expect(screen.queryByRole('alert')).toBeNull();

  // Only the press, without letting go: the field has lost the focus, but its message must not
  // appear yet.
  await user.pointer({ keys: '[MouseLeft>]', target: button('Ablehnen') });
  expect(document.activeElement).not.toBe(title());
  expect(screen.queryByRole('alert')).toBeNull();
  // Let go outside the button, so no click happens and the message can only come from the schema,
  // not from `refuse`.
  await user.pointer({ keys: '[/MouseLeft]', target: document.body });
  expect((await screen.findByRole('alert')).textContent).toBe('Der Titel ist zu kurz.');

  await user.type(title(), 'B');
  await vi.waitFor(() => expect(screen.queryByRole('alert')).toBeNull());
});

test('a value that was given no field is an error, and no button that does nothing', async () => {
  const withSource = schema.extend({ source: z.string().min(1) });
  // The empty source breaks its rule, and below only the title asks for a field, so the message
  // would have no place to appear.
  const defaultValues = { title: 'Anfechtung', source: '' };
  const { result } = renderHook(() => useForm({ schema: withSource, place: null, defaultValues }));
  result.current.field('title');
  await expect(act(() => result.current.submit(save)())).rejects.toThrow('no field for source');
});

test('what was typed while the form was sent is still unsaved, and nothing is sent twice', async () => {
  const user = userEvent.setup();
  let saved = () => {};
  // The resolver goes to `saved`, so the test decides when sending ends and can type before that.
  save.mockReset().mockReturnValue(new Promise<void>((resolve) => (saved = resolve)));
  render(<TitleForm />);
  // The second Enter comes while the first save is at most under way; one call is expected for
  // both.
  await user.type(title(), ' Anfechtung {Enter}{Enter}');
  await vi.waitFor(() => expect(save).toHaveBeenCalled());
  await user.type(title(), 'im BGB');
  saved();

  // The schema's trimmed output is sent, while the field keeps its spaces and what was added
  // since.
  await vi.waitFor(() => expect(save).toHaveBeenCalledExactlyOnceWith({ title: 'Anfechtung' }));
  expect([title().value, hasUnsavedChanges()]).toEqual([' Anfechtung im BGB', true]);

  // The mock returns the same promise, resolved by now, so this save ends without further help.
  await user.click(button('Speichern'));
  await vi.waitFor(() => expect(hasUnsavedChanges()).toBe(false));
});

test('a form that begins anew after sending is empty and clean', async () => {
  const { result } = renderHook(() =>
    useForm({ schema, place: 'title', defaultValues: { title: '' }, isProtected: true }),
  );
  act(() => result.current.setValue('title', 'Anfechtung', { shouldDirty: true }));
  expect(hasUnsavedChanges()).toBe(true);

  // The reset happens inside the send, so what follows the answer must not bring the sent title
  // back.
  await act(() => result.current.submit(async () => result.current.reset())());
  expect([result.current.getValues('title'), hasUnsavedChanges()]).toEqual(['', false]);
});

test('a failed save keeps the entries, and a refusal stands at its field until that changes', async () => {
  const user = userEvent.setup();
  save.mockReset().mockRejectedValue(new TRPCClientError('refused'));
  render(<TitleForm />);
  await user.type(title(), 'Anfechtung{Enter}');
  await vi.waitFor(() => expect(save).toHaveBeenCalled());
  // 'Anfechtung' satisfies the schema, so the message that follows can only be the refusal.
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

  // A new component with the same place: it starts from the kept entry, not from its empty
  // default.
  const next = render(<TitleForm />);
  expect([title().value, hasUnsavedChanges()]).toEqual(['Anfechtung', true]);
  await user.type(title(), ' II{Enter}');
  await vi.waitFor(() => expect(hasUnsavedChanges()).toBe(false));
  next.unmount();

  const last = render(<TitleForm />);
  expect(title().value).toBe('');
  await user.type(title(), 'Irrtum');
  await user.click(button('Abbrechen'));
  expect(hasUnsavedChanges()).toBe(false); // also while a closed dialog still holds its form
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

  // The form starts before the saved record is there, with the name that the first visit left.
  const { rerender, result } = renderHook(usePerson, { initialProps: { name: '', city: '' } });
  // The name differs from the saved one and stays; the city was not touched and follows to 'Bonn'.
  rerender({ name: 'Lena', city: 'Bonn' });
  expect(result.current.getValues()).toEqual({ name: 'Lena M.', city: 'Bonn' });
  expect(result.current.isUnsaved).toBe(true);
});

test('a field that nobody has changed goes as another window has saved it meanwhile', async () => {
  // From the second call on, `isKnown` gets a record with another city. It shows that record in
  // the form before it answers, which is how 'Bonn' gets into the second send.
  const mayReplace = vi
    .fn<MayReplace<typeof PERSON>>(async (isKnown) => isKnown({ ...PERSON, city: 'Bonn' }))
    .mockResolvedValueOnce(true); // without a connection nobody can tell
  // An answer of false does not count as saved, so the name is still an entry at the second
  // submit.
  const send = vi.fn<(person: typeof PERSON) => Promise<boolean>>().mockResolvedValueOnce(false);
  const { result } = renderHook(() =>
    useForm({ schema: personSchema, place: 'person', saved: PERSON, mayReplace }),
  );
  act(() => result.current.setValue('name', 'Lena M.', { shouldDirty: true }));
  await act(() => result.current.submit(send)());
  await act(() => result.current.submit(send)());
  expect(send.mock.calls).toEqual([
    [{ name: 'Lena M.', city: 'Münster' }],
    [{ name: 'Lena M.', city: 'Bonn' }],
  ]);
});

/** A visit to the form, while `present` is saved. */
function visitPerson(saved: typeof PERSON, present = saved) {
  // Refuses unless a test says otherwise. It is reached only when `isKnown` finds a newer value,
  // so its calls tell whether somebody would have been asked.
  const ask = vi.fn(() => Promise.resolve(false));
  const send = vi.fn<(person: typeof PERSON) => Promise<unknown>>().mockResolvedValue(undefined);
  const look = vi.fn<MayReplace<typeof PERSON>>(async (isKnown) => isKnown(present) || ask());
  const { result, unmount } = renderHook(() =>
    useForm({ schema: personSchema, place: 'person', saved, mayReplace: look }),
  );
  return {
    ask,
    look,
    send,
    leave: unmount,
    type: (name: string) => act(() => result.current.setValue('name', name, { shouldDirty: true })),
    submit: () => act(() => result.current.submit(send)()),
  };
}

test('a newer value is replaced only by those who say so, however late they come back', async () => {
  const before = visitPerson(PERSON);
  before.type('Lena M.');
  before.leave();

  // The name was changed from 'Lena', and that origin was kept with the entry. 'Lena Hoffmann'
  // does not match it, so the question comes, although this form has shown the newer record from
  // its start.
  const { ask, send, submit } = visitPerson({ name: 'Lena Hoffmann', city: 'Bonn' });
  await submit();
  expect(ask).toHaveBeenCalledOnce();
  expect(send).not.toHaveBeenCalled();
  ask.mockResolvedValue(true);
  await submit();
  // The name is the one entered, the city comes from the newer record, as nobody has changed it
  // here.
  expect(send).toHaveBeenCalledExactlyOnceWith({ name: 'Lena M.', city: 'Bonn' });
});

test('what was sent from here is nothing new, also when its answer was lost', async () => {
  const before = visitPerson(PERSON);
  // The space at the end is lost when saving, so comparing with the saved 'Lena M.' has to ignore
  // it.
  before.type('Lena M. ');
  // The sender cannot tell whether the value was saved, so it has to be remembered as sent beside
  // the origin 'Lena'.
  before.send.mockRejectedValue(new TRPCClientError('lost'));
  await before.submit();
  before.type('Lena Maria');
  before.leave();

  // What is saved now is no longer 'Lena', but it equals what the first visit sent, so nobody else
  // has changed it.
  const { ask, send, submit } = visitPerson(PERSON, { name: 'Lena M.', city: 'Münster' });
  await submit();
  expect(ask).not.toHaveBeenCalled();
  expect(send).toHaveBeenCalledExactlyOnceWith({ name: 'Lena Maria', city: 'Münster' });
});

test('over a bad line, any of several attempts may be the one that is saved', async () => {
  const visit = visitPerson(PERSON, { name: 'Lena M.', city: 'Münster' });
  visit.send.mockRejectedValue(new TRPCClientError('lost'));
  // The first two looks allow the save without comparing anything; only the third calls `isKnown`.
  visit.look.mockResolvedValueOnce(true).mockResolvedValueOnce(true); // nor could the saved values be read
  // The third look finds 'Lena M.', the first attempt and not the latest one. Remembering only the
  // last value sent would lead to a question here.
  for (const name of ['Lena M.', 'Lena Maria', 'Lena Marie']) {
    visit.type(name);
    await visit.submit();
  }
  expect(visit.send).toHaveBeenCalledTimes(3);
  expect(visit.ask).not.toHaveBeenCalled();
});

test('what was thrown away while the saved values were being read is not sent', async () => {
  let answer = (_may: boolean) => {};
  const mayReplace = vi.fn(() => new Promise<boolean>((resolve) => (answer = resolve)));
  const { result } = renderHook(() =>
    useForm({ schema: personSchema, place: 'person', saved: PERSON, mayReplace }),
  );
  act(() => result.current.setValue('name', 'Lena M.', { shouldDirty: true }));
  const send = vi.fn(() => Promise.resolve());
  // Not awaited yet: it has to hang in `mayReplace` while the entries are thrown away.
  const submitted = result.current.submit(send)();
  await vi.waitFor(() => expect(mayReplace).toHaveBeenCalled());
  result.current.discard();
  // The look itself says yes. The discard in between is what turns this into a no.
  answer(true);
  await act(() => submitted);
  expect(send).not.toHaveBeenCalled();
});

test('a form that begins anew goes on from what it shows by then', async () => {
  const ask = vi.fn(() => Promise.resolve(false));
  const present = { name: 'Lena Hoffmann', city: 'Bonn' };
  const { rerender, result } = renderHook(
    (saved: typeof PERSON) =>
      useForm({
        schema: personSchema,
        place: 'person',
        saved,
        mayReplace: async (isKnown) => isKnown(present) || ask(),
      }),
    { initialProps: PERSON },
  );
  const type = (name: string) => act(() => result.current.setValue('name', name, { shouldDirty: true }));
  type('Lena M.');
  // The name still has 'Lena' as its origin here; without the reset that follows, the submit would
  // ask.
  rerender(present);
  // Drops entry and origin, so the next change starts from 'Lena Hoffmann', which is also what the
  // look finds.
  act(() => result.current.reset());
  type('Lena Hofmann');
  await act(() => result.current.submit(() => Promise.resolve())());
  expect(ask).not.toHaveBeenCalled();
});

test('entries that say nothing of where they started go on from what is saved', async () => {
  // Without the origins among the entries, the saved value at hand, 'Lena', is taken as the
  // origin, and it matches the record.
  unsavedTexts.keep('person', () => ({ name: 'Lena M.' })); // as earlier versions have kept them
  const { ask, send, submit } = visitPerson(PERSON);
  await submit();
  expect(ask).not.toHaveBeenCalled();
  expect(send).toHaveBeenCalledExactlyOnceWith({ name: 'Lena M.', city: 'Münster' });
});

test('a form without own entries shows those of another window, and lets go of them with it', async () => {
  const { result } = renderHook(() => useForm({ schema, place: 'title', defaultValues: { title: '' } }));

  await writeInOtherWindow('title', { title: 'Anfechtung' });
  expect([result.current.getValues('title'), result.current.isUnsaved]).toEqual(['Anfechtung', true]);
  // Without values, the other window's entries are gone, and this form goes back to its default.
  await writeInOtherWindow('title');
  expect([result.current.getValues('title'), result.current.isUnsaved]).toEqual(['', false]);

  // From its first own change on, the form no longer follows other windows.
  act(() => result.current.setValue('title', 'Irrtum', { shouldDirty: true }));
  await writeInOtherWindow('title', { title: 'Anfechtung' });
  expect(result.current.getValues('title')).toBe('Irrtum');
  await act(() => result.current.submit(async () => {})());
  // The count of changes is not set back by sending, so the form does not start following again.
  await writeInOtherWindow('title', { title: 'Täuschung' });
  expect(result.current.getValues('title')).toBe('Irrtum');
});
