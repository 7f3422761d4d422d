import { afterAll, beforeAll, expect, test, vi } from 'vitest';

const answer = vi.fn<() => Response>();

beforeAll(() => {
  vi.stubEnv('NEXT_PUBLIC_SHARED_DEPLOYMENT_ENVIRONMENT', 'development');
  vi.stubEnv('NEXT_PUBLIC_WEBAPP_SENTRY_TEST_DSN', `http://${'0'.repeat(32)}@localhost/1`);
  vi.stubEnv('SKIP_ENV_VALIDATION', 'true');
  vi.stubGlobal('fetch', () => Promise.resolve(answer()));
});

afterAll(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

test('an error screen can quote the report of a failed look at the session', async () => {
  const { restoreSessionErrorReference, webAuthClient } = await import('./webAuthClient');
  const { getErrorReference } = await import('@/lib/monitoring');
  const quoted = async () => {
    const { error } = await webAuthClient.getSession();
    const shown = error ?? new Error('from elsewhere');
    restoreSessionErrorReference(shown);
    return getErrorReference(shown)?.eventId;
  };

  answer.mockImplementation(() => Response.json({ code: 'FAILED_TO_GET_SESSION' }, { status: 500 }));
  expect(await quoted()).toMatch(/^[\da-f]{32}$/);

  answer.mockImplementation(() => Response.json({ code: 'INVALID_TOKEN' }, { status: 401 }));
  expect(await quoted()).toBeUndefined();

  answer.mockImplementation(() => Response.json(null));
  expect(await quoted()).toBeUndefined();
});

test.each([
  ['a session', Response.json({ user: { id: 'document' } }), 'document'],
  ['a lost connection', Response.error(), 'page'],
  ['a refusal', Response.json({ reason: 'maintenance' }, { status: 503 }), 'page'],
  ['the notice of a proxy', new Response('<h1>Bitte anmelden</h1>'), 'page'],
])(
  'what the document has asked ahead counts once, and only if it is an answer: %s',
  async (_, ahead, asker) => {
    const { webAuthClient } = await import('./webAuthClient');
    answer.mockImplementation(() => Response.json({ user: { id: 'page' } }));
    const asked = { answer: Promise.resolve(ahead), callOff() {} };
    window.answersAhead = new Map([['/api/auth/get-session', asked]]);
    expect((await webAuthClient.getSession()).data?.user.id).toBe(asker);
    expect((await webAuthClient.getSession()).data?.user.id).toBe('page');
  },
);

test.each([
  ['a wrong password', { code: 'INVALID_EMAIL_OR_PASSWORD', status: 401 }, true],
  ['the same with a server error', { code: 'INVALID_TOKEN', status: 500 }, false],
  ['the general limit', { message: 'Too many requests', status: 429 }, true],
  ['a refusal known by its message', { message: 'Email is the same', status: 409 }, true],
  ['anything else', { code: 'VALIDATION_ERROR', status: 400 }, false],
])('%s is expected: %s', async (_case, error, isExpected) => {
  const { isExpectedAuthError } = await import('./expectedAuthErrors');
  expect(isExpectedAuthError(error)).toBe(isExpected);
});
