/*
 * Opens the guide with a headline, a button to the first phase and a list of all phases. Both
 * kinds of link are GuideAnchorLinks fed from GUIDE_PHASES, and both hand the same onNavigate
 * callback down from the parent. Nothing here keeps track of the current phase or scrolls by
 * itself. Reordering the phases therefore changes the button's target, the list and its numbers
 * together.
 */
import { mergeClassNames } from '@veltrana/design-system/utils';
import { ArrowDown } from 'lucide-react';

import { GuideAnchorLink } from './GuideAnchorLink';
import { GuidePanel, InverseAccent, WHITE_PILL_CLASSES } from './GuidePanel';
import { GUIDE_PHASES } from './phases';

import './scrollHint.css';

/**
 * Shared by the hero and its phase list; the id passed on is that of a phase.
 */
type FirstSemesterGuideHeroProps = { onNavigate: (id: string) => void };

export function FirstSemesterGuideHero({ onNavigate }: FirstSemesterGuideHeroProps) {
  // The panel takes its accessible name from the h1 through aria-labelledby, so the two ids must
  // stay equal. The button reads the first phase directly and needs at least one entry. The
  // bouncing arrow is decoration, hidden from assistive technology and still when reduced motion
  // is requested.
  return (
    <GuidePanel
      aria-labelledby="ersti-guide-title"
      className="@page-sm/guide:p-10 grid grid-cols-[minmax(0,1fr)] items-center gap-8 p-6 @min-[60rem]/guide:grid-cols-[minmax(0,1.15fr)_minmax(0,0.85fr)] @min-[60rem]/guide:gap-12"
    >
      <div className="flex flex-col items-start">
        <p className="type-eyebrow text-schaubild-carmine-tint">Der Ersti-Guide</p>
        <h1 id="ersti-guide-title" className="type-page-title @page-sm/guide:type-display mt-3 text-balance">
          Dein erstes Semester Jura. <InverseAccent>Phase für Phase.</InverseAccent>
        </h1>
        <p className="text-inverse-muted mt-4 max-w-[34rem] text-lg/relaxed text-pretty">
          Was passiert gerade, warum ist das so, und was tust du jetzt? Von der Ersti-Woche im Oktober bis zu
          den ersten richtigen Ferien im März.
        </p>
        <div className="mt-7 flex flex-wrap items-center gap-x-5 gap-y-3">
          <GuideAnchorLink
            id={GUIDE_PHASES[0].id}
            className={mergeClassNames(WHITE_PILL_CLASSES)}
            onNavigate={onNavigate}
          >
            Zur ersten Phase
          </GuideAnchorLink>
          <span className="text-inverse-muted text-sm">
            21 Min., in Etappen lesbar · kein Vorwissen nötig
          </span>
        </div>
      </div>
      <div className="min-w-0">
        <PhaseList onNavigate={onNavigate} />
        <p className="text-inverse-muted mt-4 flex items-center justify-center gap-2 text-sm">
          <ArrowDown
            aria-hidden
            className="size-4 animate-[guide-scroll-hint_1.8s_ease-in-out_infinite] motion-reduce:animate-none"
          />
          Scrollen heißt durchs Semester gehen
        </p>
      </div>
    </GuidePanel>
  );
}

function PhaseList({ onNavigate }: FirstSemesterGuideHeroProps) {
  // The month range exists twice, long and short, and the width of this box, not the window,
  // decides which one shows. Both variants use the same limit of 17.188125rem; if only one were
  // changed, some widths would show both or neither. The number in the circle is index + 1, while
  // the phase id serves as key and link target.
  return (
    <div className="bg-inverse-muted @container/phases rounded-lg p-3">
      <p className="px-2 text-sm font-bold">
        Dein erstes Semester · <span className="@max-[17.188125rem]/phases:hidden">Oktober bis März</span>
        <span className="@min-[17.188125rem]/phases:hidden">Okt bis Mrz</span>
      </p>
      <ol className="mt-2">
        {GUIDE_PHASES.map(({ id, label, months }, index) => (
          <li key={id}>
            <GuideAnchorLink
              id={id}
              className="outline-inverse hover:bg-inverse-muted flex min-h-11 items-center gap-3 rounded-md px-2 py-1.5 transition-colors focus-visible:outline-2"
              onNavigate={onNavigate}
            >
              <span className="bg-inverse-active flex size-7 shrink-0 items-center justify-center rounded-full text-sm font-bold">
                {index + 1}
              </span>
              <span className="min-w-0 flex-1 leading-snug">{label}</span>
              <span className="text-inverse-muted text-sm whitespace-nowrap">{months}</span>
            </GuideAnchorLink>
          </li>
        ))}
      </ol>
    </div>
  );
}
