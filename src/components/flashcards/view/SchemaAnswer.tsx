import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FlashcardContentOf, FlashcardSchemaStep } from '@veltrana/shared/flashcards/content';

import { SourceNotesButton } from './ReviewDialogButton';
import { RichTextViewer } from './RichTextViewer';
import { flattenSchemaSteps, formatSchemaStepNumber, getSchemaDepthTone } from './schema-helpers';

type SchemaAnswerProps = {
  content: FlashcardContentOf<'schema'>;
  revealedStepsCount: number; // one more than there are steps: with the legal consequence
  autoScroll: boolean; // each of them is brought into sight
};

export function SchemaAnswer({ content, revealedStepsCount, autoScroll }: SchemaAnswerProps) {
  const { legalConsequence, sourceNotes, steps } = content;
  const isComplete = revealedStepsCount > flattenSchemaSteps(steps).length;

  return (
    <div className="flex flex-col items-start gap-4">
      {sourceNotes && revealedStepsCount > 0 && <SourceNotesButton html={sourceNotes} />}
      <SchemaSteps
        steps={steps}
        depth={0}
        firstIndex={0}
        revealedStepsCount={revealedStepsCount}
        autoScroll={autoScroll}
      />
      {isComplete && legalConsequence && (
        <section
          data-slot={autoScroll ? 'flashcard-part' : undefined}
          aria-label="Rechtsfolge"
          className={mergeClassNames(
            'w-full rounded-lg border border-slate-strong bg-slate-soft p-4',
            APPEARING_CLASSES,
          )}
        >
          <h3 className="text-slate text-sm font-semibold">Rechtsfolge</h3>
          <div className="typeset">
            <RichTextViewer content={legalConsequence} />
          </div>
        </section>
      )}
    </div>
  );
}

const APPEARING_CLASSES = 'animate-in animation-duration-300 fade-in-0 motion-reduce:animate-none';

type SchemaStepsProps = Omit<SchemaAnswerProps, 'content'> & {
  steps: readonly FlashcardSchemaStep[];
  depth: number;
  firstIndex: number; // of the first one in the order of reading
};

function SchemaSteps({ depth, firstIndex, steps, ...progress }: SchemaStepsProps) {
  const visible = steps
    .map((step, nestIndex) => ({
      step,
      nestIndex,
      index: firstIndex + flattenSchemaSteps(steps.slice(0, nestIndex)).length,
    }))
    .filter(({ index }) => index < progress.revealedStepsCount);
  if (visible.length === 0) return null;

  return (
    <ol className={mergeClassNames('flex w-full flex-col gap-3', depth > 0 && 'mt-3 pl-4 sm:pl-8')}>
      {visible.map((item) => (
        <SchemaStepItem key={item.nestIndex} {...item} {...progress} depth={depth} />
      ))}
    </ol>
  );
}

type SchemaStepItemProps = Omit<SchemaAnswerProps, 'content'> & {
  step: FlashcardSchemaStep;
  depth: number;
  nestIndex: number;
  index: number;
};

function SchemaStepItem({ step, depth, nestIndex, index, ...progress }: SchemaStepItemProps) {
  const tone = getSchemaDepthTone(depth);
  return (
    <li className={APPEARING_CLASSES}>
      <div data-slot={progress.autoScroll ? 'flashcard-part' : undefined} className="flex gap-3">
        <span
          aria-hidden
          className={mergeClassNames(
            'w-7 shrink-0 pt-2 font-semibold whitespace-nowrap tabular-nums',
            tone.symbol,
          )}
        >
          {formatSchemaStepNumber(depth, nestIndex)}
        </span>
        <div className="flex min-w-0 flex-1 flex-col gap-2">
          <div className={mergeClassNames('typeset rounded-r-md border-l-4 px-3 py-2', tone.edge, tone.fill)}>
            <RichTextViewer content={step.title} />
          </div>
          {step.notes?.map((note, noteIndex) => (
            <div
              // Notes have no identity but their place.
              key={noteIndex}
              className="typeset border-apricot-strong rounded-md border border-dashed px-3 py-2 text-sm"
            >
              <RichTextViewer content={note} />
            </div>
          ))}
        </div>
      </div>
      <SchemaSteps steps={step.subSteps ?? []} depth={depth + 1} firstIndex={index + 1} {...progress} />
    </li>
  );
}
