/*
 * Lets a signed-in user upload a profile picture in two steps and gives out addresses for showing
 * it. The first step announces the file to the storage and returns its server name with an upload
 * address; the second takes that name once the bytes have arrived and points the profile at the
 * file.
 */
import { IMAGE_FILE_EXTENSIONS, IMAGE_MIME_TYPES } from '@veltrana/shared/images';
import { z } from 'zod';

import { refusal } from '../clientErrors';
import { type Context, userProcedure } from '../trpc';
import { findProfile, updateProfile } from './profile';

const PURPOSE = 'profile-picture';
const MAX_BYTES = 10_000_000;
const MONTH_MS = 30 * 86_400_000;

/** The page sends the picture to the first procedure's address and then names it to the second. */
export const pictureProcedures = {
  createSignedProfilePictureUploadUrl: userProcedure
    .input(
      z.object({
        contentType: z.enum(IMAGE_MIME_TYPES),
        filename: z.string().min(1).max(255),
        fileSizeInBytes: z.number().int().min(1).max(MAX_BYTES),
      }),
    )
    .mutation(({ ctx, input }) => {
      const serverFilename = ctx.storage.expect({
        userId: ctx.user.id,
        purpose: PURPOSE,
        name: input.filename,
        type: input.contentType,
        size: input.fileSizeInBytes,
      });
      return { serverFilename, uploadUrl: ctx.storage.uploadAddress(ctx.request, serverFilename) };
    }),

  setProfilePicture: userProcedure
    .input(
      z.object({
        contentType: z.enum(IMAGE_MIME_TYPES),
        fileExtensionLowercase: z.enum(IMAGE_FILE_EXTENSIONS),
        id: z.uuid(),
        serverFilename: z.uuid(),
      }),
    )
    .mutation(async ({ ctx, input }) => {
      const file = ctx.storage.find(input.serverFilename);
      // An unknown name makes the left side undefined, which equals no user id, so unknown,
      // foreign and other-purpose files end in the same refusal.
      const isOwn = file?.userId === ctx.user.id && file.purpose === PURPOSE;
      if (!isOwn || !file.isComplete) throw refusal('not-found');
      const { pictureKey } = findProfile(ctx.db, ctx.user.id);
      updateProfile(ctx.db, ctx.user.id, { pictureKey: file.key });
      // Deleted only once the profile points elsewhere, and kept when the same file is set twice.
      if (pictureKey && pictureKey !== file.key) await ctx.storage.remove(pictureKey);
    }),
};

export function pictureOf({ request, storage }: Context, pictureKey: string | null) {
  if (!pictureKey) return null;
  // One address for a whole month, so that pages keep the picture instead of loading it with every answer.
  const until = Math.ceil(Date.now() / MONTH_MS + 1) * MONTH_MS;
  return { url: storage.downloadAddress(request, pictureKey, until) };
}
