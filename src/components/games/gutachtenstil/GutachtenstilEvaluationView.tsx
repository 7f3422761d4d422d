/*
 * Lays out a finished evaluation: overall verdict, annotated answer, missing steps and model
 * solution. The status of the feedback picks the path: an answer that can't be assessed is shown
 * plain above the verdict, while assessed feedback brings coloured passages with their comments
 * below it. The owner holds the active passage, the filter and the ratings; this view derives the
 * visible sections and cards from them and reports presses back. Passages and comment cards are
 * linked by element ids built from the evaluation and segment ids.
 */
import { Alert, AlertDescription, AlertTitle } from '@veltrana/design-system/alert';
import { Badge } from '@veltrana/design-system/badge';
import { Item, ItemGroup } from '@veltrana/design-system/item';
import {
  GUTACHTENSTIL_SECTIONS,
  type GutachtenstilComment,
  type GutachtenstilEvaluation,
  type GutachtenstilFeedback,
  type GutachtenstilMissingStep,
} from '@veltrana/shared/cases/gutachtenstil';
import type { ContentRichText } from '@veltrana/shared/library/records';
import { Check, Pencil, TriangleAlert } from 'lucide-react';
import { useMemo } from 'react';

import { PlainText } from '@/components/content/PlainText';
import { type SectionFilter, toAnnotatedSegment } from '@/lib/cases/gutachtenstilGame';

import { GameHelpNote } from '../kit/GameRichText';
import { AnnotatedText, AnnotatedTextFilter, AnnotatedTextLegend } from './AnnotatedText';
import { type Rated, RatingOf } from './EvaluationRating';
import {
  GUTACHTENSTIL_SECTION_LABELS,
  GUTACHTENSTIL_SECTION_TONES,
  notAssessableSentence,
  overallLookOf,
} from './sectionLooks';

type GutachtenstilEvaluationViewProps = Rated & {
  /** A completed one. */
  evaluation: GutachtenstilEvaluation;
  /**
   * Shared by text and cards: it marks the pressed passage and the card that belongs to it.
   */
  activeSegmentId: string | null;
  filter: SectionFilter;
  onFilterChange: (filter: SectionFilter) => void;
  onSegmentSelect: (segmentId: string | null) => void;
  solution?: ContentRichText | null;
};

/** What an evaluation says: the whole, then passage by passage, then what is missing. */
export function GutachtenstilEvaluationView(props: GutachtenstilEvaluationViewProps) {
  // The props are also kept whole, because the annotated answer takes nearly the same set.
  const { evaluation, onRate, ratings, solution } = props;
  const { answer, feedback } = evaluation;
  // Without feedback nothing is shown, not even the model solution.
  if (!feedback) return null;

  // The answer appears once in either case: plain if it can't be assessed, otherwise inside the
  // annotated part. Missing steps are keyed by section, which relies on a section being reported
  // missing at most once.
  return (
    <div className="flex flex-col gap-6">
      {feedback.status === 'not_assessable' && (
        <section aria-label="Deine Antwort" className={ANSWER_CLASS}>
          <PlainText>{answer}</PlainText>
        </section>
      )}
      <OverallBanner feedback={feedback} ratings={ratings} onRate={onRate} />
      {feedback.status === 'feedback' && (
        <>
          <AnnotatedAnswer {...props} feedback={feedback} />
          {feedback.missingSteps.map((step) => (
            <MissingStepNote key={step.section} step={step} ratings={ratings} onRate={onRate} />
          ))}
        </>
      )}
      <ModelSolutionNote solution={solution} />
    </div>
  );
}

/**
 * Gives the plain and the annotated answer the same frame.
 */
const ANSWER_CLASS = 'rounded-lg border px-4 py-3';

function OverallBanner({ feedback, onRate, ratings }: Rated & { feedback: GutachtenstilFeedback }) {
  const { headline, notAssessableReason, status, summary } = feedback;
  // Icon, wording and tone are derived together from the feedback. The label is used again in the
  // dialog's subject, so the dialog names the verdict that was rated.
  const { Icon, label, tone } = overallLookOf(feedback);
  return (
    <Alert variant={tone} role="group" aria-label="Einstufung">
      <Icon aria-hidden />
      <AlertTitle>
        {label}: {headline}
      </AlertTitle>
      <AlertDescription>
        {status === 'not_assessable' && <p>{notAssessableSentence(notAssessableReason)}</p>}
        <PlainText>{summary}</PlainText>
        <RatingOf
          target="rating"
          caption="Einstufung"
          subject="Einstufung"
          dialogSubject={`Einstufung „${label}“`}
          ratings={ratings}
          onRate={onRate}
        />
      </AlertDescription>
    </Alert>
  );
}

/**
 * Feedback is narrowed to a value that exists; the view passes it after the spread props, once it
 * has ruled out null.
 */
type AnnotatedAnswerProps = GutachtenstilEvaluationViewProps & { feedback: GutachtenstilFeedback };

