/*
 * Makes a spinning icon a status named "Lädt" for screen readers.
 */
import { LoaderCircle as LoaderIcon } from 'lucide-react';

import { part } from './part';

export { LoaderIcon };

export const Spinner = part(LoaderIcon, { role: 'status', 'aria-label': 'Lädt' }, 'size-4 animate-spin');
