import { createFileRoute, redirect } from '@tanstack/react-router';

import type { RouterContext } from '@/app/routerContext';
import { OnboardedLayout } from '@/components/app-shell/OnboardedLayout';
import { logger } from '@/lib/logger';

export const Route = createFileRoute('/_authed/_onboarded')({
  beforeLoad: onboardedGuard,
  component: OnboardedLayout,
});

/** The pages behind it build on what the survey has asked. */
async function onboardedGuard({ context }: { context: RouterContext }) {
  if (await isOnboardingCompleted(context)) return;
  logger.info({ operation: 'route.onboarded' }, 'Onboarding not completed, redirecting to onboarding');
  throw redirect({ to: '/onboarding' });
}

const TIME_LIMIT_MS = 10_000;

/** Everything signed-in waits for this answer: better an honest error than a page that never comes. */
async function isOnboardingCompleted({ api, queryClient }: RouterContext) {
  const options = api.surveys.getIsOnboardingCompleted.queryOptions();
  let isTooLate = false;
  const timer = setTimeout(() => {
    isTooLate = true;
    void queryClient.cancelQueries(options, { revert: false }); // a failure, after which another attempt asks again
  }, TIME_LIMIT_MS);

  try {
    return await queryClient.ensureQueryData(options);
  } catch (error) {
    throw isTooLate ? new OnboardingTimeoutError() : error;
  } finally {
    clearTimeout(timer);
  }
}

class OnboardingTimeoutError extends Error {
  /** Lets the error screen show the message as it shows the backend's own. */
  readonly data = {
    clientError: {
      identifier: 'timeout',
      message: { title: 'Da ist leider etwas schief gelaufen', text: this.message },
    },
  };

  constructor() {
    super(
      'Die Anfrage hat zu lange gedauert. Bitte überprüfe deine Internetverbindung und versuche es erneut. ' +
        'Es könnte jedoch auch ein Problem mit unserem Server sein. ' +
        'Bitte kontaktiere uns, wenn das Problem weiterhin besteht.',
    );
  }
}
