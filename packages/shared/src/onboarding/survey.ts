import { z } from 'zod';

import { ONBOARDING_START_ACTIONS } from '../events';

export const OnboardingSurveyAnswers = z.object({
  focusArea: z.string().optional(),
  lawAreas: z.array(z.string()).optional(),
  lawAreasOther: z.string().optional(),
  learningGoals: z.array(z.string()).optional(),
  referralSource: z
    .string('Bitte wähle aus, wie du auf uns aufmerksam geworden bist')
    .min(1, 'Bitte wähle aus, wie du auf uns aufmerksam geworden bist'),
  referralSourceOther: z.string().optional(),
  semester: z.int().min(0).max(15).nullish(),
  startAction: z.enum(ONBOARDING_START_ACTIONS).optional(),
  studentType: z.string().optional(),
  studyStage: z.enum(['referendariat', 'sonstiges']).optional(),
  university: z.string(),
});
export type OnboardingSurveyAnswers = z.output<typeof OnboardingSurveyAnswers>;

/** A call that somebody booked in the scheduling widget during onboarding. */
export const OnboardingCallBooking = z.object({ inviteeUrl: z.url(), type: z.literal('onboarding') });
