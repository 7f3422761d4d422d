import type { FlashcardCoverDisplay } from '@veltrana/rich-text/extensions';
import type { FlashcardContent } from '@veltrana/shared/flashcards/content';
import type { ReactNode } from 'react';

import { joinReferences } from '@/lib/content/statuteReferences';

import { ProblemAnswer } from './ProblemAnswer';
import { SourceNotesButton } from './ReviewDialogButton';
import { RichTextViewer } from './RichTextViewer';
import { SchemaAnswer } from './SchemaAnswer';

type ReviewCard = {
  content: FlashcardContent;
  covers?: FlashcardCoverDisplay;
  revealed: boolean;
  /** Whether steps scroll into view when they appear. */
  schemaAutoScroll?: boolean;
  /** The last step on show in the order of reading: -1 for none, one more than there are for the consequence. */
  schemaStepIndex: number;
};

type CardParts = { question: ReactNode; answer: ReactNode };

/** The two parts of a card for the screen that places them. The answer is for when it is revealed. */
export function ReviewCardContent({
  content,
  covers = 'covered',
  revealed,
  schemaAutoScroll = true,
  schemaStepIndex,
}: ReviewCard): CardParts {
  switch (content.type) {
    case 'standard':
      return {
        question: <RichTextViewer content={content.question} covers={covers} />,
        answer: (
          <div className="typeset typeset-reading">
            <RichTextViewer content={content.answer} covers={covers} />
          </div>
        ),
      };
    case 'clozeDeletion':
      return {
        question: <RichTextViewer content={content.clozeDeletion} showClozeContent={revealed} />,
        answer: content.additionalInfo ? <SourceNotesButton html={content.additionalInfo} /> : null,
      };
    case 'problem':
      return {
        question: <p>{joinReferences(content.problem)}</p>,
        answer: <ProblemAnswer content={content} covers={covers} />,
      };
    case 'schema':
      return {
        question: <p>{joinReferences(content.title)}</p>,
        answer: (
          <SchemaAnswer
            content={content}
            revealedStepsCount={revealed ? schemaStepIndex + 1 : 0}
            autoScroll={schemaAutoScroll}
          />
        ),
      };
    default:
      content satisfies never; // only a newer backend may know more types
      return { question: null, answer: null };
  }
}
