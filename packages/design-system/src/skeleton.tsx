import { part } from './part';

/** A placeholder that the caller sizes and shapes; what loads is named by the container around it. */
export const Skeleton = part(
  'div',
  { 'data-slot': 'skeleton', 'aria-hidden': 'true' },
  'animate-skeleton rounded-md bg-muted',
);
