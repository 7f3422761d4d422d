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
        <div className="-mx-2 min-h-0 flex-1 pt-4">
          {/*
           * Has a layout of its own, because the outline changes while somebody scrolls the text; that takes a box around
           * it, for no flex item has one. The insets leave room for the shadow of what stands inside.
           */}
          <div
            data-slot="second-column-panel"
            className="overscroll-contain-own h-full overflow-y-auto px-2 pt-px pb-2 contain-strict"
          >
            {!isDrawerOpen && <SecondColumnPanel {...props} location="embedded" />}
          </div>
        </div>
      </SecondColumnTabs>
    </div>
  );
}
