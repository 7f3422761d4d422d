/*
 * Connects the generator dialog to the AI request, the card store and the writes that save cards.
 * A submitted text becomes a promise kept under its place, so an answer still arrives if the
 * dialog is closed and mounted again; its cards then go into the store. From there they are saved
 * singly, saved together or handed to the editor. Temporary ids identify a card until it is saved,
 * and they also guard against saving it twice at once.
 */
import type { AiFlashcardGenerationInput, GeneratedFlashcard } from '@veltrana/shared/flashcards/generated';
import type { FlashcardCreatedBy, FlashcardCreationLocation } from '@veltrana/shared/flashcards/inputs';
import type { FlashcardOverviewItem } from '@veltrana/shared/flashcards/records';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { api, queryClient } from '@/lib/api';
import { getErrorText, hasClientErrorIdentifier } from '@/lib/errorHandling/clientError';
import { toast } from '@/lib/errorHandling/toast';
import { useCreateManyFlashcardsMutation, useInvalidateFlashcards } from '@/lib/flashcards/mutations';
import { getIds } from '@/lib/flashcards/selection';
import { reportError } from '@/lib/logger';
import {
  type AiGeneratedFlashcard,
  type FlashcardAiGeneratorDialogState,
  useAiFlashcardGeneratorStore,
} from '@/stores/flashcards/aiFlashcardGenerator.store';
import { useFlashcardEditorStore } from '@/stores/flashcards/flashcardEditor.store';

import { useUpsertFlashcardMutation } from '../editor/useUpsertFlashcardMutation';
import { cardsUnderWay, placesOfGeneration, useKeptCards } from './unfinishedGeneration';

type GeneratorStore = ReturnType<typeof useAiFlashcardGeneratorStore.getState>;

type GeneratorFormOptions = Pick<
  GeneratorStore,
  'addGeneratedCards' | 'closeDialog' | 'removeGeneratedCard' | 'resetCards'
> & {
  /** What the cards are about, where they are made beside it. */
  contentPieceId: string | null;
  contentPieceType: FlashcardOverviewItem['contentPieceType'];
  creationLocation: FlashcardCreationLocation;
  dialogState: FlashcardAiGeneratorDialogState;
};

export type AiFlashcardGeneratorFormApi = ReturnType<typeof useAiFlashcardGeneratorForm>;

