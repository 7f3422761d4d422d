import { isEmptyHtml } from '@veltrana/rich-text/html.utils';
import type {
  FlashcardContent,
  FlashcardSchemaStep,
  FlashcardType,
} from '@veltrana/shared/flashcards/content';
import { flashcardUpsertInputSchema, type FlashcardUpsertInput } from '@veltrana/shared/flashcards/inputs';
import type { z } from 'zod';

import { FLASHCARD_TYPE_TABLE } from './cardTypes';
import { EMPTY_EDITOR_HTML } from './editorHtml';

/** Sets and tags are chosen elsewhere: the editor's store has them. */
export const flashcardFormSchema = flashcardUpsertInputSchema.omit({ setIds: true, tagIds: true });
/** A card while it is written: any text may still be missing. */
export type FlashcardFormValues = z.input<typeof flashcardFormSchema>;
export type FlashcardFormOutput = z.output<typeof flashcardFormSchema>;

type FlashcardOrigin = Pick<
  FlashcardFormValues,
  'contentPieceId' | 'contentPieceType' | 'createdBy' | 'creationLocation'
>;

export function emptyFormValues(type: FlashcardType, origin: FlashcardOrigin): FlashcardFormValues {
  return { ...origin, content: FLASHCARD_TYPE_TABLE[type].emptyContent };
}

// ————— What has changed —————

type Compared = Pick<FlashcardFormValues, 'content'> & Pick<FlashcardUpsertInput, 'setIds' | 'tagIds'>;

/** Two cards are the same when their snapshots are: whatever nobody sees or chose is left out. */
export function toComparableFormSnapshot({ content, setIds, tagIds = [] }: Compared) {
  return JSON.stringify([toComparableContent(content), setIds.toSorted(), tagIds.toSorted()]);
}

/** Whether there is anything to lose when the card becomes one of another type. */
export function hasTypeContent(content: FlashcardFormValues['content']) {
  const { emptyContent } = FLASHCARD_TYPE_TABLE[content.type];
  return JSON.stringify(toComparableContent(content)) !== JSON.stringify(toComparableContent(emptyContent));
}

/** Without what says nothing, and in an order of its own. An entry of a list counts even when it is empty. */
function toComparableContent(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(toComparableContent);
  if (typeof value !== 'object' || value === null) return value;
  return Object.entries(value)
    .filter(([, entry]) => !saysNothing(entry))
    .toSorted(([one], [other]) => (one < other ? -1 : 1))
    .map(([name, entry]) => [name, toComparableContent(entry)]);
}

function saysNothing(value: unknown) {
  if (Array.isArray(value)) return value.length === 0;
  return typeof value === 'string' ? isBlank(value) : !value;
}

/** A title is no HTML, even one in angle brackets. Most texts have a word in sight, and then nothing has to be parsed. */
const isBlank = (text: string) =>
  text.includes('</') ? !/>[^<>&\s]/.test(text) && isEmptyHtml(text) : text.trim() === '';

// ————— What is saved —————

/** Takes out of a schema what was opened and never written. */
export function prepareFlashcardForSave(input: FlashcardUpsertInput): FlashcardUpsertInput {
  return { ...input, content: withoutEmptyParts(input.content) };
}

function withoutEmptyParts(content: FlashcardContent): FlashcardContent {
  if (content.type !== 'schema') return content;
  const { sourceNotes, steps, ...kept } = content;
  return { ...kept, steps: steps.map(withoutEmptyNotes), ...(sourceNotes && { sourceNotes }) };
}

function withoutEmptyNotes({ title, notes = [], subSteps = [] }: FlashcardSchemaStep): FlashcardSchemaStep {
  const written = notes.filter((note) => !EMPTY_EDITOR_HTML.has(note.trim()));
  return {
    title,
    ...(written.length > 0 && { notes: written }),
    ...(subSteps.length > 0 && { subSteps: subSteps.map(withoutEmptyNotes) }),
  };
}
