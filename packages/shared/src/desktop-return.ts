/** A page of the app that a flow in the browser may lead back to. */
export type ExternalReturnTarget = {
  path: string;
  search: string; // empty, or with its question mark
};

/** The path in front of the page's own in a deep link that leads back into the app. */
export const DESKTOP_RETURN_DEEP_LINK_PATH = '/return';

// Any website can open such a link, so it reaches these pages with these parameters and nothing else.
export const RETURN_TARGET_PATHS: readonly string[] = [
  '/dashboard',
  '/ersti-onboarding',
  '/onboarding',
  '/profile',
];
export const RETURN_TARGET_PARAMS: readonly string[] = ['tab'];

export function resolveReturnTarget(path: string, query: string): ExternalReturnTarget | null {
  if (!RETURN_TARGET_PATHS.includes(path)) return null;
  const kept = [...new URLSearchParams(query)].filter(([key]) => RETURN_TARGET_PARAMS.includes(key));
  return { path, search: kept.length > 0 ? `?${new URLSearchParams(kept)}` : '' };
}

/** The link that leads from the browser back to this page of the app. */
export function buildReturnDeepLink(protocol: string, { path, search }: ExternalReturnTarget) {
  return `${protocol}:${DESKTOP_RETURN_DEEP_LINK_PATH}${path}${search}`;
}
