import { useState } from 'react';

import { getAppTourSteps } from '@/lib/guidance/appTour';
import {
  type AppTourPosition,
  trackAppTourFinished,
  trackAppTourPostponed,
} from '@/lib/guidance/appTourEvents';
import { useMarkAppTourAsSeen } from '@/lib/guidance/mutations';
import { getAppTourActions } from '@/stores/appTour.store';

import { AppTourEndConfirmDialog } from './AppTourEndConfirmDialog';
import { AppTourStepView } from './AppTourStepView';

const { end, goTo, postpone } = getAppTourActions();

/** What the buttons of a step do. */
export function AppTourStepController({ userId, ...position }: AppTourPosition & { userId: string }) {
  const { index, isReplay, layout } = position;
  const steps = getAppTourSteps(layout);
  const [isEnding, setIsEnding] = useState(false);
  const { mutate: markAsSeen } = useMarkAppTourAsSeen();

  function finish(reason: 'completed' | 'dismissed') {
    postpone(userId); // in other windows, which don't hear that it has been seen
    markAsSeen();
    trackAppTourFinished(position, reason);
  }

  function putOff(reason: 'later' | 'closed') {
    postpone(userId);
    trackAppTourPostponed(position, reason);
  }

  function goBack() {
    if (index > 0) return goTo(index - 1, layout);
    if (!isReplay) return putOff('later');
    end();
    trackAppTourFinished(position, 'dismissed');
  }

  if (isEnding) {
    return (
      <AppTourEndConfirmDialog
        onLater={() => putOff('closed')}
        onNever={() => finish('dismissed')}
        onReturn={() => setIsEnding(false)}
      />
    );
  }
  return (
    <AppTourStepView
      key={steps[index]?.id}
      position={position}
      onBack={goBack}
      onNext={() => (index >= steps.length - 1 ? finish('completed') : goTo(index + 1, layout))}
      onClose={() => (isReplay ? finish('dismissed') : setIsEnding(true))}
    />
  );
}
