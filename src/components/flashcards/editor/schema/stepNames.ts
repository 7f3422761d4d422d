import type { StepPath } from '@/lib/flashcards/schemaSteps';

/** The form's name of a step: "content.steps.2.subSteps.0". All levels share the type of the first one. */
export const nameOfStep = (path: StepPath) =>
  `content.steps.${path.join('.subSteps.')}` as `content.steps.${number}`;

export const pathOfStep = (name: string): StepPath => (name.match(/\d+/g) ?? []).map(Number);