/** Lets the AI write cards from a text, and saves those that the user wants. */
export function useAiFlashcardGeneratorForm({
  addGeneratedCards,
  closeDialog,
  removeGeneratedCard,
  resetCards,
  contentPieceId,
  contentPieceType,
  creationLocation,
  dialogState,
}: GeneratorFormOptions) {
  const isOpen = dialogState.state === 'open';
  // A closed dialog reads as empty lists, so the code below needs no further check for it.
  const cardFields = isOpen ? dialogState.generatedCards : NOTHING;
  const selectedSets = isOpen ? dialogState.selectedSets : NOTHING;
  const hasCards = cardFields.length > 0;
  const places = placesOfGeneration(contentPieceId);
  // Restores kept cards in a layout effect, which runs before the effect in useGeneration can add
  // a new answer to them.
  useKeptCards(places.cards, dialogState);
  const generation = useGeneration({ addGeneratedCards, hasCards, place: places.cards });

  const { mutateAsync: upsertCard } = useUpsertFlashcardMutation();
  const { mutateAsync: createMany } = useCreateManyFlashcardsMutation();
  const { invalidateFlashcards } = useInvalidateFlashcards();
  const { isSaving, trackSaving } = useSavingCards();
  // Common to single and joint saves. The sets are those selected at the latest render, not those
  // chosen when the cards were generated.
  const place = {
    contentPieceId,
    contentPieceType,
    creationLocation,
    setIds: getIds(selectedSets),
    tagIds: [],
  };

  // Does not mark the card as saved itself, unlike saveCards; it hands the temporary id to the
  // mutation and asks it not to close.
  const saveCard = ({ content, model, tempId }: AiGeneratedFlashcard) =>
    trackSaving([tempId], () =>
      upsertCard({ ...place, content, createdBy: createdByAi(model) }, { tempId, shouldClose: false }),
    );

  const saveCards = (cards: readonly AiGeneratedFlashcard[]) =>
    trackSaving(getTempIds(cards), async () => {
      const created = await createMany({
        ...place,
        cards: cards.map(({ content, model }) => ({ content, createdBy: createdByAi(model) })),
      });
      const { markCardAsSaved } = useAiFlashcardGeneratorStore.getState();
      // Matches by position: the second record marks the second card. This needs one record per
      // card in the order sent, so cards that may turn into several must not come through here.
      for (const [index, { id, sets }] of created.entries()) {
        markCardAsSaved(cards[index]!.tempId, { flashcardId: id, sets });
      }
      // Awaited inside trackSaving, so the cards count as being saved until the refresh is
      // through.
      await invalidateFlashcards();
      const { length } = created;
      toast.success(`${length === 1 ? 'Karteikarte' : `${length} Karteikarten`} erfolgreich erstellt`);
    });

  // Note that hasNoUnsavedCards is also true for an empty list, so it says nothing about whether
  // there are cards.
  return {
    ...generation,
    sourcePlace: places.text,
    cardFields,
    selectedSets,
    hasCards,
    showGeneratedCards: isOpen && hasCards,
    hasSavedCards: cardFields.some((card) => card.isSaved),
    hasNoUnsavedCards: cardFields.every((card) => card.isSaved),
    isSaving,

    // An index without a card and a card already on its way are ignored. The promise can be
    // dropped because trackSaving catches failures.
    handleSaveCard: (index: number) => {
      const card = cardFields[index];
      if (card && !isSaving(card)) void saveCard(card);
    },

    // Given A, a cloze text and B, this sends one joint write for A and B and one single write for
    // the cloze text. They run independently, so one failing does not hold up the other. Cards
    // saved or on their way are left out.
    handleSaveAll: () => {
      const unsaved = cardFields.filter((card) => !card.isSaved && !isSaving(card));
      // A cloze text becomes one card for each gap.
      const isCloze = ({ content }: AiGeneratedFlashcard) => content.type === 'clozeDeletion';
      const others = unsaved.filter((card) => !isCloze(card));
      if (others.length > 0) void saveCards(others);
      for (const card of unsaved.filter(isCloze)) void saveCard(card);
    },

    // Saves nothing and leaves the card in the list. The editor is first put into its create
    // state, then filled with the content and the selected sets, which is why no preselected set
    // is given. The temporary id goes along so that the editor's card can be related to this one.
    handleEditCard: (tempId: string, createdBy: FlashcardCreatedBy) => {
      const card = cardFields.find((candidate) => candidate.tempId === tempId);
      if (!card) {
        reportError(new Error('Generated card to edit not found'), {
          operation: 'aiFlashcardGenerator.editCard',
        });
        return;
      }
      const { setCreateFlashcardState, updateEditorFlashcard } = useFlashcardEditorStore.getState();
      const piece = { contentPieceId, contentPieceType };
      setCreateFlashcardState({
        ...piece,
        initialCreator: toInitialCreator(createdBy),
        preSelectedSet: null,
      });
      updateEditorFlashcard({ ...piece, content: card.content, sets: [...selectedSets], tags: [], tempId });
    },

    handleDeleteCard: removeGeneratedCard,
    handleDiscardAll: resetCards,
    handleCloseDialog: closeDialog,
  };
}

/**
 * One shared array keeps the same reference between renders, and never[] fits cards as well as
 * sets.
 */
const NOTHING: never[] = [];

const getTempIds = (cards: readonly AiGeneratedFlashcard[]) => cards.map(({ tempId }) => tempId);

const createdByAi = ({ name, provider }: GeneratedFlashcard['model']) =>
  ({ type: 'ai', modelName: name, modelProvider: provider }) as const;

/**
 * Only the two AI origins carry a model; any other gives a plain false. The model's fields are
 * renamed back to the short names used on generated cards.
 */
function toInitialCreator(createdBy: FlashcardCreatedBy) {
  if (createdBy.type !== 'ai' && createdBy.type !== 'ai-user-edited')
    return { wasInititiallyCreatedByAi: false };
  const { modelName: name, modelProvider: provider } = createdBy;
  return { wasInititiallyCreatedByAi: true, model: { name, provider } };
}

