type User = { roles?: readonly { identifier: string }[] | null };

/** Affiliates have a dashboard of their own in the profile. The frame of every page asks, so a user without roles will do. */
export function isAffiliate(user: User | null | undefined) {
  return user?.roles?.some(({ identifier }) => identifier === 'affiliate') ?? false;
}
