/*
 * Keeps what `isMobileApp` answered on the first render for later ones.
 */
import { useState } from 'react';

import { isMobileApp } from '@/lib/appClient';

export function useIsMobileApp() {
  const [isInMobileApp] = useState(isMobileApp);
  return isInMobileApp;
}
