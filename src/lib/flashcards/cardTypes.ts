import type {
  FlashcardContent,
  FlashcardContentOf,
  FlashcardType,
} from '@veltrana/shared/flashcards/content';
import {
  Lightbulb,
  ListTree,
  type LucideIcon,
  MessageCircleQuestionMark,
  TextCursorInput,
} from 'lucide-react';

type CardType<Content extends FlashcardContent> = {
  label: string;
  /** Where a card's type is chosen. */
  optionLabel: string;
  icon: LucideIcon;
  emptyContent: Content;
  /** The texts that stand on the card itself, not on one of its parts. */
  fields: Record<Exclude<TextName<Content>, 'type'>, TextField>;
  /** Whether its texts, or one kind of them, can have covered words and sections that open. */
  hasSections: boolean | 'opinionContent';
  /** What the card is known by in lists. */
  preview: (content: Content) => FlashcardMainText;
};

type TextName<Content> = {
  [Name in keyof Content]-?: Content[Name] extends string | undefined ? Name : never;
}[keyof Content];
type TextField = { label: string; placeholder: string }; // rich text editors show a placeholder of their own
export type FlashcardMainText = { html: string } | { text: string };

const SOURCES = 'Quellen oder weitere Hinweise';

/** Everything in which the types of cards differ for form, lists and generator. In the order of the choice. */
export const FLASHCARD_TYPE_TABLE: { readonly [Type in FlashcardType]: CardType<FlashcardContentOf<Type>> } =
  {
    standard: {
      label: 'Frage',
      optionLabel: 'Standard',
      icon: MessageCircleQuestionMark,
      emptyContent: { type: 'standard', question: '', answer: '' },
      fields: {
        question: { label: 'Frage', placeholder: 'Frage eingeben...' },
        answer: { label: 'Antwort', placeholder: 'Antwort eingeben...' },
      },
      hasSections: true,
      preview: ({ question }) => ({ html: question }),
    },
    clozeDeletion: {
      label: 'Lückentext',
      optionLabel: 'Lückentext',
      icon: TextCursorInput,
      emptyContent: { type: 'clozeDeletion', clozeDeletion: '', additionalInfo: '' },
      fields: {
        clozeDeletion: { label: 'Lückentext', placeholder: 'Lückentext eingeben...' },
        additionalInfo: { label: SOURCES, placeholder: 'Zusätzliche Informationen eingeben...' },
      },
      hasSections: false,
      preview: ({ clozeDeletion }) => ({ html: clozeDeletion }),
    },
    problem: {
      label: 'Problem',
      optionLabel: 'Problem',
      icon: Lightbulb,
      emptyContent: {
        type: 'problem',
        problem: '',
        opinions: [{ title: '', content: '', highlight: false }],
      },
      fields: {
        problem: { label: 'Problem', placeholder: 'Problem beschreiben...' },
        sourceNotes: { label: SOURCES, placeholder: 'Optionale Quellen und Notizen eingeben...' },
      },
      hasSections: 'opinionContent',
      preview: ({ problem }) => ({ text: problem }),
    },
    schema: {
      label: 'Schema',
      optionLabel: 'Schema',
      icon: ListTree,
      emptyContent: { type: 'schema', title: '', steps: [{ title: '' }] },
      fields: {
        title: { label: 'Schema', placeholder: 'Schema Titel eingeben...' },
        legalConsequence: { label: 'Rechtsfolge', placeholder: 'Rechtsfolge beschreiben...' },
        sourceNotes: { label: SOURCES, placeholder: 'Optionale Quellen und Notizen eingeben...' },
      },
      hasSections: false,
      preview: ({ title }) => ({ text: title }),
    },
  };

export function getFlashcardMainText<Type extends FlashcardType>(
  content: FlashcardContentOf<Type> & { type: Type },
): FlashcardMainText {
  return FLASHCARD_TYPE_TABLE[content.type].preview(content);
}
