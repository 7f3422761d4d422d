/*
 * Lays out the guide's page: hero, reader and closing below one another in a wide shell. The
 * article is handed to the reader as an element, so the reader needn't know its sections, and the
 * hero gets the function that scrolls to a heading.
 */
import { AppShellPage } from '@/components/app-shell/app-shell';
import { usePageTitleUpdate } from '@/hooks/usePageTitleUpdate';
import { scrollToHeading } from '@/hooks/useReadingLine';

import { FirstSemesterGuideArticle } from './FirstSemesterGuideArticle';
import { FirstSemesterGuideClosing } from './page/FirstSemesterGuideClosing';
import { FirstSemesterGuideHero } from './page/FirstSemesterGuideHero';
import { GuideReader } from './page/GuideReader';

/** One long text for the first semester of law, from October to March. */
export function FirstSemesterGuidePage() {
  usePageTitleUpdate('Ersti-Guide');

  return (
    <AppShellPage width="wide">
      <div className="@container/guide flex flex-col gap-8">
        <FirstSemesterGuideHero onNavigate={scrollToHeading} />
        <GuideReader article={<FirstSemesterGuideArticle />} />
        <FirstSemesterGuideClosing />
      </div>
    </AppShellPage>
  );
}
