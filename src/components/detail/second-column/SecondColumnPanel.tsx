import { TabsContent } from '@veltrana/design-system/tabs';

import { useDetailLayoutStore } from '@/stores/caseDetail.store';

import { type SecondColumnPanelProps, useActiveSecondColumnTab } from './tabs';

/** The view of the chosen tab. Belongs into `SecondColumnTabs`. */
export function SecondColumnPanel(props: Omit<SecondColumnPanelProps, 'onNavigate'>) {
  const { id, Panel } = useActiveSecondColumnTab(props.variant);
  const closeDrawer = useDetailLayoutStore((state) => state.closeTabletDrawer);

  return (
    // In the drawer it is as high as the drawer, so that the chat's field stands at the bottom.
    <TabsContent value={id} className="flex shrink-0 grow flex-col">
      <Panel {...props} onNavigate={props.location === 'drawer' ? closeDrawer : stay} />
    </TabsContent>
  );
}

function stay() {}
