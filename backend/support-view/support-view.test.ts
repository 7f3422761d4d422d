/*
 * Checks, against one running backend with sample data, that a support view shows staff the
 * customer's account, lets nothing be changed through it, opens once for the tab that holds the
 * verifier, and closes when staff end it. `openSupportView` only obtains a grant; its caller has
 * to exchange the code before asking anything as the customer. The tests in the group on changes
 * share one view, while the others begin their own. Mutations and routes are listed from the
 * router itself, so a new one is tested without being named here.
 */
import { createHash } from 'node:crypto';

import type { AnyProcedure } from '@trpc/server';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';

import type { Area } from '../area';
import { openForReading } from '../database';
import { appRouter, areas } from '../router';
import { JONAS, LENA, SAMPLE_PASSWORD } from '../story';
import { openBrowser, startTestBackend, type TestBackend } from '../testing';
import { router, visitorProcedure } from '../trpc';

let backend: TestBackend;
beforeAll(async () => {
  backend = await startTestBackend({ withSamples: true });
});
afterAll(() => backend.stop());

const codeVerifier = 'made-by-the-tab-that-began';

/**
 * The challenge is the SHA-256 of the verifier in base64url, so the verifier itself is first sent
 * with the exchange. `exchange` takes it as a parameter so that a test can offer a wrong one.
 */
async function openSupportView() {
  const staff = openBrowser(backend);
  const challenge = createHash('sha256').update(codeVerifier).digest('base64url');
  const issued = await staff.request('/support', {
    method: 'POST',
    body: JSON.stringify({ email: LENA, challenge }),
  });
  const { id, code } = (await issued.json()) as { id: string; code: string };
  const exchange = (verifier: string) =>
    staff.request('/api/support-view/exchange', {
      method: 'POST',
      body: JSON.stringify({ grantId: id, code, codeVerifier: verifier }),
    });
  const headers = { 'content-type': 'application/json', 'x-veltrana-support-view': id };
  return {
    staff,
    exchange,
    headers,
    // An `init` with headers of its own replaces these entirely, and the grant's id with them.
    ask: (path: string, init = {}) => staff.request(path, { headers, ...init }),
  };
}

test('shows the customer', async () => {
  const { ask, exchange } = await openSupportView();
  expect((await exchange(codeVerifier)).ok).toBe(true);
  expect(await (await ask('/api/auth/get-session')).json()).toMatchObject({ user: { email: LENA } });
  expect((await ask('/api/trpc/users.getUserDetails')).status).toBe(200);
});

describe('changes nothing, whatever is asked in it:', () => {
  let view: Awaited<ReturnType<typeof openSupportView>>;
  beforeAll(async () => {
    view = await openSupportView();
    await view.exchange(codeVerifier);
    // The same browser now also holds Jonas's ordinary session, so a sign-out that got through
    // would have a cookie to delete, which `ask` would notice.
    await view.staff.auth('/sign-in/email', { email: JONAS, password: SAMPLE_PASSWORD });
  });

  /** How the backend answers, and what has changed by then in its database and in the browser of the staff. */
  async function ask(path: string, method: string) {
    // SQLite counts here the rows changed over this one connection since it was opened, so the
    // difference of two readings is what happened in between.
    const countChanges = () => backend.db.prepare<[], number>('select total_changes()').pluck().get()!;
    // The cookies are copied because the browser updates its map in place and would otherwise be
    // compared with itself.
    const [changesBefore, cookiesBefore] = [countChanges(), new Map(view.staff.cookies)];
    const { status } = await view.ask(path, { method });
    expect(view.staff.cookies).toEqual(cookiesBefore);
    return { status, changes: countChanges() - changesBefore };
  }

  // Runs while the tests are collected, before `beforeAll`, so the list has to come from the
  // imported router and not from `backend`.
  const procedures = Object.entries(appRouter._def.procedures as unknown as Record<string, AnyProcedure>);
  const mutations = procedures.filter(([, { _def }]) => _def.type === 'mutation').map(([path]) => path);
  test.each(mutations)('%s', async (path) => {
    expect(await ask(`/api/trpc/${path}`, 'POST')).toEqual({ status: 403, changes: 0 });
  });

  const routes = Object.values<Area>(areas).flatMap((area) => Object.keys(area.routes ?? {}));
  // Skips reads and the staff's own routes: `GET /scheduling` is left out, `POST /scheduling` is
  // tested.
  const isAboutStaff = /^GET |\/api\/(?:monitoring|support-view)/;
  test.each(routes.filter((route) => !isAboutStaff.test(route)))('%s', async (route) => {
    const [method = '', path = ''] = route.split(' ');
    expect(await ask(path, method)).toEqual({ status: 403, changes: 0 });
  });

  test('every way of signing in and out', async () => {
    const endpoints = Object.values(backend.auth.api) as {
      path?: string;
      options: { method: string | string[] };
    }[];
    for (const { path, options } of endpoints) {
      if (!path || path === '/get-session') continue;
      for (const method of [options.method].flat()) {
        // The path is compared too so that a failure in this loop names its endpoint.
        expect({ path, ...(await ask(`/api/auth${path}`, method)) }).toEqual({
          path,
          status: 403,
          changes: 0,
        });
      }
    }
  });

  test('live events', async () => {
    const stream = await view.ask('/api/trpc/sse.onEvent');
    expect(await stream.text()).toContain('user-impersonation-mutation-not-allowed');
  });

  test('a query that would leave something behind', async () => {
    const forgetEverybody = visitorProcedure.query(({ ctx }) => ctx.db.prepare('delete from user').run());
    // A query passes the check of the procedure's type, so here it is the read-only database that
    // refuses the delete, and `refuseChanges` turns that error into the refusal.
    const asked = { ...backend, db: openForReading(backend.db), isReadOnly: true };
    const request = new Request(backend.addresses.backendUrl);
    const caller = router({ forgetEverybody }).createCaller({
      ...asked,
      request,
      requestId: '',
      session: null,
    });
    await expect(caller.forgetEverybody()).rejects.toThrow('user-impersonation-mutation-not-allowed');
    asked.db.close();
  });
});

test('opens for nobody but the tab that began it, and only once', async () => {
  const { exchange, headers } = await openSupportView();
  // The wrong verifier comes first, which also shows that a failed attempt doesn't use up the
  // code.
  expect((await exchange('made-by-somebody-else')).ok).toBe(false);
  expect((await exchange(codeVerifier)).ok).toBe(true);
  expect((await exchange(codeVerifier)).ok).toBe(false);
  // The grant's id alone, without the cookies of the staff's browser, gives no session.
  const stranger = openBrowser(backend);
  expect(await (await stranger.request('/api/auth/get-session', { headers })).json()).toBeNull();
});

test('is over once staff ended it', async () => {
  const { ask, exchange } = await openSupportView();
  await exchange(codeVerifier);
  expect(await (await ask('/api/support-view/session')).json()).toMatchObject({
    customer: { displayName: 'Lena Hoffmann' },
  });
  await ask('/api/support-view/end', { method: 'POST' });
  const ended = await ask('/api/support-view/session');
  expect([ended.status, await ended.json()]).toEqual([401, { reason: 'ended-by-staff' }]);
  expect(await (await ask('/api/auth/get-session')).json()).toBeNull();
});
