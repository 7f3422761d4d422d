/*
 * Lets the user pick an image file, preview it and upload it as the profile picture. The outer
 * component owns the upload and the dialog, the inner one the selection, which lives in its state
 * until it is saved or dropped. Picking a file turns it into a selection with a preview URL, and
 * saving hands that selection to the upload. While the upload is pending, the input, the cancel
 * button and closing are all blocked.
 */
import { Avatar, AvatarFallback, AvatarImage } from '@veltrana/design-system/avatar';
import { Button } from '@veltrana/design-system/button';
import { Dialog, DialogBody, DialogContent, DialogIntro, DialogOutro } from '@veltrana/design-system/dialog';
import { Field, FieldDescription, FieldLabel } from '@veltrana/design-system/field';
import { FileInput } from '@veltrana/design-system/file-input';
import { IMAGE_FILE_EXTENSIONS } from '@veltrana/shared/images';
import { Upload } from 'lucide-react';
import { type ChangeEvent, useEffect, useState } from 'react';

import { toast } from '@/lib/errorHandling/toast';

import { type ProfilePictureSelection, selectProfilePicture } from './profilePictureSelection';
import { useProfilePictureUpload } from './useProfilePictureUpload';

type ProfilePictureDialogProps = {
  currentUrl: string | undefined;
  initials: string;
  open: boolean;
  onOpenChange: (open: boolean) => void;
};

export function ProfilePictureDialog({ open, onOpenChange, ...picture }: ProfilePictureDialogProps) {
  // This callback calls onOpenChange directly, so it isn't held back by the check for a pending
  // upload that guards closing by hand.
  const upload = useProfilePictureUpload(() => onOpenChange(false));

  return (
    <Dialog open={open} onOpenChange={(isOpen) => !upload.isPending && onOpenChange(isOpen)}>
      <DialogContent size="sm">
        <DialogIntro title="Neues Profilbild hochladen">Wähle ein Bild im Format JPG oder PNG.</DialogIntro>
        <PictureChoice {...picture} isSaving={upload.isPending} onSave={upload.mutate} />
      </DialogContent>
    </Dialog>
  );
}

type PictureChoiceProps = Pick<ProfilePictureDialogProps, 'currentUrl' | 'initials'> & {
  isSaving: boolean;
  onSave: (selection: ProfilePictureSelection) => void;
};

/** Its choice ends with the dialog. */
function PictureChoice({ currentUrl, initials, isSaving, onSave }: PictureChoiceProps) {
  const [selection, setSelection] = useState<ProfilePictureSelection>();
  // The effect returns its cleanup, which frees the preview URL when another selection replaces it
  // or the component unmounts. Without a selection it returns undefined and there is nothing to
  // free.
  useEffect(() => selection && (() => URL.revokeObjectURL(selection.previewUrl)), [selection]);
  // The fresh choice wins over the saved picture; with neither, the avatar shows the initials.
  const shownUrl = selection?.previewUrl ?? currentUrl;

  function choose({ target }: ChangeEvent<HTMLInputElement>) {
    const file = target.files?.[0];
    const chosen = file && selectProfilePicture(file);
    // Set in every case, so a rejected file or an emptied input also drops the choice made before,
    // and the preview returns to the current picture.
    setSelection(chosen);
    // Without a file there is nothing to complain about, and a valid one is done. Only a rejected
    // file goes on to the toast.
    if (!file || chosen) return;
    // Emptied so that the input doesn't go on naming the rejected file, and picking the same one
    // again fires a change event.
    target.value = '';
    toast.error('Ungültige Datei', {
      description:
        'Die Datei konnte nicht hochgeladen werden, da sie zu groß ist oder ein ungültiges Format hat.',
    });
  }

  return (
    <>
      <DialogBody className="flex flex-col items-center gap-5">
        <Avatar key={shownUrl} size="2xl">
          {shownUrl && <AvatarImage src={shownUrl} alt="Vorschau des Profilbilds" />}
          <AvatarFallback>{initials}</AvatarFallback>
        </Avatar>
        <Field>
          <FieldLabel htmlFor="profile-picture-file">Bild</FieldLabel>
          <FileInput
            id="profile-picture-file"
            accept={IMAGE_FILE_EXTENSIONS.map((extension) => `.${extension}`).join(', ')}
            aria-describedby="profile-picture-file-description"
            disabled={isSaving}
            onChange={choose}
          />
          <FieldDescription id="profile-picture-file-description">
            Wir verkleinern das Bild auf 150 × 150 Pixel.
          </FieldDescription>
        </Field>
      </DialogBody>
      <DialogOutro cancel={{ disabled: isSaving }}>
        <Button
          type="button"
          disabled={!selection}
          loading={isSaving}
          onClick={() => selection && onSave(selection)}
        >
          <Upload />
          Hochladen und speichern
        </Button>
      </DialogOutro>
    </>
  );
}
