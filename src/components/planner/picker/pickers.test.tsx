import { fireEvent, screen, waitFor, within } from '@testing-library/react';
import type { LernpaketDraft } from '@veltrana/shared/planner/records';
import { planOf } from '@veltrana/shared/planner/samplePlan.testing';
import { useState } from 'react';
import { beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { flashcardQueries } from '@/lib/flashcards/queries';
import { learningPathQueries } from '@/lib/learning-paths/queries';
import { contentQueries, libraryQueries } from '@/lib/library/queries';

import { providePlanner } from '../planner.testing';
import { ContentPickerDialog } from './ContentPickerDialog';
import { LernpfadPickerDialog } from './LernpfadPickerDialog';

const show = providePlanner();
const onSubmit = vi.fn<(draft: LernpaketDraft) => Promise<boolean> | boolean>();

const legalArea = { id: 'bgb', legalAreaName: 'BGB AT' };
const cases = Array.from({ length: 151 }, (_, index) => ({
  __typename: 'Case' as const,
  id: `case-${index}`,
  title: `Fall ${index}`,
  legalArea,
}));

beforeEach(() => {
  onSubmit.mockReset().mockReturnValue(true);
  for (const ofKind of Object.values(contentQueries)) queryClient.setQueryData(ofKind().queryKey, []);
  queryClient.setQueryData(libraryQueries.cases().queryKey, cases);
  queryClient.setQueryData(libraryQueries.articles().queryKey, [
    { __typename: 'Article', id: 'article', title: 'Willenserklärung', legalArea },
  ]);
  queryClient.setQueryData(flashcardQueries.allSets().queryKey, []);
  queryClient.setQueryData(learningPathQueries.all().queryKey, [
    {
      id: 'path',
      title: 'Kaufrecht',
      allUnits: [
        { id: 'u1', title: 'Einstieg', contentPieces: [{ __typename: 'Case', id: 'case-1' }] },
        { id: 'u2', title: 'Mängel', contentPieces: [{ __typename: 'Article', id: 'article' }] },
      ],
    },
  ]);
});

function openPicker(Picker: typeof ContentPickerDialog, existingContentIds: string[] = []) {
  show(planOf([]), () => {
    const [isOpen, setIsOpen] = useState(true);
    return (
      <>
        <button onClick={() => setIsOpen(true)}>Wieder öffnen</button>
        <Picker
          open={isOpen}
          onOpenChange={setIsOpen}
          existingContentIds={existingContentIds}
          deselectedContentIds={['case-2']}
          onSubmit={onSubmit}
        />
      </>
    );
  });
  return screen.findByText('Auswahl');
}

// By text: asking 150 rows for their roles takes seconds.
const pressText = (text: string) => fireEvent.click(screen.getByText(text));
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));
const choose = (name: string) => fireEvent.click(screen.getByRole('radio', { name }));
const selection = () => within(screen.getByRole('complementary', { name: 'Auswahl' }));

test('all matches are picked at once, also those that the list does not show, but none twice', async () => {
  await openPicker(ContentPickerDialog, ['case-1', 'case-2']);
  expect(screen.getAllByText(/^Fall \d+$/)).toHaveLength(150);
  expect(screen.getByLabelText('Fall 1')).toHaveProperty('disabled', true);
  expect(screen.getByText('Im Lernziel')).toBeDefined();
  expect(screen.getByText('Übersprungen')).toBeDefined();

  pressText('Alle aufnehmen');
  expect(screen.getByText(/^149 Inhalte · ≈/)).toBeDefined();
  pressText('Alle entfernen');
  expect(screen.getByText('0 Inhalte · 0 min')).toBeDefined();
});

test('a place in the library holds for every kind that has it', async () => {
  await openPicker(ContentPickerDialog);
  press('BGB AT 151');
  choose('Recht Aktuell');
  expect(screen.getByText('Alle Urteile')).toBeDefined();
  choose('Artikel');
  expect(screen.getByRole('button', { name: 'BGB AT 1' }).getAttribute('aria-current')).toBe('true');
  choose('Karteikarten-Sets');
  expect(screen.getByText('Noch keine Karteikarten-Sets')).toBeDefined();
});

test('picked contents come back after a refusal, and closing asks before they are lost', async () => {
  onSubmit.mockResolvedValueOnce(false);
  await openPicker(ContentPickerDialog);
  fireEvent.click(screen.getByLabelText('Fall 3'));
  press('Lerninhalt anlegen');
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Lerninhalt anlegen' })).toHaveProperty('disabled', false),
  );
  expect(onSubmit.mock.lastCall![0]).toMatchObject({ art: 'inhalte', name: 'Fälle · BGB AT' });

  press('Schließen');
  fireEvent.click(await screen.findByRole('button', { name: 'Weiter auswählen' }));
  expect(await selection().findByText('1 Inhalt · ≈ 45 min')).toBeDefined();
  press('Schließen');
  fireEvent.click(await screen.findByRole('button', { name: 'Verwerfen' }));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});

test('a late answer closes nothing that was opened meanwhile', async () => {
  let answer: (isTaken: boolean) => void = () => {};
  onSubmit.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await openPicker(ContentPickerDialog);
  fireEvent.click(screen.getByLabelText('Fall 3'));
  press('Lerninhalt anlegen');
  press('Schließen');
  fireEvent.click(await screen.findByRole('button', { name: 'Verwerfen' }));
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());

  press('Wieder öffnen');
  fireEvent.click(await screen.findByLabelText('Fall 4'));
  answer(true);
  await new Promise((resolve) => setTimeout(resolve));
  expect(selection().getByText('Fall 4')).toBeDefined();
  expect(screen.getByRole('button', { name: 'Lerninhalt anlegen' })).toHaveProperty('disabled', false);
});

test('a learning path comes with all its lessons, and without those that are not needed', async () => {
  await openPicker(LernpfadPickerDialog);
  fireEvent.click(screen.getByRole('button', { name: 'Kaufrecht' }));
  expect(selection().getByText('2 von 2 Lektionen')).toBeDefined();
  fireEvent.click(screen.getByRole('checkbox', { name: /Mängel/ }));
  expect(selection().getByText('1 von 2 Lektionen')).toBeDefined();

  press('Lerninhalt anlegen');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  expect(onSubmit).toHaveBeenCalledExactlyOnceWith({
    art: 'lernpfad',
    name: 'Lernpfad Kaufrecht',
    lernpfad: { learningPathId: 'path', title: 'Kaufrecht' },
    items: [expect.objectContaining({ contentId: 'case-1', lesson: { index: 0, title: 'Einstieg' } })],
  });
});
