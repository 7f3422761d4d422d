import { QueryClient } from '@tanstack/react-query';
import { createMemoryHistory } from '@tanstack/react-router';
import { beforeEach, describe, expect, test, vi } from 'vitest';

import { featureOfMatches } from '@/lib/analytics/featureOfMatches';
import { api } from '@/lib/api';
import { getErrorText } from '@/lib/errorHandling/clientError';
import { authEntriesActions, useAuthEntriesStore } from '@/stores/authEntries.store';
import { useDetailLayoutStore } from '@/stores/caseDetail.store';
import { useLibraryFiltersStore } from '@/stores/libraryFilters.store';
import { useSearchPageStore } from '@/stores/searchPage.store';

import { createAppRouter } from './router';

// Routes load it on demand; in a short test it would still be on its way when the test is over.
import '@/lib/attribution/captureAuthenticatedTouch';

const STUDENT = { isOnboarded: true, hasPlanner: true, roles: [] as string[] };
const PEOPLE = {
  visitor: null,
  student: STUDENT,
  newcomer: { ...STUDENT, isOnboarded: false },
  planless: { ...STUDENT, hasPlanner: false },
  affiliate: { ...STUDENT, roles: ['affiliate'] },
};
type Person = keyof typeof PEOPLE;

beforeEach(() => vi.spyOn(console, 'info').mockReturnValue());

describe('where an address leads', () => {
  test.each<[Person, string, string]>([
    // the start
    ['visitor', '/', '/login'],
    ['visitor', '/?utm_source=news&ref_code=123', '/login?utm_source=news&ref_code=123'],
    ['student', '/?utm_source=news', '/dashboard?utm_source=news'],

    // signing in, and back to where one was going
    [
      'visitor',
      '/flashcards/my-cards?utm_source=news&page=2',
      `/login?utm_source=news&redirected-from=${encodeURIComponent('/flashcards/my-cards?utm_source=news&page=2')}&signed-out=true&clearUserData=true`,
    ],
    ['student', '/login?redirected-from=/flashcards/my-cards%3Fpage%3D2', '/flashcards/my-cards?page=2'],
    ['student', '/login?redirected-from=https://elsewhere.example/library', '/dashboard'],
    ['student', '/login?redirected-from=//elsewhere.example', '/dashboard'],
    ['student', '/register', '/dashboard'],
    ['student', '/login?client_id=electron&state=1', '/login?client_id=electron&state=1'],

    // what people type stays text
    ['student', '/search?find=2024', '/search'],

    // the onboarding comes first, and once
    ['newcomer', '/library/history', '/onboarding'],
    ['newcomer', '/onboarding', '/onboarding'],
    ['student', '/onboarding?preview=true', '/dashboard'],

    // so does the planner's welcome
    ['planless', '/lernplaner/ziele', '/lernplaner/willkommen'],
    ['planless', '/Lernplaner/Willkommen/', '/Lernplaner/Willkommen/'],
    ['student', '/lernplaner/willkommen', '/lernplaner'],
    ['student', '/lernplaner/ziele', '/lernplaner/ziele'],

    // addresses that moved
    ['student', '/history?page=2', '/profile/history'],
    ['student', '/favorites?page=2', '/library/favorites'],
    ['affiliate', '/affiliate?page=2', '/profile/affiliate'],
    ['student', '/ersti-onboarding', '/guides/erstis'],
    ['student', '/recent-ruling-cases?page=2', '/library/recht-aktuell'],
    ['student', '/recent-ruling-cases/7?tab=facts', '/library/urteile/7?tab=facts'],
    ['student', '/dictionary/7?tab=facts', '/library/dictionary/7?tab=facts'],
    ['student', '/cases/7?tab=facts', '/library/cases/7?tab=facts'],
    ['student', '/flashcards/trash-bin?page=2', '/flashcards/trash-bin/cards'],
    ['student', '/flashcards/trash-bin/', '/flashcards/trash-bin/cards'],
    ['student', '/profile?tab=referral&page=2', '/profile/referral?page=2'],
    ['student', '/profile?tab=profile-details', '/profile?tab=profile-details'],
  ])('%s opens %s: %s', async (person, address, expected) => {
    const router = await open(address, person);
    expect(router.state.location.href).toBe(expected);
    expect(router.state.matches.at(-1)).toMatchObject({ status: 'success' });
  });
});

test.each([
  ['/profile/demo-data', 'notFound'],
  ['/profile/affiliate', 'notFound'],
  ['/flashcards/review', 'notFound'],
  ['/docs/7', 'error'],
  ['/flashcards/review/manual?type=by-set', 'error'],
])('%s has nothing to show: %s', async (address, status) => {
  const router = await open(address, 'student');
  expect(router.state.matches.at(-1)).toMatchObject({ status });
});

test.each([
  ['/lernplaner/plan?ab=2026-02-28', { ab: '2026-02-28' }],
  ['/lernplaner/plan?ab=2026-02-30', { ab: undefined }],
  ['/forum?q=2024&sort=best&audience=university', { q: '2024', sort: undefined, audience: 'university' }],
  ['/?email-change-success=1', { 'email-change-success': undefined }],
  ['/register?ref_code=007', { ref_code: '007' }],
])('%s reads as %o', async (address, search) => {
  const router = await open(address, address.startsWith('/register') ? 'visitor' : 'student');
  expect(router.state.matches.at(-1)?.search).toEqual(search);
});

