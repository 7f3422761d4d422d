/*
 * Drives the whole generator dialog as a user would, with three mocks standing behind the server
 * procedures. Each test starts with the dialog open for the set "kauf", enters a text and then
 * follows its cards through discarding, saving, reopening or editing. Stores, query cache and kept
 * generations live outside the rendered tree, so they are emptied around each test.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { TRPCError } from '@trpc/server';
import type { AiFlashcardGenerationInput, GeneratedFlashcard } from '@veltrana/shared/flashcards/generated';
import type { FlashcardsCreateManyInput, FlashcardUpsertInput } from '@veltrana/shared/flashcards/inputs';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

import { queryClient } from '@/lib/api';
import { answerBy, procedure, router } from '@/lib/stubProcedures.testing';
import { useAiFlashcardGeneratorStore } from '@/stores/flashcards/aiFlashcardGenerator.store';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

import { AiFlashcardGeneratorDialog } from './AiFlashcardGeneratorDialog';
import { dropGeneration } from './unfinishedGeneration';

const generate = vi.fn<(input: AiFlashcardGenerationInput) => Promise<GeneratedFlashcard[]>>();
const upsert = vi.fn<(card: FlashcardUpsertInput) => unknown>();
const createMany = vi.fn<(cards: FlashcardsCreateManyInput) => unknown>();

// The dialog is opened in the store before rendering, so it is there from the first render. Mocks
// are reset first, so no queued answer of an earlier test is left over.
beforeEach(() => {
  // The parser returns its input unchanged; the type is a mere cast, so no schema checks what the
  // mocks receive.
  const takes = <Input,>() => procedure.input((input: unknown) => input as Input);
  const platform = router({
    ai: router({
      generateAiFlashcards: takes<AiFlashcardGenerationInput>().query(({ input }) => generate(input)),
    }),
    flashcards: router({
      upsert: takes<FlashcardUpsertInput>().mutation(({ input }) => upsert(input)),
      createMany: takes<FlashcardsCreateManyInput>().mutation(({ input }) => createMany(input)),
    }),
  });
  answerBy(platform);
  for (const procedureMock of [generate, upsert, createMany]) procedureMock.mockReset();
  // The tests send the same text, so an answer left in the cache could be served without a call to
  // generate.
  queryClient.clear();
  useAiFlashcardGeneratorStore.getState().openDialog({ id: 'kauf', name: 'Kaufrecht' });
  render(
    <QueryClientProvider client={queryClient}>
      <AiFlashcardGeneratorDialog />
    </QueryClientProvider>,
  );
});
// Null names the place used for all pages, which is where this dialog keeps its text, its cards
// and the answer under way.
afterEach(() => {
  useAiFlashcardGeneratorStore.reset();
  useFlashcardEditorStore.reset();
  dropGeneration(null);
  vi.unstubAllGlobals();
});

const model = { name: 'm', provider: 'p' };
/**
 * The words double as temporary id and question: "A" gives a card with id "A" and the question
 * "A?".
 */
const question = (words: string): GeneratedFlashcard => ({
  tempId: words,
  model,
  content: { type: 'standard', question: `<p>${words}?</p>`, answer: '<p>Ja</p>' },
});
const cloze: GeneratedFlashcard = {
  tempId: 'cloze',
  model,
  content: { type: 'clozeDeletion', clozeDeletion: '<p>Die <span data-cloze-id="1">Frist</span> läuft</p>' },
};

const button = (name: string) => screen.getByRole<HTMLButtonElement>('button', { name });
const press = (name: string) => fireEvent.click(button(name));

async function generateFrom(text: string) {
  fireEvent.change(screen.getByLabelText('Text für Karteikarten *'), { target: { value: text } });
  await generateOnceValid();
}

/**
 * The button is enabled only after the form has found the text valid, which does not happen at
 * once, so a click right after typing could hit a disabled button.
 */
async function generateOnceValid() {
  await waitFor(() => expect(button('Karteikarten generieren').disabled).toBe(false));
  press('Karteikarten generieren');
}

const TEXT = 'Ein Text von 25 Zeichen ..';

// Four presses lead to two calls: the first fails, the second brings A and B, and the last two are
// served from the answer already there.
test('a text is sent once, unless that failed or its cards were thrown away', async () => {
  generate
    .mockRejectedValueOnce(new TRPCError({ code: 'UNPROCESSABLE_CONTENT' }))
    .mockResolvedValueOnce([question('A'), question('B')]);
  await generateFrom(TEXT);
  await screen.findByText(/^Ein unbekannter Fehler/);
  press('Karteikarten generieren');
  await screen.findByText('Generierte Karteikarten (2)');

  // With B still listed, the same answer must not bring the discarded card back, so the count
  // stays at 1 after the button has come to rest.
  fireEvent.click(screen.getAllByRole('button', { name: 'Verwerfen' })[0]!);
  press('Karteikarten generieren');
  await waitFor(() => expect(button('Karteikarten generieren').getAttribute('aria-busy')).toBeNull());
  screen.getByText('Generierte Karteikarten (1)');

  // With the list empty, the same answer is listed again in full, hence 2 cards without a further
  // call.
  press('Alle verwerfen');
  press('Karteikarten generieren');
  await screen.findByText('Generierte Karteikarten (2)');
  expect(generate).toHaveBeenCalledTimes(2);
  expect(generate).toHaveBeenLastCalledWith({ content: TEXT, maximumAmountOfCards: null });
});

