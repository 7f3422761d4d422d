import { useEffect, useState } from 'react';

import { postSupportViewChallenge } from '@/lib/support-view/supportViewApi';

import { SupportViewEnded, SupportViewStarting } from './SupportViewPage';

/** Opened by the staff's tool, which takes this window on once it has the challenge. */
export function SupportViewStartPage() {
  const [staffTool] = useState(() => window.opener as Window | null);
  useEffect(() => {
    if (staffTool) void postSupportViewChallenge(staffTool);
  }, [staffTool]);

  return staffTool ? <SupportViewStarting /> : <SupportViewEnded reason="invalid" />;
}