test('a link to the articles of the library sets its table, a pointer that rests on the link does not', async () => {
  const kind = () => useLibraryFiltersStore.getState().tables.all?.kind;
  const router = await open('/dashboard', 'student');
  await router.preloadRoute({ to: '/library', search: { kind: 'article' } });
  expect(kind()).toBeUndefined();

  await router.navigate({ to: '/library', search: { kind: 'article', topicId: 'a' } });
  expect(kind()).toBe('article');
  expect(router.state.location.href).toBe('/library?topicId=a');
});

test('a link to a search fills the search page, and only when it is followed', async () => {
  const query = () => useSearchPageStore.getState().query;
  const router = await open('/search?find=Anspruch', 'student');
  await router.preloadRoute({ to: '/search', search: { find: 'Einrede' } });
  expect(query()).toBe('Anspruch');
  await router.navigate({ to: '/search', search: { find: 'Einrede' } });
  expect(query()).toBe('Einrede');
});

test.each([
  ['/library/cases/7', '/library/cases/8'],
  ['/library/urteile/7', '/library/urteile/8'],
  ['/library/dictionary/7', '/library/dictionary/8'],
  ['/library/cases/7', '/library/dictionary/7'],
  ['/demo/einfuehrungsfall', '/dashboard'],
])('from %s to %s, nothing stays open beside the content', async (from, to) => {
  const { getState } = useDetailLayoutStore;
  const router = await open(from, 'student');
  getState().setSecondColumnContent('chat');
  await router.navigate({ href: `${from}?lernplan=a` });
  expect(getState().secondColumnContent).toBe('chat');
  await router.navigate({ href: to });
  expect(getState().secondColumnContent).toBe('toc');
});

test.each(['/nirgends', '/flashcards/nirgends'])('%s counts as no feature', async (address) => {
  const router = await open(address, 'student');
  expect(featureOfMatches(router.state.matches)).toBeUndefined();
});

test('signing out leaves nothing of the user behind', async () => {
  localStorage.setItem('lernplaner-ui', '{}');
  const router = createRouterFor('/library', 'visitor');
  const { queryClient } = router.options.context;
  const { queryKey } = api.users.getUserDetails.queryOptions();
  queryClient.setQueryData(queryKey, { handle: 'lena' } as never);
  await router.load();
  expect(router.state.location.pathname).toBe('/login');
  expect(queryClient.getQueryData(queryKey)).toBeUndefined();
  expect(localStorage.getItem('lernplaner-ui')).toBeNull();
});

test('a typed password stays while a visitor looks at both ways in, and goes once they are in', async () => {
  const password = () => useAuthEntriesStore.getState().lastEnteredPassword;
  authEntriesActions.rememberLogin('anna', 'lernen-mit-plan');
  const router = await open('/register?clearUserData=true', 'visitor');
  await router.navigate({ to: '/login', search: true });
  expect(password()).toBe('lernen-mit-plan');
  await open('/dashboard', 'student');
  expect(password()).toBe('');
});

test('an onboarding state that does not come ends in words, and the next attempt asks again', async () => {
  vi.useFakeTimers();
  const fetch = vi.spyOn(globalThis, 'fetch').mockReturnValue(new Promise(() => {}));
  const router = createRouterFor('/dashboard', 'student');
  router.options.context.queryClient.clear();

  let asked = 0;
  for (const _attempt of [1, 2]) {
    const loaded = router.invalidate();
    await vi.advanceTimersByTimeAsync(10_001);
    await loaded;
    const failed = router.state.matches.find(({ status }) => status === 'error');
    expect(getErrorText(failed?.error, '')).toMatch(/^Die Anfrage hat zu lange gedauert/);
    const askedBefore = asked;
    asked = fetch.mock.calls.filter(([url]) =>
      JSON.stringify(url).includes('getIsOnboardingCompleted'),
    ).length;
    expect(asked).toBeGreaterThan(askedBefore);
  }
  vi.useRealTimers();
});

async function open(address: string, person: Person) {
  const router = createRouterFor(address, person);
  await router.load();
  return router;
}

function createRouterFor(address: string, person: Person) {
  const facts = PEOPLE[person];
  const queryClient = new QueryClient({ defaultOptions: { queries: { staleTime: Infinity } } });
  if (facts) {
    // What the backend would say.
    queryClient.setQueryData(api.surveys.getIsOnboardingCompleted.queryKey(), facts.isOnboarded);
    queryClient.setQueryData(api.surveys.getOnboardingSurvey.queryKey(), null);
    for (const id of ['7', '8']) {
      queryClient.setQueryData(api.caisy.app.getArticleById.queryKey({ id }), { id } as never);
      queryClient.setQueryData(api.caisy.app.getCaseById.queryKey({ id }), { id } as never);
      queryClient.setQueryData(api.caisy.app.getRecentRulingCaseById.queryKey({ id }), { id } as never);
    }
    queryClient.setQueryData(api.lernplaner.getAll.queryKey(), {
      einstellungen: { configured: facts.hasPlanner },
    } as never);
    queryClient.setQueryData(api.users.getUserDetails.queryKey(), {
      roles: facts.roles.map((identifier) => ({ identifier })),
    } as never);
  }

  const router = createAppRouter();
  const session = { user: { id: person }, session: { userId: person } } as never as object;
  router.update({
    ...router.options,
    history: createMemoryHistory({ initialEntries: [address] }),
    context: { api, queryClient, auth: { ...session, isAuthenticated: facts !== null } as never },
  });
  return router;
}
