/*
 * Plays a small screen through failing, silent and repeated requests and checks what the user sees
 * and what the backend is asked. The page's hooks talk to a stubbed backend whose answers the test
 * swaps between steps. Typed text and cached queries live outside the component, so the test can
 * unmount the page and open it again, and each test has to clear both afterwards.
 */
import { QueryClientProvider, useQuery } from '@tanstack/react-query';
import { render, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { TRPCError } from '@trpc/server';
import { Button } from '@veltrana/design-system/button';
import { TextField } from '@veltrana/design-system/TextField';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { z } from 'zod';

import { Toaster } from '@/components/errors/Toaster';
import { useForm } from '@/hooks/useForm';
import { api, queryClient } from '@/lib/api';
import { createMutation } from '@/lib/api/createMutation';
import { stubBackend } from '@/lib/api/stubBackend.testing';
import { forgetUnsavedText } from '@/lib/userData';

import { Loaded } from './Loaded';

/**
 * A whole screen, as short as it can be written: a form, a list and a toggle. Nothing in it speaks of silent
 * connections, double clicks or lost text. The tests below show what it does about them all the same.
 */
function SetsPage() {
  const sets = useQuery(api.flashcards.sets.getAll.queryOptions());
  // `mutateAsync` returns a promise that the submit handler passes on to the form; the toggle
  // needs none, so `mutate` will do.
  const { mutateAsync: addSet } = useAddSet();
  const { mutate: toggleStar } = useToggleStar();
  const form = useForm({ schema: setSchema, place: 'new-set', defaultValues: { name: '' } });

  // The form is emptied in `onSuccess` alone, so a request that fails leaves the name in the field
  // for another try.
  return (
    <>
      <form noValidate onSubmit={form.submit((set) => addSet(set, { onSuccess: () => form.reset() }))}>
        <TextField label="Name" {...form.field('name')} />
        <Button type="submit" loading={form.formState.isSubmitting}>
          Set erstellen
        </Button>
      </form>
      <Loaded query={sets} failure="Deine Sets konnten nicht geladen werden" empty="Noch keine Sets">
        {(all) =>
          all.map(({ id, isStarred, name }) => (
            <Button key={id} aria-pressed={isStarred} onClick={() => toggleStar({ setId: id })}>
              {name}
            </Button>
          ))
        }
      </Loaded>
    </>
  );
}

/**
 * Trimming comes before the length check, so a name of three spaces becomes an empty string and is
 * turned down.
 */
const setSchema = z.object({ name: z.string().trim().min(1, 'Gib dem Set einen Namen.') });
const useAddSet = createMutation(api.flashcards.sets.upsert, {
  toast: { mode: 'error-only', errorTitle: 'Das Set wurde nicht erstellt' },
});
const useToggleStar = createMutation(api.flashcards.sets.toggleIsStarred, { toast: { mode: 'error-only' } });

const SETS = 'flashcards.sets.getAll';
const ADD = 'flashcards.sets.upsert';
const STAR = 'flashcards.sets.toggleIsStarred';
const set = (name: string) => ({ id: name, name, isStarred: false });

// The fake clock also moves along with real time, so that `findBy` and `waitFor` keep polling
// while the test can still jump ahead.
beforeEach(() => void vi.useFakeTimers({ shouldAdvanceTime: true }));
afterEach(() => {
  forgetUnsavedText();
  queryClient.clear();
  vi.unstubAllGlobals();
});

function open() {
  return render(
    <QueryClientProvider client={queryClient}>
      <SetsPage />
      <Toaster />
    </QueryClientProvider>,
  );
}

test('a new set outlives silence, a refusal and another page, and is stored once', async () => {
  // Later steps change the entries of this same object, so the stub has to look an answer up at
  // each call and not copy them at the start.
  const answers: Record<string, unknown> = { [SETS]: new TRPCError({ code: 'INTERNAL_SERVER_ERROR' }) };
  const called = stubBackend(answers);
  const user = userEvent.setup({ advanceTimers: vi.advanceTimersByTime });
  const field = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Name' });
  const button = (name: string) => screen.findByRole('button', { name });
  const timesCalled = (path: string) => called.mock.calls.filter(([name]) => name === path).length;

  const { unmount } = open();
  await screen.findByText('Deine Sets konnten nicht geladen werden'); // and not "Noch keine Sets"
  await user.type(field(), 'Zivilrecht');
  unmount();
  answers[SETS] = [set('Strafrecht')];
  open();
  expect(field().value).toBe('Zivilrecht');

  answers[ADD] = new Promise(() => {});
  await user.click(await button('Set erstellen'));
  // The request is never answered, so the message can only come from a limit on the waiting, which
  // 25 seconds are enough to reach.
  await vi.advanceTimersByTimeAsync(25_000);
  await screen.findByText('Das Set wurde nicht erstellt');
  answers[ADD] = new TRPCError({ code: 'FORBIDDEN' });
  await user.click(await button('Set erstellen'));
  // A second call shows that the button works again after the first one was given up.
  await waitFor(() => expect(timesCalled(ADD)).toBe(2));
  expect(field().value).toBe('Zivilrecht');

  answers[ADD] = set('Zivilrecht');
  answers[SETS] = [set('Strafrecht'), set('Zivilrecht')];
  await user.dblClick(await button('Set erstellen'));
  // This button exists only once the list has been fetched again and holds the new set.
  await user.dblClick(await button('Zivilrecht'));
  await waitFor(() => expect(timesCalled(STAR)).toBe(1));
  // Three calls: the silent one, the refused one, and a single one for the double click.
  expect([field().value, timesCalled(ADD)]).toEqual(['', 3]);
});