/**
 * Waits until the dialog is really gone before opening it again, so the returned text field
 * belongs to a fresh form. The store is changed outside an event, hence the act.
 */
async function reopen(set?: { id: string; name: string }) {
  fireEvent.keyDown(screen.getByRole('dialog'), { key: 'Escape' });
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  act(() => useAiFlashcardGeneratorStore.getState().openDialog(set));
  return screen.findByLabelText<HTMLTextAreaElement>('Text für Karteikarten *');
}

// First reopens with an unsaved card and finds text and card, then saves it and finds neither.
test('text and cards outlive the dialog until they are saved', async () => {
  generate.mockResolvedValueOnce([question('A')]);
  upsert.mockResolvedValueOnce({ id: 'a', sets: [] });
  await generateFrom(TEXT);
  await screen.findByText('Generierte Karteikarten (1)');
  expect((await reopen()).value).toBe(TEXT);
  screen.getByText('Generierte Karteikarten (1)');

  press('Speichern');
  await screen.findByText('Gespeichert');
  expect((await reopen()).value).toBe('');
  expect(screen.queryByText(/^Generierte Karteikarten/)).toBeNull();
});

// Generated while "kauf" was chosen and reopened for "miete": the save must carry the later set
// alone.
test('cards that were left unsaved go into the set that the dialog is opened for by now', async () => {
  generate.mockResolvedValueOnce([question('A')]);
  upsert.mockResolvedValueOnce({ id: 'a', sets: [] });
  await generateFrom(TEXT);
  await screen.findByText('Generierte Karteikarten (1)');
  await reopen({ id: 'miete', name: 'Mietrecht' });
  press('Speichern');
  await screen.findByText('Gespeichert');
  expect(upsert.mock.calls).toMatchObject([[{ setIds: ['miete'] }]]);
});

test('who closes the dialog while the AI writes finds its cards on coming back', async () => {
  // The promise runs its callback at once, so answer is assigned before the test calls it; this
  // holds the generation open across the reopening.
  let answer!: (cards: GeneratedFlashcard[]) => void;
  generate.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  await generateFrom(TEXT);
  expect((await reopen()).value).toBe(TEXT);
  expect(button('Karteikarten generieren').getAttribute('aria-busy')).toBe('true');

  answer([question('A')]);
  await screen.findByText('Generierte Karteikarten (1)');
  // One call shows that the reopened dialog waited for the answer already under way instead of
  // asking again.
  expect(generate).toHaveBeenCalledTimes(1);
});

// Of three cards, A and B go out in one createMany and the cloze text in an upsert of its own.
// That upsert fails first, which leaves two cards saved and one to retry.
test('all cards are saved into the chosen sets, cloze texts by themselves', async () => {
  generate.mockResolvedValueOnce([question('A'), cloze, question('B')]);
  const sets = [{ id: 'kauf', name: 'Kaufrecht' }];
  // Returns one record per card in the given order, which is what the matching by index relies on.
  createMany.mockImplementationOnce(({ cards }) => cards.map((_, index) => ({ id: `${index}`, sets })));
  upsert.mockRejectedValueOnce(new Error('no answer')).mockResolvedValueOnce({ id: 'c', sets });

  await generateFrom(TEXT);
  await screen.findByText('Generierte Karteikarten (3)');
  press('Alle Karten in Set speichern');
  await waitFor(() => expect(screen.getAllByText('Gespeichert')).toHaveLength(2));
  expect(createMany.mock.calls).toMatchObject([
    [{ setIds: ['kauf'], cards: [{ createdBy: { type: 'ai', modelName: 'm' } }, {}] }],
  ]);
  expect(button('Alle verwerfen').disabled).toBe(true);

  // The one that failed can be saved again, and only once at a time.
  const failed = within(screen.getByRole('article', { name: 'Die … läuft' }));
  const save = await failed.findByRole('button', { name: 'Speichern' });
  // The failed attempt must have released the card first, or the clicks below would be ignored.
  await waitFor(() => expect(save.getAttribute('aria-busy')).toBeNull());
  fireEvent.click(save);
  fireEvent.click(save);
  await screen.findByText(/^Alle Karten sind gespeichert/);
  // The failed attempt and one retry make two; the second click of the pair adds none.
  expect(upsert).toHaveBeenCalledTimes(2);
});

// Editing only fills the editor: the origin arrives as a flag with the model, and the sets are
// those chosen in the generator.
test('a card that is changed first opens in the editor with its text, origin and sets', async () => {
  generate.mockResolvedValueOnce([question('A')]);
  await generateFrom(TEXT);
  fireEvent.click(await screen.findByRole('button', { name: 'Bearbeiten und speichern' }));
  expect(useFlashcardEditorStore.getState().editorState).toMatchObject({
    state: 'create',
    wasInititiallyCreatedByAi: true,
    model,
    flashcard: { tempId: 'A', content: question('A').content, sets: [{ id: 'kauf' }] },
  });
});
