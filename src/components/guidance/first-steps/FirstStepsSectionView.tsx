import { Button } from '@veltrana/design-system/button';
import { Eyebrow } from '@veltrana/design-system/Eyebrow';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { Progress } from '@veltrana/design-system/progress';
import type { FirstStepsSectionId } from '@veltrana/shared/guidance/firstSteps';
import { Compass, EyeOff, PartyPopper } from 'lucide-react';
import { useEffect } from 'react';

import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import {
  describeFirstStepsCounts,
  type FirstStepsSectionProgress,
  getFirstStepsSectionProgress,
} from '@/lib/guidance/first-steps/progress';
import { useFirstStepsStateQuery } from '@/lib/guidance/first-steps/queries';
import { getFirstStepsPanelActions, useFirstStepsPanelStore } from '@/stores/firstStepsPanel.store';

import { FIRST_STEPS_SECTION_NAV_ITEMS } from '../../app-shell/nav/mainNav';
import { FirstStepsCloseButton } from './FirstStepsCloseButton';
import { FirstStepsTaskDetail } from './FirstStepsTaskDetail';
import { FirstStepsTaskList } from './FirstStepsTaskList';
import { focusOnArrival } from './focus';
import { useCloseFirstStepsSection } from './useCloseFirstStepsSection';

const { showList, startTour } = getFirstStepsPanelActions();

type SectionProps = { section: FirstStepsSectionProgress };

/** What the panel shows of a section: a task, all tasks, or that they are done. */
export function FirstStepsSectionView({ sectionId }: { sectionId: FirstStepsSectionId }) {
  useEffect(() => captureAnalyticsEvent('first_steps_opened', { section: sectionId }), [sectionId]);
  const { data: state } = useFirstStepsStateQuery();
  const { isListForced, openTaskId } = useFirstStepsPanelStore();
  if (!state) return null;

  const section = getFirstStepsSectionProgress(sectionId, state);
  const openTask = section.tasks.find(({ id }) => id === openTaskId);

  return (
    <div data-slot="first-steps-panel" className="flex min-h-0 flex-1 flex-col">
      {openTask ? (
        <FirstStepsTaskDetail section={section} task={openTask} />
      ) : (
        <>
          <Header section={section} />
          {section.isComplete && !isListForced ? (
            <Complete section={section} />
          ) : (
            <>
              <FirstStepsTaskList section={section} />
              <Footer section={section} />
            </>
          )}
        </>
      )}
    </div>
  );
}

function Header({ section }: SectionProps) {
  return (
    <div data-slot="first-steps-header" className="grid gap-3 px-5 pt-4 pb-3">
      <div className="flex items-start justify-between gap-2">
        <div className="grid gap-0.5">
          <Eyebrow>{FIRST_STEPS_SECTION_NAV_ITEMS[section.id].title}</Eyebrow>
          <h2 className="type-card-title">Erste Schritte</h2>
          <p className="text-muted-foreground text-sm">{describeFirstStepsCounts(section)}</p>
        </div>
        <FirstStepsCloseButton />
      </div>
      <Progress size="sm" aria-label="Fortschritt" value={section.done} max={section.total} />
    </div>
  );
}

function Complete({ section }: SectionProps) {
  const closeSection = useCloseFirstStepsSection();
  const isBack = useFirstStepsPanelStore(({ returnTaskId }) => returnTaskId !== null);
  const hasSkipped = section.skipped > 0;

  return (
    <div
      data-slot="first-steps-complete"
      className="flex flex-1 flex-col items-center justify-center-safe gap-4 overflow-y-auto px-5 pt-4 pb-8 text-center"
    >
      <IconChip size="lg" tone="clover">
        <PartyPopper />
      </IconChip>
      <div className="grid gap-1">
        <h3 className="type-card-title">{hasSkipped ? 'Fertig' : 'Alles erledigt'}</h3>
        <p className="text-muted-foreground text-sm text-balance">
          Du kennst jetzt die wichtigsten Funktionen dieses Bereichs.
        </p>
      </div>
      <div className="flex flex-col items-center gap-2">
        <Button
          type="button"
          ref={isBack ? focusOnArrival : undefined}
          onClick={() => closeSection(section.id, true)}
        >
          Abschließen
        </Button>
        {hasSkipped && (
          <Button type="button" variant="ghost" size="sm" onClick={showList}>
            Übersprungene ansehen
          </Button>
        )}
      </div>
    </div>
  );
}

function Footer({ section }: SectionProps) {
  const closeSection = useCloseFirstStepsSection();
  return (
    <div data-slot="first-steps-footer" className="flex justify-between gap-2 border-t px-2 py-2">
      <Button type="button" variant="ghost" size="sm" onClick={startTour}>
        <Compass />
        Tour ansehen
      </Button>
      <Button type="button" variant="ghost" size="sm" onClick={() => closeSection(section.id, false)}>
        <EyeOff />
        Ausblenden
      </Button>
    </div>
  );
}
