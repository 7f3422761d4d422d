import type { Context } from '../trpc';
import { pictureOf } from './picture';
import { findProfile, usernameOf } from './profile';
import { rolesOf } from './roles';

/** Somebody as the page shows them beside what they wrote, in forum and comments. */
export function authorOf(ctx: Context, userId: string) {
  const profile = findProfile(ctx.db, userId);
  return {
    author: {
      id: userId,
      username: usernameOf(ctx.db, userId),
      roles: rolesOf(ctx.db, userId).map((identifier) => ({ identifier })),
      externalAuthorityDisplayName: profile.authorityName,
      externalAuthorityUrl: profile.authorityUrl,
    },
    authorProfilePictureUrl: pictureOf(ctx, profile.pictureKey)?.url ?? null,
  };
}
