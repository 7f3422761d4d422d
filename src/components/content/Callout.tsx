/*
 * Draws a titled box in the colour of its tone and folds its text if that is long. The height of
 * the text is measured on the page and decides whether there is a fold at all; a button, or
 * reaching the text by way of useUnfoldOnReach, opens it. The table of kinds at the end supplies
 * title, tone and icon for each kind of callout, and the tone in turn picks the classes.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import {
  Bookmark,
  ChevronDown,
  ChevronUp,
  type LucideIcon,
  Medal,
  Network,
  NotebookText,
  PenLine,
  Quote,
  Star,
  TriangleAlert,
} from 'lucide-react';
import { type ComponentProps, useId, useRef, useState } from 'react';

import { Foldable } from '@/components/page/Foldable';
import { UnfoldButton } from '@/components/page/UnfoldButton';
import { useElementSize } from '@/hooks/useElementSize';
import { useUnfoldOnReach } from '@/hooks/useUnfoldOnReach';

type CalloutTone = keyof typeof TONE_CLASSES;

type CalloutProps = ComponentProps<'div'> & {
  icon: LucideIcon;
  title: string;
  tone: CalloutTone;
  /** Whether a long text folds. */
  collapsible?: boolean;
};

/**
 * In pixels of the whole text. It lies well above the folded 7rem, which are 112 px at the usual
 * root size, so unfolding then always reveals at least 68 px more.
 */
const CALLOUT_COLLAPSE_THRESHOLD = 180;

/** A boxed note inside a text: a definition, an example, a tip. */
export function Callout({
  icon: Icon,
  title,
  tone,
  collapsible = true,
  className,
  children,
  ...props
}: CalloutProps) {
  const titleId = useId();
  const foldId = useId();
  // Sits on the text inside Foldable and not on the frame, so that the full height is measured
  // while the frame cuts it off.
  const bodyRef = useRef<HTMLDivElement>(null);
  // Zero until the text has been measured, so the callout starts without a fold and without a
  // button.
  const height = useElementSize(bodyRef)?.height ?? 0;
  const [isUnfolded, setIsUnfolded] = useState(false);
  // A text of 150 px shows whole and has no button. One of 400 px is cut to 7rem with a fading
  // edge, and opens to its measured 400 px.
  const folds = collapsible && height > CALLOUT_COLLAPSE_THRESHOLD;
  // This only ever unfolds; folding again is left to the button.
  useUnfoldOnReach(bodyRef, () => setIsUnfolded(true));

  // The remaining props come last, so a caller can replace the role or a data attribute. className
  // is taken out before and merged, so the box keeps its own classes.
  return (
    <div
      role="note"
      aria-labelledby={titleId}
      data-slot="callout"
      data-tone={tone}
      className={mergeClassNames(
        'bg-card @container flex max-w-(--measure) flex-col gap-2 rounded-lg border border-t-3 px-4 pt-3 pb-4 print:break-inside-avoid',
        TONE_CLASSES[tone],
        className,
      )}
      {...props}
    >
      <div id={titleId} data-slot="callout-title" className="not-typeset flex items-center gap-2 font-bold">
        <Icon aria-hidden className="size-4.5 shrink-0 text-(--callout-tone)" />
        {title}
      </div>
      <Foldable
        id={foldId}
        height={folds ? (isUnfolded ? height : '7rem') : undefined}
        mask={folds && !isUnfolded ? 'linear-gradient(black 40%, transparent)' : undefined}
      >
        <div ref={bodyRef} data-slot="callout-body" className="typeset typeset-reading">
          {children}
        </div>
      </Foldable>
      {folds && (
        <UnfoldButton
          isOpen={isUnfolded}
          onOpenChange={setIsUnfolded}
          variant="subtle"
          aria-controls={foldId}
          className="not-typeset mt-0 self-start"
        >
          {isUnfolded ? <ChevronUp /> : <ChevronDown />}
          {isUnfolded ? 'Einklappen' : 'Ausklappen'}
        </UnfoldButton>
      )}
    </div>
  );
}

/**
 * Each tone colours the top border and sets --callout-tone, from which the icon takes its colour.
 * CalloutTone is made from these keys, so a tone added here can be used at once.
 */
const TONE_CLASSES = {
  definition: 'border-t-definition [--callout-tone:var(--color-definition)]',
  example: 'border-t-example [--callout-tone:var(--color-example)]',
  law: 'border-t-law [--callout-tone:var(--color-law)]',
  problem: 'border-t-problem [--callout-tone:var(--color-problem)]',
  remember: 'border-t-remember [--callout-tone:var(--color-remember)]',
};

/** The kinds of callouts in the CMS. */
export const CALLOUT_TYPES = {
  bestPractice: { title: 'Klausurtipp', tone: 'remember', icon: Medal },
  connectedLearning: { title: 'Vernetztes Lernen', tone: 'remember', icon: Network },
  definition: { title: 'Definition', tone: 'definition', icon: PenLine },
  example: { title: 'Beispiel', tone: 'example', icon: NotebookText },
  lawReference: { title: 'Gesetzesverweis', tone: 'law', icon: Bookmark },
  quote: { title: 'Zitat', tone: 'definition', icon: Quote },
  remember: { title: 'Merke', tone: 'remember', icon: Star },
  specialProblem: { title: 'Problem', tone: 'problem', icon: TriangleAlert },
} as const satisfies Record<string, Pick<CalloutProps, 'icon' | 'title' | 'tone'>>;
/**
 * Grows with the table above. The check there accepts only tones that have classes, yet keeps the
 * exact names of the kinds.
 */
export type CalloutType = keyof typeof CALLOUT_TYPES;