/** The answer in the colours of its steps, and below it what there is to say about each passage. */
function AnnotatedAnswer({
  activeSegmentId,
  evaluation: { answer, id },
  feedback: { segments },
  filter,
  onFilterChange,
  onRate,
  onSegmentSelect,
  ratings,
}: AnnotatedAnswerProps) {
  // Keeps the same array between renders, which the annotated text needs in order not to cut its
  // text again on every selection or change of filter.
  const annotated = useMemo(() => segments.map(toAnnotatedSegment), [segments]);
  // Filters the fixed list instead of collecting from the segments, so the sections come in their
  // set order and without duplicates, however often one occurs in the answer. Sections that don't
  // occur get no filter option and no legend entry.
  const sections = GUTACHTENSTIL_SECTIONS.filter((section) =>
    segments.some((segment) => segment.section === section),
  );
  // If the filter names a section that has no passage, the text stays uncoloured and no card is
  // listed.
  const visible = filter === 'alle' ? sections : [filter];
  // Cards keep the order of the segments. A passage without comments may be coloured above but
  // gets no card, and so no thumbs.
  const commented = segments.filter(
    ({ comments, section }) => comments.length > 0 && visible.includes(section),
  );
  // The evaluation's id is part of both ids, so several evaluations on one page don't collide.
  const headingId = `gutachtenstil-${id}-anmerkungen`;
  // Used for the card's id, for the passage's description and for the lookup when scrolling. They
  // work together just because they share this one function.
  const cardId = (segmentId: string) => `gutachtenstil-${id}-anmerkung-${segmentId}`;

  // Tells the owner first, then brings the card into view. The card doesn't have to wait for the
  // new state, as the selection has no say in which cards are listed.
  function select(segmentId: string | null) {
    onSegmentSelect(segmentId);
    // Null means the choice was taken back, so nothing moves. 'nearest' scrolls no further than
    // needed and leaves a card that is already in view where it is; a passage without a card is
    // passed over.
    if (segmentId) document.getElementById(cardId(segmentId))?.scrollIntoView({ block: 'nearest' });
  }

  return (
    <>
      <section aria-label="Deine Antwort mit Anmerkungen" className="flex flex-col gap-4">
        {sections.length > 0 && (
          <>
            <AnnotatedTextFilter value={filter} onValueChange={onFilterChange} categories={sections} />
            <AnnotatedTextLegend categories={sections} />
          </>
        )}
        <AnnotatedText
          text={answer}
          segments={annotated}
          activeSegmentId={activeSegmentId}
          visibleCategories={visible}
          onSegmentSelect={select}
          describedBy={cardId}
          className={ANSWER_CLASS}
        />
      </section>
      {commented.length > 0 && (
        <section aria-labelledby={headingId} className="flex flex-col gap-4">
          <h4 id={headingId} className="font-medium">
            Anmerkungen
          </h4>
          <ItemGroup variant="flush">
            {commented.map(({ comments, id: segmentId, section }) => {
              // Named once for the badge and for the subject of the rating, so that both use the
              // same words.
              const label = GUTACHTENSTIL_SECTION_LABELS[section];
              return (
                <Item
                  key={segmentId}
                  id={cardId(segmentId)}
                  aria-current={segmentId === activeSegmentId || undefined}
                  className="scroll-my-24 flex-col items-stretch print:break-inside-avoid"
                >
                  <div className="flex items-center justify-between gap-3">
                    <Badge variant={GUTACHTENSTIL_SECTION_TONES[section]}>{label}</Badge>
                    <RatingOf
                      target="segment"
                      targetId={segmentId}
                      subject={`Passage „${label}“`}
                      ratings={ratings}
                      onRate={onRate}
                    />
                  </div>
                  {comments.map((comment) => (
                    <FeedbackCommentRow key={comment.id} comment={comment} />
                  ))}
                </Item>
              );
            })}
          </ItemGroup>
        </section>
      )}
    </>
  );
}

function FeedbackCommentRow({ comment }: { comment: GutachtenstilComment }) {
  // Whatever isn't a strength is shown as an improvement, with the pencil. The icons carry a
  // label, because the kind is written nowhere else in the row. An empty or absent suggestion
  // leaves out the quotation.
  const { kind, message, suggestion, title } = comment;
  return (
    <div className="flex items-start gap-3">
      {kind === 'strength' ? (
        <Check role="img" aria-label="Stärke" className="text-clover-icon mt-0.5 size-4 shrink-0" />
      ) : (
        <Pencil role="img" aria-label="Verbesserung" className="text-apricot-icon mt-0.5 size-4 shrink-0" />
      )}
      <div className="flex min-w-0 flex-1 flex-col gap-1">
        <p className="font-medium">{title}</p>
        <PlainText className="text-foreground-secondary">{message}</PlainText>
        {suggestion && (
          <blockquote className="text-foreground-secondary mt-1 border-l-2 pl-3">
            <PlainText>{suggestion}</PlainText>
          </blockquote>
        )}
      </div>
    </div>
  );
}

type MissingStepNoteProps = Rated & { step: GutachtenstilMissingStep };

/**
 * The rest of the props, ratings and onRate, goes on to the thumbs untouched. The section serves
 * as the target id, so a rating of a missing step is found again by its section.
 */
function MissingStepNote({ step: { message, section }, ...rated }: MissingStepNoteProps) {
  const label = GUTACHTENSTIL_SECTION_LABELS[section];
  return (
    <Alert variant="apricot" role="note">
      <TriangleAlert aria-hidden />
      <AlertTitle>Fehlender Schritt: {label}</AlertTitle>
      <AlertDescription>
        <PlainText>{message}</PlainText>
        <RatingOf
          target="missingStep"
          targetId={section}
          subject={`Fehlender Schritt „${label}“`}
          {...rated}
        />
      </AlertDescription>
    </Alert>
  );
}

function ModelSolutionNote({ solution }: Pick<GutachtenstilEvaluationViewProps, 'solution'>) {
  // Boolean matters here: an empty document has the length 0, which React would print as "0",
  // while false prints nothing. A missing solution, or one without content, ends the same way.
  return Boolean(solution?.json?.content?.length) && <GameHelpNote title="Musterlösung" data={solution} />;
}
