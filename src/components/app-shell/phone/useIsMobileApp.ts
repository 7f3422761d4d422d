/*
 * Tells whether the page runs in the phone app, asked once per mount.
 */
import { useState } from 'react';

import { isMobileApp } from '@/lib/currentAppClient';

export function useIsMobileApp() {
  const [isInMobileApp] = useState(isMobileApp);
  return isInMobileApp;
}
