type User = { roles: readonly { identifier: string }[] };

/** Affiliates have a dashboard of their own in the profile. */
export function isAffiliate(user: User | undefined) {
  return user?.roles.some(({ identifier }) => identifier === 'affiliate') ?? false;
}
