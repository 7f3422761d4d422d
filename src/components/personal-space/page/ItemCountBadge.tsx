/*
 * Shows nothing until the count is known; zero still gets a badge.
 */
import { Badge } from '@veltrana/design-system/badge';

import { countItems } from '@/lib/personal-space/mutations';

export function ItemCountBadge({ count }: { count: number | undefined }) {
  return count === undefined ? null : <Badge>{countItems(count)}</Badge>;
}
