import type { AnyRouteMatch } from '@tanstack/react-router';

type Match = Pick<AnyRouteMatch, '_notFound'> & { fullPath: string; status: string };

/** Which feature the open page belongs to, by the route's pattern; nothing where there is no such page. */
export function featureOfMatches(matches: readonly Match[]) {
  const page = matches.at(-1);
  const isMissing = matches.some(
    ({ _notFound, status }) => _notFound || status === 'notFound' || status === 'error',
  );
  if (!page || isMissing) return undefined;

  const [feature = 'home', part = ''] = page.fullPath
    .replace(/[?#].*$/, '')
    .toLowerCase()
    .split('/')
    .filter(Boolean);
  if (feature.startsWith('$')) return undefined;
  // A parameter is a thing that somebody opened, and no part of the feature.
  return { feature, subFeature: part.startsWith('$') ? '' : part };
}
