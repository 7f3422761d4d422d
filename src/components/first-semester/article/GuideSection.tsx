import { Badge } from '@veltrana/design-system/badge';
import { mergeClassNames } from '@veltrana/design-system/utils';
import type { ComponentProps, ReactNode } from 'react';

import { GUIDE_PHASES } from '../page/phases';

/** A part of the guide, parted from the one before by a rule. */
export function GuideSection({ className, ...props }: ComponentProps<'section'>) {
  return (
    <section
      className={mergeClassNames(
        'flex flex-col gap-4 not-first:mt-12 not-first:border-t not-first:border-border not-first:pt-12',
        className,
      )}
      {...props}
    />
  );
}

type SectionHeadProps = {
  id: string;
  title: string;
  /** The title's second half. */
  accent?: string;
  /** The line above the title. */
  tags?: ReactNode;
};

export function SectionHead({ id, title, accent, tags }: SectionHeadProps) {
  return (
    <header className="flex flex-col gap-3">
      {tags && <div className="flex flex-wrap items-center gap-x-3 gap-y-2">{tags}</div>}
      <h2 id={id} className={mergeClassNames('type-page-title text-balance', HEADING_CLASSES)}>
        {title}
        {accent && (
          <>
            {' '}
            <em className="text-brand font-normal italic">{accent}</em>
          </>
        )}
      </h2>
    </header>
  );
}

export function Subheading({ id, children }: { id: string; children: string }) {
  return (
    <h3
      id={id}
      className={mergeClassNames('mt-6 font-serif text-xl/snug font-bold text-balance', HEADING_CLASSES)}
    >
      {children}
    </h3>
  );
}

// Whoever comes with a fragment in the address finds the heading below the phone's top bar.
const HEADING_CLASSES =
  'scroll-mt-[calc(var(--app-top-bar-height,0px)+var(--app-title-bar-height,0px)+1.5rem)]';

type PhaseSectionProps = {
  phase: GuidePhase;
  /** When the phase is, more exactly than by its months. */
  period: string;
  children: ReactNode;
};

export function PhaseSection({ phase, period, children }: PhaseSectionProps) {
  const { id, label } = GUIDE_PHASES[phase - 1]!;
  return (
    <GuideSection>
      <SemesterStrip phase={phase} />
      <SectionHead
        id={id}
        title={label}
        tags={
          <>
            <Badge size="lg" variant="carmine">
              {period}
            </Badge>
            <span className="type-label text-muted-foreground">Phase {phase}</span>
          </>
        }
      />
      {children}
    </GuideSection>
  );
}

type GuidePhase = 1 | 2 | 3 | 4 | 5;

/** The sixths of the semester that each phase takes. */
const PHASE_SEGMENTS: Record<GuidePhase, readonly number[]> = { 1: [1], 2: [2], 3: [3, 4], 4: [5], 5: [6] };

/** Where in the semester a phase lies. */
function SemesterStrip({ phase }: { phase: GuidePhase }) {
  const current = PHASE_SEGMENTS[phase];
  return (
    <div aria-hidden className="mb-2 flex items-center gap-3">
      <div className="flex w-[180px] gap-1">
        {[1, 2, 3, 4, 5, 6].map((segment) => (
          <span
            key={segment}
            className={mergeClassNames(
              'h-1.5 flex-1 rounded-full',
              segment < current[0]! ? 'bg-carmine-muted' : 'bg-border',
              current.includes(segment) && 'bg-brand',
            )}
          />
        ))}
      </div>
      <span className="text-muted-foreground text-xs">Okt · Mrz</span>
    </div>
  );
}
