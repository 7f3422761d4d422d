import { createLucideIcon } from 'lucide-react';

/** An outline: every entry with a line that tells more. */
export const IconListDetails = createLucideIcon('list-details', [
  ['rect', { key: 'first', x: 3, y: 4, width: 6, height: 6, rx: 1 }],
  ['rect', { key: 'second', x: 3, y: 14, width: 6, height: 6, rx: 1 }],
  ['path', { key: 'lines', d: 'M13 5h8M13 9h5M13 15h8M13 19h5' }],
]);
