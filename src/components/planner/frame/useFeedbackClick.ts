import { captureAnalyticsEvent } from '@/lib/analytics/analyticsClient';
import { askForFeedback } from '@/lib/survey/surveyTool';

/** Opens the feedback survey. `source` tells from where. */
export function useFeedbackClick(source: string) {
  return () => {
    captureAnalyticsEvent('lernplaner_feedback_clicked', { source });
    void askForFeedback();
  };
}
