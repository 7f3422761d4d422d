/*
 * Fills VideoTeaser with the welcome video and adds two ways around it: starting the tour, or
 * hiding the card. The milestones hook supplies the player callbacks, so watching is tracked
 * without any state here. Hiding goes through a dialog that offers a postponement, which can be
 * undone from a toast, or a dismissal for good.
 */
import {
  AlertDialog,
  AlertDialogAction,
  AlertDialogCancel,
  AlertDialogContent,
  AlertDialogFooter,
  AlertDialogIntro,
  AlertDialogTrigger,
} from '@veltrana/design-system/alert-dialog';
import { Button } from '@veltrana/design-system/button';
import { Compass } from 'lucide-react';

import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { useDismissWalkthroughVideoMutation } from '@/lib/dashboard/mutations';
import { toast } from '@/lib/errorHandling/toast';
import {
  hideWalkthroughVideo,
  setWalkthroughVideoPostponed,
  WALKTHROUGH_VIDEO,
} from '@/lib/guidance/walkthroughVideo';
import { getFirstStepsPanelActions } from '@/stores/firstStepsPanel.store';

import poster from './poster.webp';
import portrait from './presenter.webp';
import { useWalkthroughVideoMilestones } from './useWalkthroughVideoMilestones';
import { VideoTeaser } from './VideoTeaser';

/**
 * The eyebrow takes the part of the name before the first space, so the first name has to come
 * first.
 */
const PRESENTER = {
  image: portrait,
  name: 'Jannis Ahrens',
  role: 'Gründer und Geschäftsführer von Veltrana',
};

/** Greets a new user in person, in place of the dashboard's own greeting. */
export function WalkthroughVideoCard({ name }: { name?: string }) {
  const milestones = useWalkthroughVideoMilestones();

  // Spreading milestones sets onPlay, onTimeUpdate and onEnded. A missing or empty name gives the
  // greeting without one, so no stray comma is left.
  return (
    <VideoTeaser
      eyebrow={`Eine Nachricht von ${PRESENTER.name.split(' ')[0]}`}
      title={name ? `Willkommen bei Veltrana, ${name}!` : 'Willkommen bei Veltrana!'}
      headingLevel={1}
      description="Schön, dass du da bist. In gut vier Minuten zeige ich dir, wie Veltrana funktioniert, wo du was findest und wie du am besten startest."
      poster={poster}
      src={WALKTHROUGH_VIDEO.src}
      aspectRatio={WALKTHROUGH_VIDEO.aspectRatio}
      duration={WALKTHROUGH_VIDEO.duration}
      presenter={PRESENTER}
      {...milestones}
      actions={
        <>
          <Button
            type="button"
            variant="secondary"
            onClick={() => {
              // The choice is recorded before the tour starts. The video card itself isn't hidden
              // by it.
              captureAnalyticsEvent('walkthrough_tour_chosen');
              getFirstStepsPanelActions().startTour();
            }}
          >
            <Compass />
            Einführungstour ansehen
          </Button>
          <HideVideoButton />
        </>
      }
    />
  );
}

function HideVideoButton() {
  const { mutate: dismissForGood } = useDismissWalkthroughVideoMutation();

  // Sets a flag and leaves the dismissal mutation alone. The toast's action sets the same flag
  // back, but the event that was captured stays.
  function postpone() {
    setWalkthroughVideoPostponed(true);
    captureAnalyticsEvent('walkthrough_video_postponed');
    toast('Video bis zu deinem nächsten Besuch ausgeblendet', {
      action: { label: 'Rückgängig', onClick: () => setWalkthroughVideoPostponed(false) },
    });
  }

  // The permanent way: it hides the video and also sends the mutation. mutate() isn't awaited, so
  // the event is captured before the outcome is known. No undo is offered here, unlike in
  // postpone().
  function dismiss() {
    hideWalkthroughVideo();
    dismissForGood();
    captureAnalyticsEvent('walkthrough_video_dismissed');
  }

  // Cancelling runs neither function. Postponing has the dialog's default button style, while the
  // lasting choice is the secondary one.
  return (
    <AlertDialog>
      <AlertDialogTrigger asChild>
        <Button type="button" variant="ghost">
          Ausblenden
        </Button>
      </AlertDialogTrigger>
      <AlertDialogContent size="md">
        <AlertDialogIntro title="Video ausblenden">
          Willst du es später ansehen? Dann ist es bei deinem nächsten Besuch wieder da. Oder brauchst du es
          nicht mehr? Dann verschwindet es dauerhaft, auch auf deinen anderen Geräten.
        </AlertDialogIntro>
        <AlertDialogFooter>
          <AlertDialogCancel>Abbrechen</AlertDialogCancel>
          <AlertDialogAction variant="secondary" onClick={dismiss}>
            Nicht mehr anzeigen
          </AlertDialogAction>
          <AlertDialogAction onClick={postpone}>Später ansehen</AlertDialogAction>
        </AlertDialogFooter>
      </AlertDialogContent>
    </AlertDialog>
  );
}
