import { createLucideIcon } from 'lucide-react';

/** Marks goals. */
export const TargetIcon = createLucideIcon('target', [
  ['circle', { cx: 12, cy: 12, r: 9, key: 'outer' }],
  ['circle', { cx: 12, cy: 12, r: 5, key: 'middle' }],
  ['circle', { cx: 12, cy: 12, r: 1, key: 'centre' }],
]);
