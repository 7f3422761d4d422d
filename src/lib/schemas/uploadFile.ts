/*
 * Builds a zod schema that checks type, name and size of a file and then derives the extension
 * from its name. The transform runs once the object has passed, so it can rely on a name that is
 * not empty.
 */
import { z } from 'zod';

import { environment } from '@/lib/environment';
import { getFileExtension } from '@/utils/getFileExtension';

/**
 * Decimal megabytes: a setting of 10 allows 10,000,000 bytes, not 10,485,760.
 */
const MAX_BYTES = environment.NEXT_PUBLIC_WEBAPP_MAXIMUM_FILE_UPLOAD_SIZE_IN_MB * 1_000_000;

/** Checks a file by its facts before it is sent, and adds its extension to them. */
export function buildUploadFileFactsRule<Extension extends string, ContentType extends string>(
  allowedExtensions: readonly Extension[],
  allowedContentTypes: readonly ContentType[],
) {
  return z
    .object({
      contentType: z.enum(allowedContentTypes),
      filename: z.string().min(1).max(255),
      fileSizeInBytes: z.int().min(1).max(MAX_BYTES),
    })
    .transform((facts, context) => {
      const extension = getFileExtension(facts.filename);
      // Taking the list's own entry gives the result the narrow Extension type.
      const fileExtensionLowercase = allowedExtensions.find((allowed) => allowed === extension);
      if (fileExtensionLowercase) return { ...facts, fileExtensionLowercase };
      context.addIssue({
        code: 'custom',
        path: ['filename'],
        message: `Die Dateiendung ist nicht erlaubt. Erlaubte Dateiendungen: ${allowedExtensions.join(', ')}`,
      });
      // The added issue makes parsing fail; this only satisfies the types.
      return z.NEVER;
    });
}
