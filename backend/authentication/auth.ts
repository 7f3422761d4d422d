/*
 * Builds the better-auth instance that the backend signs people in with. The options hand mails to
 * the mailbox, profiles and sign-in times to the database, and leave the provider settings to
 * `socialAccounts`. Two hooks run around better-auth's own endpoints: the one before turns a user
 * name into an address, counts codes and refuses some address changes, and the one after adds the
 * address to the refusal of an unconfirmed account. The migrations run from the same options
 * before the instance is made, so plugin tables and extra user fields exist by the time it is
 * used.
 */
import { electron } from '@better-auth/electron';
import { newEmailSchema } from '@veltrana/shared/account/userData.validation';
import { getDesktopProtocol } from '@veltrana/shared/desktop-app';
import { betterAuth, type BetterAuthOptions } from 'better-auth';
import { APIError, createAuthMiddleware, getSessionFromCtx } from 'better-auth/api';
import { getMigrations } from 'better-auth/db/migration';
import { emailOTP, genericOAuth, lastLoginMethod } from 'better-auth/plugins';

import type { Database } from '../database';
import type { Mailbox } from '../mailbox/mailbox';
import type { Addresses } from '../settings';
import { authProviderOf, createProfile, emailOfHandle } from '../users/profile';
import { createCodeLimit } from './codeLimit';
import { codeMail, confirmationMail, passwordResetMail } from './mails';
import { SOCIAL_PROVIDERS, type SocialAccounts } from './socialAccounts';

/**
 * Derived from `createAuth`, so that the endpoints of the plugins are part of the type.
 */
export type Auth = Awaited<ReturnType<typeof createAuth>>;

type Options = {
  addresses: Addresses;
  db: Database;
  mailbox: Mailbox;
  secret: string;
  socialAccounts: SocialAccounts;
};

const CODE_LIFETIME_SECONDS = 600; // the page promises ten minutes

