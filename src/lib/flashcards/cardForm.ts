import { isEmptyHtml } from '@veltrana/rich-text/html.utils';
import type {
  FlashcardContent,
  FlashcardProblemOpinion,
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

type WrittenOpinion = Omit<FlashcardProblemOpinion, 'highlight'> & { highlight?: boolean };

function toComparableContent(content: FlashcardFormValues['content']) {
  const { type } = content;
  switch (type) {
    case 'standard':
      return { type, question: required(content.question), answer: required(content.answer) };
    case 'clozeDeletion':
      return {
        type,
        clozeDeletion: required(content.clozeDeletion),
        additionalInfo: optional(content.additionalInfo),
      };
    case 'problem':
      return {
        type,
        problem: content.problem,
        case: content.case && {
          case: required(content.case.case),
          solution: optional(content.case.solution),
        },
        opinions: content.opinions.map(toComparableOpinion),
        sourceNotes: optional(content.sourceNotes),
      };
    case 'schema':
      return {
        type,
        title: content.title,
        steps: content.steps.map(toComparableStep),
        legalConsequence: optional(content.legalConsequence),
        sourceNotes: optional(content.sourceNotes),
      };
  }
}

const toComparableOpinion = (opinion: WrittenOpinion) => ({
  title: opinion.title,
  content: required(opinion.content),
  highlight: opinion.highlight === true,
  proArguments: optional(opinion.proArguments),
  conArguments: optional(opinion.conArguments),
});

type ComparableStep = { title: string; notes: readonly string[]; subSteps: ComparableStep[] };

const toComparableStep = ({ title, notes = [], subSteps = [] }: FlashcardSchemaStep): ComparableStep => ({
  title: required(title),
  notes,
  subSteps: subSteps.map(toComparableStep),
});

const required = (html: string) => (isVisible(html) ? html : '');
const optional = (html: string | undefined) => (html && isVisible(html) ? html : undefined);

/** Most texts begin with a word, and then nothing has to be parsed: a long schema is compared with every key. */
const isVisible = (html: string) => />[^<>&\s]/.test(html) || !isEmptyHtml(html);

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
