/*
 * Ends the guide with a panel that sends the reader to the introductory case and, beside it, a
 * note on when to come back. It holds no state and takes no props; the link target comes from the
 * shared constant INTRO_CASE_ID.
 */
import { Link } from '@tanstack/react-router';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { INTRO_CASE_ID } from '@veltrana/shared/library/introContents';

import { GuidePanel, InverseAccent, WHITE_PILL_CLASSES } from './GuidePanel';

export function FirstSemesterGuideClosing() {
  // The columns sit side by side only once the guide container reaches 56.25rem, whatever the
  // window's width. minmax(0, …) lets a column shrink below the width of its content. The router
  // fills $caseId from params, so the name there must match the path.
  return (
    <GuidePanel className="@page-sm/guide:p-10 grid grid-cols-[minmax(0,1fr)] items-center gap-8 p-6 @min-[56.25rem]/guide:grid-cols-[minmax(0,1.2fr)_minmax(0,0.8fr)] @min-[56.25rem]/guide:gap-12">
      <div className="flex flex-col items-start">
        <h2 className="type-page-title text-balance">
          Genug gelesen. <InverseAccent>Löse deinen ersten Fall.</InverseAccent>
        </h2>
        <p className="text-inverse-muted mt-3 max-w-[34rem]">
          Der Einführungsfall setzt nichts voraus. Du gehst ihn Schritt für Schritt durch und weißt danach,
          was Juristinnen und Juristen den ganzen Tag machen.
        </p>
        <Link
          to="/library/cases/$caseId"
          params={{ caseId: INTRO_CASE_ID }}
          className={mergeClassNames(WHITE_PILL_CLASSES, 'mt-6')}
        >
          Einführungsfall lösen
        </Link>
      </div>
      <div className="bg-inverse-muted rounded-lg p-5">
        <p className="font-bold">Bis zur nächsten Phase</p>
        <p className="text-inverse-muted mt-1">
          Du musst dir nichts davon merken. Komm wieder, wenn der nächste Abschnitt ansteht, und lies nur, was
          du dann brauchst.
        </p>
      </div>
    </GuidePanel>
  );
}
