import { useDetailLayoutStore } from '@/stores/caseDetail.store';

import { SecondColumnPanel } from './second-column/SecondColumnPanel';
import { SecondColumnTabs } from './second-column/SecondColumnTabs';
import type { SecondColumnProps } from './second-column/tabs';

/** What accompanies a text, beside it. It goes into the split view's aside. */
export function EmbeddedSecondColumn(props: SecondColumnProps) {
  // The drawer shows the same panel: two of it would open every editor and every question twice.
  const isDrawerOpen = useDetailLayoutStore((state) => state.isTabletDrawerOpen);

  return (
    <div className="mx-auto flex h-full max-w-[32rem] flex-col">
      <SecondColumnTabs variant={props.variant}>
        {/* Room for the shadow of what stands inside. */}
        <div className="-mx-2 min-h-0 flex-1 overflow-y-auto overscroll-contain px-2 pt-4 pb-2">
          {!isDrawerOpen && <SecondColumnPanel {...props} location="embedded" />}
        </div>
      </SecondColumnTabs>
    </div>
  );
}
