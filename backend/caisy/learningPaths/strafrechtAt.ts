/*
 * Describes a path with a single lesson: its article and its test, which holds one game about the
 * right order, make two tasks.
 */
import type { LearningPathText } from '../texts';

export const strafrechtAt: LearningPathText = {
  key: 'strafrecht-at',
  title: 'Strafrecht AT',
  mainCategory: 'Strafrecht',
  description: 'Wann ist eine Tat strafbar? Der Einstieg führt über die Frage, wann sie erlaubt ist.',
  lessons: [
    {
      title: 'Notwehr',
      articles: ['notwehr'],
      tests: [
        `
::: spiel In welcher Reihenfolge prüfst du, ob eine Tat strafbar ist?
1. Tatbestand
2. Rechtswidrigkeit
3. Schuld
:::
`,
      ],
    },
  ],
};
