import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';

import { api } from '@/lib/api';
import { getMobileAppVersion, isMobileApp } from '@/lib/currentAppClient';

type VersionGate =
  | 'not-mobile-app'
  | 'loading' // the backend's word is still to come: the app shows meanwhile
  | { currentVersion: string | null; isVersionSupported: boolean; minimumVersion: string };

const FRESH_MS = 300_000;

/** Whether the backend still serves the phone app around this page. */
export function useMobileAppVersionGate(): VersionGate {
  const [app] = useState(() => ({ isPresent: isMobileApp(), version: getMobileAppVersion() }));
  const { data } = useQuery(
    api.mobileApp.getMinimumVersion.queryOptions(undefined, {
      enabled: app.isPresent,
      staleTime: FRESH_MS,
      refetchOnMount: false,
      refetchOnWindowFocus: false,
    }),
  );

  if (!app.isPresent) return 'not-mobile-app';
  if (!data) return 'loading';
  const { minimumVersion } = data;
  return {
    currentVersion: app.version,
    isVersionSupported: isVersionSupported(app.version, minimumVersion),
    minimumVersion,
  };
}

/** A version that is missing or cannot be read is too old. */
export function isVersionSupported(version: string | null, minimumVersion: string) {
  return version !== null && versionNumber(version) >= versionNumber(minimumVersion);
}

function versionNumber(version: string) {
  const [major = 0, minor = 0, patch = 0] = version.split('.').map(Number);
  return major * 1_000_000 + minor * 1000 + patch;
}