// ————— Generating —————

const NO_CARDS_TEXT =
  'Die KI konnte aus dem Text keine Karteikarten erstellen. Bitte versuche es mit einem anderen Text oder formuliere ihn um. Wir lassen das Erstellen von Karteikarten nur auf Basis von juristischen Texten zu.';
const UNKNOWN_ERROR_TEXT = 'Ein unbekannter Fehler ist aufgetreten. Bitte versuche es später erneut.';

type GenerationOptions = Pick<GeneratorStore, 'addGeneratedCards'> & { hasCards: boolean; place: string };

/**
 * Follows one answer at a time. Submitting stores the promise in the shared map and in state; the
 * effect waits for it, clears both and then shows either the cards or an error.
 */
function useGeneration({ addGeneratedCards, hasCards, place }: GenerationOptions) {
  // Picks up an answer still under way from before this mount, so the loading state is there from
  // the first render.
  const [answer, setAnswer] = useState(() => cardsUnderWay.get(place));
  const [generationError, setGenerationError] = useState<string | null>(null);
  const listedResult = useRef<readonly GeneratedFlashcard[]>(undefined);

  // Reads the current hasCards when the answer arrives, without making the effect run again each
  // time the list changes.
  const listCards = useEffectEvent((cards: readonly GeneratedFlashcard[]) => {
    // Compared by reference, as an answer served from the cache is the same array. With A
    // discarded and B left, sending the text again changes nothing; with the list empty, both
    // cards are added again.
    if (hasCards && cards === listedResult.current) return;
    listedResult.current = cards;
    addGeneratedCards(cards);
  });

  useEffect(() => {
    let isShown = true;
    function take(show: () => void) {
      if (!isShown) return; // whoever looks at something else meanwhile finds the answer on coming back
      cardsUnderWay.delete(place);
      setAnswer(undefined);
      show();
    }
    // Passing both handlers to one then keeps them apart: an error thrown while listing cards is
    // not reported as a failed generation.
    answer?.then(
      (cards) => take(() => listCards(cards)),
      (error: unknown) => take(() => setGenerationError(describeFailure(error))),
    );
    // Also runs when a newer answer takes over, so a late result of the earlier one is ignored.
    return () => void (isShown = false);
  }, [answer, place]);

  return {
    generationError,
    isGenerating: answer !== undefined,

    /** An equal text costs no second answer, unless the first one was a failure. */
    handleSubmit: (input: AiFlashcardGenerationInput) => {
      const cards = queryClient.fetchQuery(api.ai.generateAiFlashcards.queryOptions(input));
      cards.catch(() => {}); // the effect above listens a moment later, or when somebody comes back
      // Kept outside the component before the state changes, so closing the dialog right away does
      // not lose the answer. A new submission replaces the entry of the same place.
      cardsUnderWay.set(place, cards);
      setGenerationError(null);
      setAnswer(cards);
    },
  };
}

/**
 * A refusal, where the text yielded no cards, gets its own advice; other errors get their own text
 * or the general fallback.
 */
function describeFailure(error: unknown) {
  const isRefused = hasClientErrorIdentifier(error, 'no-ai-flashcards-generated');
  return isRefused ? NO_CARDS_TEXT : getErrorText(error, UNKNOWN_ERROR_TEXT);
}

/** Which cards are on their way: pressed twice, a button must not save one twice. */
function useSavingCards() {
  const [saving, setSaving] = useState<readonly string[]>([]);

  // Never rejects, so callers may drop the promise. It does not check for duplicates itself;
  // callers ask isSaving first.
  async function trackSaving(tempIds: readonly string[], save: () => Promise<unknown>) {
    // Updates from the previous list, because several cloze cards start in the same turn and would
    // otherwise overwrite each other's ids.
    setSaving((others) => [...others, ...tempIds]);
    try {
      await save();
    } catch {
      // The write has told of its failure, and the cards can be saved again.
    } finally {
      // Releases just the ids of this call, after success and failure alike, while other saves
      // stay marked.
      setSaving((others) => others.filter((tempId) => !tempIds.includes(tempId)));
    }
  }

  return { isSaving: ({ tempId }: AiGeneratedFlashcard) => saving.includes(tempId), trackSaving };
}
