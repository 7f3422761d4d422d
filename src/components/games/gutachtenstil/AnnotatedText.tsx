/*
 * Shows a text with coloured passages, a legend for the colours and a filter by section. The text
 * is cut into pieces, and a piece becomes a passage if it belongs to a segment whose category is
 * visible; otherwise it stays plain text. Selection and filter are both controlled: the components
 * report a choice through callbacks and wait for new props. Labels, icons and colours come from
 * shared tables keyed by section, so the three agree.
 */
import { Segmented } from '@veltrana/design-system/toggle-group';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { GUTACHTENSTIL_SECTIONS, type GutachtenstilSection } from '@veltrana/shared/cases/gutachtenstil';
import { type KeyboardEvent, useMemo } from 'react';

import { type AnnotatedSegment, type SectionFilter, splitAnnotatedText } from '@/lib/cases/gutachtenstilGame';
import { joinReferences } from '@/lib/content/statuteReferences';

import { GUTACHTENSTIL_SECTION_ICONS, GUTACHTENSTIL_SECTION_LABELS, PASSAGE_CLASSES } from './sectionLooks';

type AnnotatedTextProps = {
  text: string;
  segments: readonly AnnotatedSegment[];
  /**
   * Null while no passage is chosen. The owner keeps it; a press here just asks for a change.
   */
  activeSegmentId: string | null;
  /** By default all. */
  visibleCategories?: readonly GutachtenstilSection[];
  /** Null: the chosen passage was pressed again. */
  onSegmentSelect?: (segmentId: string | null) => void;
  /** The id of the element that comments on a passage. */
  describedBy?: (segmentId: string) => string;
  className?: string;
};

/** A text whose passages wear the colour of the step that they take. Those with comments can be chosen. */
export function AnnotatedText({
  text,
  segments,
  activeSegmentId,
  visibleCategories = GUTACHTENSTIL_SECTIONS,
  onSegmentSelect,
  describedBy,
  className,
}: AnnotatedTextProps) {
  // Cut again when the text or the array of segments changes. The array is compared by identity,
  // so a caller that builds a new one on each render loses the benefit.
  const pieces = useMemo(() => splitAnnotatedText(joinReferences(text), segments), [segments, text]);

  // Filtering takes away colour and interaction but no words, since a hidden category falls back
  // to its plain piece. The line breaks of the text survive through whitespace-pre-wrap.
  return (
    <div
      data-slot="annotated-text"
      className={mergeClassNames('leading-relaxed wrap-break-word whitespace-pre-wrap', className)}
    >
      {pieces.map(({ segment, start, text: piece }) =>
        segment && visibleCategories.includes(segment.category) ? (
          <Passage
            key={start}
            segment={segment}
            isActive={segment.id === activeSegmentId}
            onSelect={segment.interactive ? onSegmentSelect : undefined}
            describedBy={describedBy?.(segment.id)}
          >
            {piece}
          </Passage>
        ) : (
          piece
        ),
      )}
    </div>
  );
}

type PassageProps = {
  segment: AnnotatedSegment;
  isActive: boolean;
  /**
   * Left out for a passage that can't be chosen; this alone decides between plain span and button.
   */
  onSelect?: (segmentId: string | null) => void;
  describedBy?: string;
  children: string;
};

function Passage({ segment: { category, id }, isActive, onSelect, describedBy, children }: PassageProps) {
  const { border, ground } = PASSAGE_CLASSES[category];
  const marks = { 'data-slot': 'annotated-text-segment', 'data-category': category };
  // Colour alone says nothing to a screen reader, so the section's name is put before the words,
  // hidden from sight.
  const content = (
    <>
      <span className="sr-only">{GUTACHTENSTIL_SECTION_LABELS[category]}: </span>
      {children}
    </>
  );
  // Reached when the segment isn't interactive or when the caller passed no handler for selection.
  if (!onSelect) {
    return (
      <span {...marks} className={mergeClassNames(PASSAGE_CLASS, ground)}>
        {content}
      </span>
    );
  }

  // With "s1" active, pressing "s1" reports null and pressing "s2" reports "s2".
  const toggle = () => onSelect(isActive ? null : id);

  // A span with the role of a button gets no key handling from the browser, so Enter and space are
  // handled by hand.
  function pressByKey(event: KeyboardEvent) {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault(); // the page would scroll
    // A held key fires again and again and would flip the choice back and forth. The default is
    // prevented before this check, so repeats don't scroll the page either.
    if (!event.repeat) toggle();
  }

  return (
    // A real button can't break across lines as a passage does.
    <span
      {...marks}
      role="button"
      tabIndex={0}
      aria-pressed={isActive}
      aria-describedby={describedBy}
      className={mergeClassNames(
        PASSAGE_CLASS,
        'cursor-pointer border-b-2 border-transparent outline-offset-1 outline-ring transition-colors focus-visible:outline-2',
        ground,
        border,
      )}
      onClick={() => {
        // Dragging across words to copy them ends in a click too. If text is selected at that
        // moment, the click leaves the choice as it is.
        const isSelectingText = window.getSelection()?.isCollapsed === false;
        if (!isSelectingText) toggle();
      }}
      onKeyDown={pressByKey}
    >
      {content}
    </span>
  );
}

/**
 * Padding and rounded corners are repeated on each line fragment of a wrapped passage, instead of
 * just at its two ends.
 */
const PASSAGE_CLASS = 'rounded-sm box-decoration-clone px-0.5 py-px';

type AnnotatedTextLegendProps = { categories?: readonly GutachtenstilSection[] };

export function AnnotatedTextLegend({ categories = GUTACHTENSTIL_SECTIONS }: AnnotatedTextLegendProps) {
  return (
    <ul
      data-slot="annotated-text-legend"
      className="text-muted-foreground flex flex-wrap gap-x-4 gap-y-2 text-sm"
    >
      {categories.map((category) => {
        // Capitalised because JSX takes a lowercase name for an HTML element.
        const Icon = GUTACHTENSTIL_SECTION_ICONS[category];
        return (
          <li key={category} className="flex items-center gap-2">
            <span
              aria-hidden
              className={mergeClassNames(
                'text-foreground-secondary flex size-5 items-center justify-center rounded-sm',
                PASSAGE_CLASSES[category].ground,
              )}
            >
              <Icon className="size-3.5" />
            </span>
            {GUTACHTENSTIL_SECTION_LABELS[category]}
          </li>
        );
      })}
    </ul>
  );
}

type AnnotatedTextFilterProps = {
  /**
   * Either one section or 'alle', which stands for no restriction.
   */
  value: SectionFilter;
  onValueChange: (value: SectionFilter) => void;
  categories?: readonly GutachtenstilSection[];
  'aria-label'?: string;
};

export function AnnotatedTextFilter({
  value,
  onValueChange,
  categories = GUTACHTENSTIL_SECTIONS,
  'aria-label': label = 'Prüfungsschritte filtern',
}: AnnotatedTextFilterProps) {
  // Puts 'alle' before the sections, whose own values serve as option values, so the chosen value
  // goes to the caller without translation.
  return (
    <Segmented
      variant="pill"
      data-slot="annotated-text-filter"
      label={label}
      className="print:hidden"
      value={value}
      options={[
        { label: 'Alle', value: 'alle' },
        ...categories.map((category) => ({ label: GUTACHTENSTIL_SECTION_LABELS[category], value: category })),
      ]}
      onChange={onValueChange}
    />
  );
}
