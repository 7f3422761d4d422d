import { Button } from '@veltrana/design-system/button';
import { Collapsible, CollapsibleContent, CollapsibleTrigger } from '@veltrana/design-system/collapsible';
import { bringIntoSight } from '@veltrana/design-system/scroll';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { FlashcardCoverDisplay } from '@veltrana/rich-text/extensions';
import type { FlashcardContentOf, FlashcardProblemOpinion } from '@veltrana/shared/flashcards/content';
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';

import { ReviewDialogButton, SourceNotesButton } from './ReviewDialogButton';
import { RichTextViewer } from './RichTextViewer';

type ProblemAnswerProps = { content: FlashcardContentOf<'problem'>; covers: FlashcardCoverDisplay };

export function ProblemAnswer({ content, covers }: ProblemAnswerProps) {
  const { opinions, sourceNotes } = content;
  const lawCase = content.case?.case ? content.case : undefined;

  return (
    <div className="flex flex-col gap-4">
      {(lawCase || sourceNotes) && (
        <div className="flex flex-wrap gap-2">
          {lawCase && (
            <ReviewDialogButton title="Fall">
              <RichTextViewer content={lawCase.case} />
              {lawCase.solution && (
                <>
                  <h3>Lösung</h3>
                  <RichTextViewer content={lawCase.solution} />
                </>
              )}
            </ReviewDialogButton>
          )}
          {sourceNotes && <SourceNotesButton html={sourceNotes} />}
        </div>
      )}
      {opinions.map((opinion, index) => (
        // Opinions have no identity but their place.
        <OpinionCard key={index} opinion={opinion} covers={covers} />
      ))}
    </div>
  );
}

function OpinionCard({
  covers,
  opinion,
}: {
  covers: FlashcardCoverDisplay;
  opinion: FlashcardProblemOpinion;
}) {
  const { conArguments, content, highlight, proArguments, title } = opinion;
  const [isOpen, setIsOpen] = useState(false);
  return (
    <section
      className={mergeClassNames(
        'flex flex-col gap-2 rounded-lg border border-transparent bg-muted p-4',
        highlight && 'border-slate-strong bg-slate-soft',
      )}
    >
      <h3 className={mergeClassNames('font-semibold', highlight && 'text-slate')}>{title}</h3>
      <div className="typeset">
        <RichTextViewer content={content} covers={covers} />
      </div>
      {(proArguments || conArguments) && (
        <Collapsible open={isOpen} onOpenChange={setIsOpen} className="flex flex-col items-start gap-3">
          <CollapsibleTrigger asChild>
            <Button variant="secondary" size="sm" className="group/arguments mt-1">
              Argumente
              <ChevronDown
                aria-hidden
                className="transition-transform group-data-[state=open]/arguments:rotate-180"
              />
            </Button>
          </CollapsibleTrigger>
          <CollapsibleContent>
            {/* Paper unfolds it, too, and nobody should be led away by that. */}
            <div ref={isOpen ? bringIntoSight : undefined} className="flex flex-col gap-3">
              {proArguments && <OpinionArgumentBlock label="Pro" html={proArguments} />}
              {conArguments && <OpinionArgumentBlock label="Contra" html={conArguments} />}
            </div>
          </CollapsibleContent>
        </Collapsible>
      )}
    </section>
  );
}

function OpinionArgumentBlock({ html, label }: { html: string; label: string }) {
  return (
    <div>
      <h4 className="text-sm font-semibold">{label}</h4>
      <div className="typeset">
        <RichTextViewer content={html} />
      </div>
    </div>
  );
}
