import { createLucideIcon } from 'lucide-react';

/** A target that was hit. */
export const IconTargetArrow = createLucideIcon('target-arrow', [
  ['circle', { key: 'middle', cx: 12, cy: 12, r: 1 }],
  ['path', { key: 'rings', d: 'M12 7a5 5 0 1 0 5 5M13 3.05A9 9 0 1 0 20.95 11' }],
  ['path', { key: 'arrow', d: 'M15 6v3h3l3-3h-3V3zM15 9l-3 3' }],
]);
