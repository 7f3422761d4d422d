import { randomBytes } from 'node:crypto';

import type { GenericOAuthConfig } from 'better-auth/plugins';

export const SOCIAL_PROVIDERS = ['google', 'apple'] as const;
export type SocialProvider = (typeof SOCIAL_PROVIDERS)[number];

export type SocialAccount = { name: string; email: string };

export type SocialAccounts = ReturnType<typeof createSocialAccounts>;

/** Stands in for Google and Apple: whoever is chosen on the provider's page is who signs in. */
export function createSocialAccounts() {
  const chosen = new Map<string, SocialAccount>();

  return {
    /** The code that the provider's page sends back; it works once. */
    issueCode(account: SocialAccount) {
      const code = randomBytes(24).toString('base64url');
      chosen.set(code, account);
      return code;
    },

    configFor(providerId: SocialProvider, backendUrl: string): GenericOAuthConfig {
      return {
        providerId,
        clientId: 'veltrana',
        authorizationUrl: `${backendUrl}/provider/${providerId}`,
        getToken: async ({ code }) => ({ accessToken: code }),
        getUserInfo: async ({ accessToken = '' }) => {
          const account = chosen.get(accessToken);
          chosen.delete(accessToken);
          return account ? { ...account, id: account.email, emailVerified: true } : null;
        },
      };
    },
  };
}
