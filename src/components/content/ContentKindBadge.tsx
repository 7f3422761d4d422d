/*
 * Looks up icon and label for a kind of content and shows them as a badge.
 */
import { Badge } from '@veltrana/design-system/badge';

import { CONTENT_KIND_BADGES } from '@/lib/library/contentKindBadges';

export function ContentKindBadge({ kind }: { kind: keyof typeof CONTENT_KIND_BADGES }) {
  const { icon: Icon, label } = CONTENT_KIND_BADGES[kind];
  return (
    <Badge caps>
      <Icon aria-hidden />
      {label}
    </Badge>
  );
}
