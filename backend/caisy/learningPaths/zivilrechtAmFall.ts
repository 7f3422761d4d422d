/*
 * Describes a path of two lessons, the first with an article and a test, the second with a case
 * alone. The lesson number is part of the title and so goes into the lesson's id.
 */
import type { LearningPathText } from '../texts';

export const zivilrechtAmFall: LearningPathText = {
  key: 'zivilrecht-am-fall',
  title: 'Zivilrecht am Fall',
  mainCategory: 'Zivilrecht',
  description: `
Zwei Fragen, die in Klausuren immer wieder vorkommen: Wie löst man sich von einem Vertrag, und wem gehört eine Sache, die ein anderer
verkauft hat?
`,
  lessons: [
    {
      title: 'Rücktritt nach § 323 BGB (Lektion 1)',
      articles: ['ruecktritt'],
      tests: [
        `
::: spiel Wozu wird der Vertrag durch den Rücktritt?
Er wandelt sich in ein {{Rückgewährschuldverhältnis}} um.
:::
`,
      ],
    },
    { title: 'Gutgläubiger Erwerb (Lektion 2)', cases: ['rennrad'] },
  ],
};
