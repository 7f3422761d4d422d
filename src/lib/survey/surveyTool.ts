import { onConsentChanged } from '@/lib/consent/consentEvents';
import { hasConsentFor } from '@/lib/consent/consentRecord';
import { isDesktop } from '@/lib/desktop/bridge';
import { environment } from '@/lib/environment';
import { toast } from '@/lib/errorHandling/toast';
import { reportError } from '@/lib/logger';
import { isSupportViewTab } from '@/lib/support-view/supportView.store';
import { whenIdle } from '@/utils/whenIdle';

type SurveyClient = typeof import('@formbricks/js').default;
type SetUpListener = (outcome: 'success' | 'error') => void;

let client: Promise<SurveyClient | undefined> | undefined;
let onSetUp: SetUpListener = () => {};

/**
 * Has surveys ready for the visitor; in a browser only for one who lets the page learn from its use. The listener
 * hears how it went.
 */
export function startSurveyTool(listener: SetUpListener = () => {}) {
  onSetUp = listener;
  const setUpIfAllowed = () => {
    if (isDesktop || hasConsentFor('posthog')) whenIdle(() => void setUp());
  };
  setUpIfAllowed();
  onConsentChanged(setUpIfAllowed);
}

export const surveyTool = {
  /**
   * Tells what the user did, which may open a survey, and answers whether the tool heard of it. Somebody who asks to give
   * feedback needs no other consent.
   */
  async track(action: string) {
    try {
      const loaded = await setUp();
      await loaded?.track(action);
      return loaded !== undefined;
    } catch (error) {
      reportAs('formbricks.track')(error);
      return false;
    }
  },
};

/** For every button that asks what the user thinks. The tool decides which survey opens. */
export async function askForFeedback() {
  if (await surveyTool.track('feedback_button_clicked')) return;
  toast.error('Das Feedback-Formular konnte nicht geladen werden', { id: 'feedback' });
}

/** Whoever is signed in is who answers. Without a tool that runs, nobody needs to know. */
export function identifySurveyUser(user: { id: string; email: string } | null) {
  void client?.then((loaded) => {
    if (!loaded) return;
    // The tool takes the calls in their order; waiting in between would let those of the next user overtake.
    loaded.logout().catch(reportAs('formbricks.logout'));
    if (user) loaded.setUserId(user.id).catch(reportAs('formbricks.identify'));
    if (user?.email) loaded.setEmail(user.email).catch(reportAs('formbricks.identify'));
  });
}

function setUp() {
  const environmentId = environment.NEXT_PUBLIC_WEBAPP_FORMBRICKS_ENVIRONMENT_ID;
  if (!environmentId || isSupportViewTab() || isIntroCase(location.pathname)) return undefined;
  return (client ??= loadClient(environmentId));
}

/** The public case is a visitor's first impression; no survey belongs there. */
function isIntroCase(path: string) {
  return /^\/demo\/einfuehrungsfall\/?$/i.test(path);
}

async function loadClient(environmentId: string) {
  try {
    const { default: loaded } = await import('@formbricks/js');
    await loaded.setup({ appUrl: environment.NEXT_PUBLIC_WEBAPP_FORMBRICKS_APP_URL, environmentId });
    // It keeps its failures to itself.
    if (!window.formbricks) throw new Error('The survey tool did not load');
    onSetUp('success');
    return loaded;
  } catch (error) {
    client = undefined; // the next one who wants to give feedback tries again
    reportAs('formbricks.setup')(error);
    onSetUp('error');
    return undefined;
  }
}

function reportAs(operation: string) {
  return (error: unknown) => void reportError(error, { operation, origin: 'third-party' });
}
