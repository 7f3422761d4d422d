/*
 * Draws placeholder rows in the shape of a list with an icon and two lines of text, four unless
 * told otherwise.
 */
import { Item, ItemGroup } from '@veltrana/design-system/item';
import { Skeleton } from '@veltrana/design-system/skeleton';
import { skeletonKeys } from '@veltrana/design-system/skeletonHelper';

export function DashboardListSkeleton({ rows = 4 }: { rows?: number }) {
  // The presentation role keeps the empty rows from being announced as a list.
  return (
    <ItemGroup role="presentation" aria-busy>
      {skeletonKeys(rows).map((key) => (
        <Item key={key} role="presentation">
          <Skeleton className="size-9 shrink-0" />
          <div className="flex h-10.5 flex-1 flex-col justify-center gap-2">
            <Skeleton className="h-3.5 w-2/3" />
            <Skeleton className="h-3 w-1/3" />
          </div>
        </Item>
      ))}
    </ItemGroup>
  );
}
