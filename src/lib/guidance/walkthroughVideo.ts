import { useQuery } from '@tanstack/react-query';
import { SECURE_PORT_OFFSET } from '@veltrana/shared/localPorts';
import { useSyncExternalStore } from 'react';

import { accountQueries } from '@/lib/account/queries';
import { isDesktop } from '@/lib/desktop/bridge';
import { environment, isDeploymentEnvironment } from '@/lib/environment';
import { onClearUserData, USER_STORAGE_KEYS } from '@/lib/userData';
import { browserStorage, tabStorage } from '@/lib/webStorage';

/** The film that welcomes newcomers on their dashboard. */
export const WALKTHROUGH_VIDEO = {
  aspectRatio: 3538 / 2010,
  duration: '4:36 Min.',
  offeredFrom: new Date('2026-10-31T23:00:00Z'), // midnight in Germany
  src: publicFileAddress('/walkthrough/in-app-walkthrough-v2.mp4'),
} as const;

export const isWalkthroughVideoOffered = (registeredAt: Date | null | undefined) =>
  Boolean(registeredAt && registeredAt >= WALKTHROUGH_VIDEO.offeredFrom);

const POSTPONED_KEY = USER_STORAGE_KEYS.walkthroughVideo;
const FORCED_KEY = 'dev:walkthroughForceVisible';

let isHidden = false;
const listeners = new Set<() => void>();
onClearUserData(() => void (isHidden = false));

/** Whether the film welcomes the user, in place of the dashboard's own greeting. */
export function useIsWalkthroughVideoVisible() {
  const { data: user } = useQuery(accountQueries.userDetails());
  const wish = useSyncExternalStore(subscribe, readWish);
  if (!user || wish === 'away') return false;
  if (wish === 'forced') return true;
  return isWalkthroughVideoOffered(user.registeredAt) && !user.hasSeenGrouped?.hasDismissedWalkthroughVideo;
}

/** Until the next visit. */
export function setWalkthroughVideoPostponed(isPostponed: boolean) {
  if (isPostponed) tabStorage.setItem(POSTPONED_KEY, 'true');
  else tabStorage.removeItem(POSTPONED_KEY);
  listeners.forEach((listener) => listener());
}

/** At once, whether or not the backend learns that it was dismissed. */
export function hideWalkthroughVideo() {
  browserStorage.removeItem(FORCED_KEY);
  isHidden = true;
  listeners.forEach((listener) => listener());
}

/** Lets developers see it again, whoever they are. */
export function forceWalkthroughVideoVisible() {
  browserStorage.setItem(FORCED_KEY, 'true');
  isHidden = false;
  setWalkthroughVideoPostponed(false);
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  return () => void listeners.delete(listener);
}

function readWish() {
  if (isHidden || tabStorage.getItem(POSTPONED_KEY) === 'true') return 'away';
  const canBeForced = isDeploymentEnvironment('localhost', 'development');
  return canBeForced && browserStorage.getItem(FORCED_KEY) === 'true' ? 'forced' : 'none';
}

/** The desktop app takes films by https alone, which the local backend speaks at another port. */
function publicFileAddress(path: string) {
  const address = new URL(path, environment.NEXT_PUBLIC_WEBAPP_PUBLIC_FILES_URL);
  if (isDesktop && address.protocol === 'http:') {
    address.protocol = 'https:';
    address.port = String(Number(address.port) + SECURE_PORT_OFFSET);
  }
  return address.href;
}
