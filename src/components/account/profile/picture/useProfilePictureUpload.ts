import { useMutation } from '@tanstack/react-query';

import { useImageCompression } from '@/hooks/useImageCompression';
import {
  showNewProfilePicture,
  useCreateProfilePictureUploadUrl,
  useSetProfilePicture,
} from '@/lib/account/mutations';
import { uploadFetch } from '@/lib/api/uploads';
import { showErrorToast, toast } from '@/lib/errorHandling/toast';

import type { ProfilePictureSelection } from './profilePictureSelection';

const PICTURE_SIDE = 150;
const UPLOAD_TIME_LIMIT_MS = 10_000;

/** Shrinks the picture, sends it and makes it the user's. */
export function useProfilePictureUpload(onSaved: () => void) {
  const compressImage = useImageCompression();
  const { mutateAsync: createUploadUrl } = useCreateProfilePictureUploadUrl();
  const { mutateAsync: setProfilePicture } = useSetProfilePicture();

  return useMutation({
    onMutate: ({ clientSideUuid }) =>
      toast.loading('Profilbild wird hochgeladen', {
        id: clientSideUuid,
        description: 'Bitte warte, während dein neues Profilbild hochgeladen wird.',
      }),

    async mutationFn({ clientSideUuid, file, fileProps }: ProfilePictureSelection) {
      const compression = await compressImage({
        clientSideUuid,
        file,
        options: { alwaysKeepResolution: true, maxWidthOrHeight: PICTURE_SIDE },
      });
      if (!compression.success) throw compression.error;

      const { compressedFile } = compression;
      const contentType = compressedFile.type as typeof fileProps.contentType;
      const { serverFilename, uploadUrl } = await createUploadUrl({
        contentType,
        filename: compressedFile.name,
        fileSizeInBytes: compressedFile.size,
      });
      const answer = await uploadFetch(uploadUrl, {
        method: 'PUT',
        headers: { 'Content-Type': contentType },
        body: compressedFile,
        signal: AbortSignal.timeout(UPLOAD_TIME_LIMIT_MS),
      });
      if (!answer.ok) throw new Error(`The file store refused the picture: HTTP ${answer.status}`);

      const { fileExtensionLowercase } = fileProps;
      await setProfilePicture({ contentType, fileExtensionLowercase, id: clientSideUuid, serverFilename });
      await showNewProfilePicture(compressedFile);
    },

    onSuccess(_saved, { clientSideUuid }) {
      toast.dismiss(clientSideUuid);
      toast.success('Profilbild hochgeladen', {
        description: 'Dein neues Profilbild wurde erfolgreich hochgeladen und gespeichert.',
      });
      onSaved();
    },

    onError(error, { clientSideUuid }) {
      toast.dismiss(clientSideUuid);
      showErrorToast(error, {
        fallbackTitle: 'Fehler',
        fallbackText: 'Es ist ein Fehler beim Hochladen und Speichern der Datei aufgetreten.',
      });
    },
  });
}
