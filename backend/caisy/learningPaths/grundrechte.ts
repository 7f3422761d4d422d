/*
 * Describes a path marked as coming soon; its two lessons, with one article and one case, still
 * count as two tasks.
 */
import type { LearningPathText } from '../texts';

export const grundrechte: LearningPathText = {
  key: 'grundrechte',
  title: 'Grundrechte',
  mainCategory: 'Öffentliches Recht',
  isComingSoon: true,
  description: 'Von der Prüfung der Verhältnismäßigkeit bis zur Versammlungsfreiheit.',
  lessons: [
    { title: 'Verhältnismäßigkeit', articles: ['verhaeltnismaessigkeit'] },
    { title: 'Versammlungsfreiheit', cases: ['mahnwache'] },
  ],
};
