/*
 * Puts together the offers that apply to the user and shows them as a looping carousel. User
 * details decide on the introductory call and the survey store on the feedback slide, while the
 * referral slide is there in any case. A single offer is shown plainly, without controls.
 */
import {
  Carousel,
  CarouselContent,
  CarouselControls,
  CarouselDots,
  CarouselItem,
  CarouselNext,
  CarouselPrevious,
} from '@veltrana/design-system/carousel';

import { useUserDetails } from '@/hooks/useUserDetails';
import { useInitializationStore } from '@/lib/survey/initialization.store';

import { FeedbackSlide } from './FeedbackSlide';
import { OnboardingCallWidget } from './OnboardingCallWidget';
import { ReferralSlide } from './ReferralSlide';

/** What else there is for the user: a talk, a reward for telling friends, an open ear. */
export function DashboardOffersCarousel() {
  const isCallOffered = useIsOnboardingCallWidgetVisible();
  const isFeedbackOffered = useIsSurveyServiceReady();
  // The referral slide has no condition, so the list can't be empty. Labels serve as keys, slide
  // names and dot labels, and must therefore differ from each other.
  const slides = [
    ...(isCallOffered ? [{ label: 'Persönliche Einführung', content: <OnboardingCallWidget /> }] : []),
    { label: 'Freunde einladen', content: <ReferralSlide /> },
    ...(isFeedbackOffered ? [{ label: 'Dein Feedback', content: <FeedbackSlide /> }] : []),
  ];
  // One slide means that only the referral is left, and arrows or dots would have nothing to move
  // to.
  if (slides.length === 1) return slides[0]?.content;

  return (
    <Carousel
      aria-label="Angebote für dich"
      data-testid="dashboard-offers-carousel"
      fitActiveHeight
      opts={{ align: 'start', loop: true }}
    >
      <CarouselContent>
        {slides.map(({ content, label }, index) => (
          <CarouselItem key={label} index={index} label={label}>
            {content}
          </CarouselItem>
        ))}
      </CarouselContent>
      <CarouselControls className="mt-4 justify-center lg:absolute lg:top-0 lg:right-0 lg:mt-0">
        <CarouselPrevious />
        <CarouselDots labels={slides.map(({ label }) => label)} />
        <CarouselNext />
      </CarouselControls>
    </Carousel>
  );
}

function useIsOnboardingCallWidgetVisible() {
  const { userDetails } = useUserDetails();
  // Until the details are loaded the call isn't offered, so it doesn't flash up for people who
  // have dismissed it. Details without the group of seen flags count as not seen.
  return userDetails !== undefined && !userDetails.hasSeenGrouped?.hasSeenOnboardingMeetingWidget;
}

function useIsSurveyServiceReady() {
  // The function is called inside the selector, so the component subscribes to its answer and
  // renders again when that changes from false to true.
  return useInitializationStore(({ wasInitialized }) => wasInitialized());
}
