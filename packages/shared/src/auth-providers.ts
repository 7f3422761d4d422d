/** The ways to sign in, as accounts and events name them. */
export const AUTH_PROVIDERS = ['apple', 'email', 'google', 'linkedin_oidc'] as const;
