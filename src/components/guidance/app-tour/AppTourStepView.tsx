import { Button } from '@veltrana/design-system/button';
import {
  BookOpen,
  CalendarCheck,
  ClipboardCheck,
  Eye,
  FileUp,
  Folders,
  GalleryVerticalEnd,
  House,
  ListChecks,
  type LucideIcon,
  MessagesSquare,
  Repeat,
  Route,
  Scale,
  Search,
  ShieldCheck,
} from 'lucide-react';
import { useCallback, useEffect, useLayoutEffect, useSyncExternalStore } from 'react';

import {
  type AppTourIcon,
  findAppTourPlace,
  findFirstVisibleElement,
  getAppTourButtonLabels,
  getAppTourPlacement,
  getAppTourSteps,
  getAppTourTargetSelectors,
} from '@/lib/guidance/appTour';
import { type AppTourPosition, trackAppTourStep } from '@/lib/guidance/appTourEvents';
import { watchDocument } from '@/lib/guidance/watchDocument';
import { listen } from '@/utils/listen';

import {
  Coachmark,
  CoachmarkClose,
  CoachmarkFooter,
  CoachmarkHeader,
  CoachmarkItem,
  CoachmarkItems,
  CoachmarkStep,
  CoachmarkTitle,
} from '../Coachmark';
import { focusAfterAppTour } from './focusAfterAppTour';

const APP_TOUR_ICONS: Record<AppTourIcon, LucideIcon> = {
  articles: BookOpen,
  cases: Scale,
  collections: Folders,
  'first-steps': ListChecks,
  flashcards: GalleryVerticalEnd,
  forum: MessagesSquare,
  home: House,
  'learning-paths': Route,
  lernplaner: CalendarCheck,
  materials: Folders,
  preview: Eye,
  review: Repeat,
  search: Search,
  tests: ClipboardCheck,
  upload: FileUp,
  verified: ShieldCheck,
};

type AppTourStepViewProps = {
  position: AppTourPosition;
  onBack: () => void;
  onNext: () => void;
  onClose: () => void;
};

/** Explains one section beside its entry in the navigation. */
export function AppTourStepView({ position, onBack, onNext, onClose }: AppTourStepViewProps) {
  const { index, isReplay, layout } = position;
  const steps = getAppTourSteps(layout);
  const step = steps[index];
  const anchor = useAppTourAnchor(step?.target);
  const labels = getAppTourButtonLabels(index, steps.length, isReplay);

  useEffect(() => trackAppTourStep({ index, isReplay, layout }), [index, isReplay, layout]);

  if (!step) return null;
  return (
    <Coachmark
      anchor={anchor}
      {...getAppTourPlacement(findAppTourPlace(anchor))}
      data-app-tour-step={step.id}
      onClose={onClose}
      onCloseAutoFocus={focusAfterAppTour}
    >
      <PausedPage />
      <CoachmarkHeader>
        <CoachmarkTitle>{step.title}</CoachmarkTitle>
        <CoachmarkStep variant="chip" current={index + 1} total={steps.length} />
        <CoachmarkClose aria-label="Tour beenden" />
      </CoachmarkHeader>
      <CoachmarkItems>
        {step.rows.map(({ body, icon, title }) => {
          const Icon = APP_TOUR_ICONS[icon];
          return (
            <CoachmarkItem key={title} icon={<Icon />} title={title}>
              {body}
            </CoachmarkItem>
          );
        })}
      </CoachmarkItems>
      <CoachmarkFooter stretch>
        <Button type="button" size="sm" variant="secondary" onClick={onBack}>
          {labels.secondary}
        </Button>
        <Button type="button" size="sm" value={step.id} onClick={onNext}>
          {labels.primary}
        </Button>
      </CoachmarkFooter>
    </Coachmark>
  );
}

/**
 * What lies around the card and its anchor waits. The page could tell by `:has()`, too, but would then look through all of
 * itself whenever something in it appears.
 */
function PausedPage() {
  useLayoutEffect(() => {
    document.body.setAttribute('data-app-tour', '');
    return () => document.body.removeAttribute('data-app-tour');
  }, []);
  return null;
}

/** The entry may come late, move into a menu or not be there at all. */
function useAppTourAnchor(target = '') {
  const find = useCallback(() => findFirstVisibleElement(getAppTourTargetSelectors(target)), [target]);
  return useSyncExternalStore(subscribeToLayout, find);
}

function subscribeToLayout(onChange: () => void) {
  const stopWatching = watchDocument([], onChange);
  const stopListening = listen(window, ['resize'], onChange);
  return () => {
    stopWatching();
    stopListening();
  };
}
