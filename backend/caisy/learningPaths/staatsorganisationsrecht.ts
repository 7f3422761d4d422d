/*
 * Describes a path of two lessons without tests; one article and one ruling make its two tasks.
 */
import type { LearningPathText } from '../texts';

export const staatsorganisationsrecht: LearningPathText = {
  key: 'staatsorganisationsrecht',
  title: 'Staatsorganisationsrecht',
  mainCategory: 'Öffentliches Recht',
  description: 'Wer den Bundestag wählt, wie ein Gesetz entsteht und wer dabei mitredet.',
  lessons: [
    { title: 'Wie ein Gesetz entsteht', articles: ['gesetzgebung'] },
    { title: 'Wie der Bundestag gewählt wird', rulings: ['wahlrecht'] },
  ],
};
