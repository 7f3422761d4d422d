import { IMAGE_FILE_EXTENSIONS, IMAGE_MIME_TYPES } from '@veltrana/shared/images';
import { generateUuid } from '@veltrana/utils/uuid.utils';
import type { z } from 'zod';

import { buildUploadFileFactsRule } from '@/lib/schemas/uploadFile';

const fileRule = buildUploadFileFactsRule(IMAGE_FILE_EXTENSIONS, IMAGE_MIME_TYPES);
type UploadFileFacts = z.output<typeof fileRule>;

export type ProfilePictureSelection = {
  clientSideUuid: string;
  file: File;
  fileProps: UploadFileFacts;
  previewUrl: string;
};

/** Nothing when the file is no picture, or too large. */
export function selectProfilePicture(file: File): ProfilePictureSelection | undefined {
  const { data: fileProps } = fileRule.safeParse({
    contentType: file.type,
    filename: file.name,
    fileSizeInBytes: file.size,
  });
  return (
    fileProps && {
      clientSideUuid: generateUuid(),
      file,
      fileProps,
      previewUrl: URL.createObjectURL(file),
    }
  );
}
