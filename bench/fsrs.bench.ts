/*
 * Times the scheduler's preview of a card's next dates, once cold and then as the median of 500
 * further calls. Everything runs synchronously on one scheduler and one card.
 */
import { FsrsScheduler, FsrsState } from '@veltrana/fsrs';

import { medianOf, ms } from './times';

/** What the four buttons below a card cost before they can say when it comes back. */
export default function measure() {
  const scheduler = new FsrsScheduler({ enable_fuzz: true });
  const now = new Date('2025-01-11T08:00:00.000Z');
  // A card in review, last seen ten days before now and due exactly now.
  const card = {
    difficulty: 5,
    due: now,
    elapsed_days: 4,
    lapses: 1,
    last_review: new Date('2025-01-01T08:00:00.000Z'),
    reps: 6,
    scheduled_days: 10,
    stability: 10,
    state: FsrsState.Review,
  };
  const duration = () => {
    const start = performance.now();
    scheduler.repeat(card, now);
    return performance.now() - start;
  };

  // Has to run before the others, as it alone meets code that the engine has not yet warmed up.
  const first = duration();
  const later = Array.from({ length: 500 }, duration);
  return [
    { name: 'Previewing the first card', value: ms(first, 3) },
    { name: 'Previewing a card', value: ms(medianOf(later), 3), goal: '1 ms' },
  ];
}