/** Everything about signing in: passwords, codes by mail, Google and Apple, and the hand-off to the desktop. */
export async function createAuth({ addresses, db, mailbox, secret, socialAccounts }: Options) {
  // One counter for the life of this instance; a restart forgets the requests.
  const codeLimit = createCodeLimit();

  const options = {
    baseURL: addresses.backendUrl,
    secret,
    database: db,
    trustedOrigins: [...addresses.trustedOrigins, `${getDesktopProtocol('localhost')}:/`],
    // Accounts begin with `authentication.register`, and a code alone opens none: not at once, nor by a new password.
    disabledPaths: [
      '/sign-up/email',
      '/sign-in/email-otp',
      '/email-otp/request-password-reset',
      '/email-otp/reset-password',
      '/forget-password/email-otp',
    ],
    onAPIError: {
      errorURL: `${addresses.pageUrl}/auth-callback`,
      onError(error) {
        // An APIError with 403 passes in silence; one with 500, or an error of another kind, is
        // logged.
        const isRefusal = error instanceof APIError && error.statusCode < 500;
        if (!isRefusal) console.error('[auth]', error);
      },
    },
    advanced: {
      database: { generateId: 'uuid' },
      disableOriginCheck: false, // nor in tests, where it would be off
    },
    logger: { level: 'error' },
    telemetry: { enabled: false },
    rateLimit: { enabled: false },

    emailAndPassword: {
      enabled: true,
      requireEmailVerification: true,
      minPasswordLength: 8,
      revokeSessionsOnPasswordReset: true,
      sendResetPassword: async ({ user, url }) => mailbox.send(passwordResetMail(user.email, url)),
    },
    emailVerification: {
      autoSignInAfterVerification: true,
      sendOnSignUp: false,
      // Passes over better-auth's own link: the mail leads to the page, which gets the token.
      sendVerificationEmail: async ({ user, token }) =>
        mailbox.send(confirmationMail(user.email, addresses.pageUrl, token)),
    },
    account: { accountLinking: { trustedProviders: [...SOCIAL_PROVIDERS] } },

    user: {
      additionalFields: {
        appMetadata: { type: 'json', required: false, input: false },
        userMetadata: { type: 'json', required: false, input: false },
        invitedAt: { type: 'date', required: false, input: false },
        lastSignInAt: { type: 'date', required: false, input: false },
      },
    },
    databaseHooks: {
      user: { create: { after: async (user) => createProfile(db, user) } },
      session: {
        create: {
          after: async ({ userId, createdAt }) => {
            // A new session counts as a sign-in, whichever way it came about.
            db.prepare('update user set lastSignInAt = ? where id = ?').run(createdAt.toISOString(), userId);
          },
        },
      },
    },

    plugins: [
      emailOTP({
        otpLength: 6,
        expiresIn: CODE_LIFETIME_SECONDS,
        allowedAttempts: 3,
        storeOTP: 'hashed',
        changeEmail: { enabled: true },
        // `storeOTP` keeps a hash, so the plain digits are at hand here and cannot be read back
        // from that table later.
        sendVerificationOTP: async ({ email, otp }) => mailbox.send(codeMail(email, otp)),
      }),
      genericOAuth({
        config: SOCIAL_PROVIDERS.map((id) => socialAccounts.configFor(id, addresses.backendUrl)),
      }),
      lastLoginMethod({
        // A code confirms the address of an account with a password, so it counts as one way.
        customResolveMethod: ({ path }) => (path === '/email-otp/verify-email' ? 'email' : null),
      }),
      electron(),
    ],

    hooks: {
      before: createAuthMiddleware(async (ctx) => {
        switch (ctx.path) {
          case '/sign-in/email': {
            const identifier = String(ctx.body?.email ?? '').trim();
            if (identifier.includes('@')) return;
            // An unknown name takes the same road as a wrong password, with the same answer in the same time.
            const email = emailOfHandle(db, identifier) ?? 'unbekannt@veltrana.invalid';
            // better-auth looks accounts up by address, so the body it goes on with carries the
            // address in place of the name. The after hook relies on this as well.
            return { context: { ...ctx, body: { ...ctx.body, email } } };
          }
          // The body is spread last, so an `errorCallbackURL` sent by the page wins over the
          // default.
          case '/sign-in/social':
            // Who cancels at the provider comes back the same way, and still gets to where they were going.
            return { context: { ...ctx, body: { errorCallbackURL: ctx.body?.callbackURL, ...ctx.body } } };
          // Above the limit `count` throws, which ends the request before a mail is sent.
          case '/email-otp/send-verification-otp':
            return codeLimit.count(ctx.body?.email);
          case '/email-otp/request-email-change':
          case '/email-otp/change-email': {
            const session = await getSessionFromCtx(ctx);
            // Someone whose account came from a provider keeps the provider's address; 'email'
            // accounts may go on.
            if (session && authProviderOf(db, session.user.id) !== 'email') {
              throw new APIError('FORBIDDEN', {
                code: 'EMAIL_CHANGE_NOT_ALLOWED',
                message: 'The address belongs to an external account',
              });
            }
            if (!newEmailSchema.safeParse(ctx.body?.newEmail).success) {
              throw new APIError('BAD_REQUEST', { code: 'INVALID_EMAIL', message: 'Invalid email' });
            }
            // Comes after the checks, so a request refused by them uses up nothing. Entering the
            // code on change-email is not counted.
            if (ctx.path === '/email-otp/request-email-change') codeLimit.count(ctx.body?.newEmail);
          }
        }
      }),
      after: createAuthMiddleware(async (ctx) => {
        const { returned } = ctx.context;
        if (ctx.path !== '/sign-in/email' || !(returned instanceof APIError)) return;
        // better-auth reports an unconfirmed address after the password has matched, so the
        // address goes to someone who knew the password.
        if (returned.body?.code !== 'EMAIL_NOT_VERIFIED') return;
        // Who signs in by user name is asked for the code of this address.
        throw new APIError('FORBIDDEN', { ...returned.body, email: ctx.body.email });
      }),
    },
  } satisfies BetterAuthOptions;

  await (await getMigrations(options)).runMigrations();
  return betterAuth(options);
}
