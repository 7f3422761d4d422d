import type { OnboardingSurveyAnswers } from '@veltrana/shared/onboarding/survey';

/** The answers as the survey holds them: what is not answered yet is empty. */
export type SurveyAnswers = OnboardingSurveyAnswers & {
  focusArea: string;
  learningGoals: string[];
  referralSourceOther: string;
  semester: number | null;
};

/** What each step gets of the survey. */
export type SurveyStepProps = {
  answers: SurveyAnswers;
  onChange: (change: Partial<SurveyAnswers>) => void;
};

export function startSurvey(saved: OnboardingSurveyAnswers | null): SurveyAnswers {
  return {
    ...saved,
    focusArea: saved?.focusArea ?? '',
    learningGoals: saved?.learningGoals ?? [],
    referralSource: saved?.referralSource ?? '',
    referralSourceOther: saved?.referralSourceOther ?? '',
    semester: saved?.semester ?? null,
    university: saved?.university ?? '',
  };
}

export const ONBOARDING_STEPS = [
  'study',
  'focus-area',
  'learning-goals',
  'referral-source',
  'start',
] as const;

/** Whether the wizard may go on. The last step has no gate: its own buttons end the survey. */
const ONBOARDING_STEP_GATES: readonly ((answers: SurveyAnswers) => boolean)[] = [
  ({ semester, studyStage, university }) =>
    university !== '' && (semester !== null || studyStage !== undefined),
  ({ focusArea }) => focusArea !== '',
  ({ learningGoals }) => learningGoals.length > 0,
  ({ referralSource }) => referralSource !== '',
];

export function canLeaveStep(step: number, answers: SurveyAnswers) {
  return ONBOARDING_STEP_GATES[step]?.(answers) ?? false;
}

/** A semester and a stage without one exclude each other. */
export function chooseSemester(semester: number): Partial<SurveyAnswers> {
  return { semester, studyStage: undefined };
}

export function chooseStudyStage(
  studyStage: NonNullable<SurveyAnswers['studyStage']>,
): Partial<SurveyAnswers> {
  return { studyStage, semester: studyStage === 'referendariat' ? 0 : null };
}
