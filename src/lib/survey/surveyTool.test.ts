// @vitest-environment-options { "url": "https://app.veltrana.de/dashboard" }
import { afterEach, beforeEach, expect, test, vi } from 'vitest';

const setup = vi.fn(() => Promise.resolve());
const track = vi.fn(() => Promise.resolve());

beforeEach(() => {
  vi.resetModules();
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_FORMBRICKS_ENVIRONMENT_ID', 'surveys');
  vi.stubGlobal('requestIdleCallback', (callback: () => void) => callback());
  vi.stubGlobal('formbricks', { setup, track }); // what the service's own script brings
});

afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
  vi.clearAllMocks();
  history.replaceState(null, '', '/dashboard');
});

test('surveys wait for the consent, but not for one who asks to give feedback', async () => {
  const { startSurveyTool, surveyTool } = await import('./surveyTool');
  startSurveyTool();
  expect(setup).not.toHaveBeenCalled();

  void surveyTool.track('feedback_button_clicked');
  await vi.waitFor(() => expect(track).toHaveBeenCalledWith('feedback_button_clicked', undefined));
  expect(setup).toHaveBeenCalledOnce();
});

test('whoever asks to give feedback hears that it cannot be given, and may try again', async () => {
  const { askForFeedback } = await import('./surveyTool');
  const { openToasts } = await import('@/lib/errorHandling/toasts');
  const error = vi.fn();
  openToasts({ error } as never);
  vi.stubGlobal('formbricks', undefined);
  await askForFeedback();
  expect(error).toHaveBeenCalledWith('Das Feedback-Formular konnte nicht geladen werden', expect.anything());

  vi.stubGlobal('formbricks', { setup, track });
  await askForFeedback();
  expect(track).toHaveBeenCalledOnce();
  expect(error).toHaveBeenCalledOnce();
});

test.each(['/demo/Einfuehrungsfall/', '/support-view'])('there are none on %s', async (path) => {
  history.replaceState(null, '', path);
  const { surveyTool } = await import('./surveyTool');
  void surveyTool.track('feedback_button_clicked');
  await vi.dynamicImportSettled();
  expect(setup).not.toHaveBeenCalled();
});
