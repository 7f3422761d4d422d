import type { AnyRouteMatch } from '@tanstack/react-router';

/** Second segments that name a part of a feature; all others are things that somebody opened. */
const KNOWN_SUB_FEATURES: Readonly<Record<string, readonly string[]>> = {
  admin: ['affiliates', 'crm', 'events', 'schaubilder', 'webinar'],
  demo: ['einfuehrungsfall'],
  extension: ['dnd', 'selection'],
  flashcards: ['my-cards', 'my-sets', 'review', 'sets', 'settings', 'trash-bin'],
  forum: ['gemerkt', 'meine-antworten', 'meine-fragen', 'rechtsgebiet', 'uni'],
  guides: ['erstis'],
  'learning-paths': ['in-bearbeitung', 'rechtsgebiet'],
  lernplaner: ['anlegen', 'einstellungen', 'plan', 'sonstige', 'willkommen', 'ziele'],
  library: [
    'cases',
    'definitionen',
    'dictionary',
    'favorites',
    'history',
    'methodenschule',
    'recht-aktuell',
    'urteile',
  ],
  profile: [
    'affiliate',
    'appearance',
    'badges',
    'change-email',
    'change-password',
    'data-export',
    'demo-data',
    'history',
    'privacy',
    'referral',
  ],
  'support-view': ['start'],
};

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
  return { feature, subFeature: KNOWN_SUB_FEATURES[feature]?.includes(part) ? part : '' };
}
