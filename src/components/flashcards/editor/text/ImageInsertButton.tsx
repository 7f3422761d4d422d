/*
 * Puts a picture into the text, either from a web address or from an uploaded file. Both ways
 * start in one menu and end in insertImage, which leaves the cursor behind the picture. The
 * address way waits until the menu has closed before its popover opens. The file way compresses
 * first, then uploads, and keeps the button disabled during both; the address arrives later
 * through a callback, when the editor may be gone or the focus elsewhere.
 */
import type { CommandProps, Editor } from '@tiptap/core';
import { GapCursor } from '@tiptap/pm/gapcursor';
import { NodeSelection } from '@tiptap/pm/state';
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@veltrana/design-system/dropdown-menu';
import { focusIfFree } from '@veltrana/design-system/focus-return';
import { Popover, PopoverAnchor } from '@veltrana/design-system/popover';
import { Spinner } from '@veltrana/design-system/spinner';
import { generateUuid } from '@veltrana/utils/uuid.utils';
import { ImagePlus, Link, Upload } from 'lucide-react';
import { type ChangeEvent, useEffect, useRef, useState } from 'react';

import { useImageCompression } from '@/hooks/useImageCompression';
import { useUpload } from '@/hooks/useUpload';
import { classifyUploadFailure, unwrapUploadError } from '@/lib/api/uploadFailures';
import { showErrorToast } from '@/lib/errorHandling/toast';
import { normalizeImageUrl } from '@/lib/flashcards/addresses';

import { EditorToolbarButton, returnToText, writeOn } from './EditorToolbar';
import { awaitPicture } from './picturesOnTheirWay';
import { UrlPopover } from './UrlPopover';

/** The longest side of an uploaded picture. */
const FLASHCARD_IMAGE_MAX_SIDE = 1000; // px

export function ImageInsertButton({ editor }: { editor: Editor }) {
  const [isAddressOpen, setIsAddressOpen] = useState(false);
  // Carries the choice from the menu item to the moment the menu has closed. A ref is enough,
  // since nothing on screen depends on it.
  const asksForAddress = useRef(false);
  const chooser = useRef<HTMLInputElement>(null);
  const { isBusy, uploadImage } = useImageUpload((address) => insertImage(address));
  // What awaitPicture returns becomes the cleanup of the effect, so the waiting ends when the
  // upload does or when the button is unmounted.
  useEffect(() => (isBusy ? awaitPicture() : undefined), [isBusy]);

  function insertImage(address: string) {
    if (editor.isDestroyed) return;
    // The order matters: writeOnBehindImage looks at the selection that setImage has left in the
    // same transaction.
    editor.chain().setImage({ src: address }).command(writeOnBehindImage).run();
    focusIfFree(editor.view.dom); // an upload takes its time, and somebody may write in another field by then
  }

  async function uploadChosen({ target }: ChangeEvent<HTMLInputElement>) {
    const [file] = target.files ?? [];
    // Without a chosen file there is nothing to upload.
    if (!file) return;
    await uploadImage(file);
    // A file input reports a change only when its value differs, so it is emptied after the
    // upload.
    target.value = ''; // so that the same file can be chosen again
  }

  return (
    <Popover modal open={isAddressOpen} onOpenChange={setIsAddressOpen}>
      <PopoverAnchor asChild>
        <span className="inline-flex">
          <DropdownMenu modal={false}>
            <DropdownMenuTrigger asChild>
              <EditorToolbarButton title="Bild einfügen" disabled={isBusy}>
                {isBusy ? <Spinner /> : <ImagePlus />}
              </EditorToolbarButton>
            </DropdownMenuTrigger>
            <DropdownMenuContent
              align="start"
              onCloseAutoFocus={(event) => {
                // Keeps the menu from focusing its trigger and brings a lost focus back to the
                // text, before the popover may open and take it.
                returnToText(editor)(event);
                if (asksForAddress.current) setIsAddressOpen(true);
                // Reset on each close, or closing the menu later without a choice would open the
                // address popover again.
                asksForAddress.current = false;
              }}
            >
              <DropdownMenuItem onSelect={() => (asksForAddress.current = true)}>
                <Link />
                Per URL einfügen
              </DropdownMenuItem>
              <DropdownMenuItem disabled={isBusy} onSelect={() => chooser.current?.click()}>
                <Upload />
                Bild hochladen
              </DropdownMenuItem>
            </DropdownMenuContent>
          </DropdownMenu>
          <input
            ref={chooser}
            type="file"
            accept="image/jpeg,image/png"
            className="hidden"
            aria-label="Bild auswählen"
            onChange={(event) => void uploadChosen(event)}
          />
        </span>
      </PopoverAnchor>
      <UrlPopover
        editor={editor}
        label="Bild-Adresse"
        submitLabel="Einfügen"
        errorMessage="Gib eine gültige Bild-Adresse ein, z. B. https://…/bild.png."
        normalize={normalizeImageUrl}
        onSubmit={(address) => {
          insertImage(address);
          // Comes after the insertion, so that the popover is gone and the focus is in the text
          // for the next key.
          writeOn(editor, () => setIsAddressOpen(false));
        }}
      />
    </Popover>
  );
}

/** At the end of a text the picture itself is selected, and the next letter would take its place. */
function writeOnBehindImage({ tr }: CommandProps) {
  const { selection } = tr;
  // The gap cursor stands at $to, directly behind the selected picture. Any other selection
  // already lets the writing go on and stays.
  if (selection instanceof NodeSelection) tr.setSelection(new GapCursor(selection.$to));
  // Tells the chain that this step succeeded, also when there was nothing to move.
  return true;
}

const NOT_UPLOADED = 'Bild konnte nicht hochgeladen werden.';
/**
 * Only for files that break an upload rule, where trying again with the same file would not help.
 * Other failures ask for another try.
 */
const UNFIT_PICTURE = {
  title: NOT_UPLOADED,
  text: 'Prüfe Dateigröße und Dateityp. Möglich sind JPG und PNG.',
};

function useImageUpload(onUploaded: (address: string) => void) {
  const compress = useImageCompression();
  const [isCompressing, setIsCompressing] = useState(false);
  const { isUploading, startUpload } = useUpload<{ url?: string }>('flashcardImageUploader', {
    onClientUploadComplete([result]) {
      const address = result?.serverData?.url;
      // An upload that finishes without an address inserts nothing.
      if (address) onUploaded(address);
    },
    onUploadError(error) {
      const isUnfit = classifyUploadFailure(unwrapUploadError(error)).kind === 'file-rule';
      showErrorToast(error, isUnfit ? UNFIT_PICTURE : { title: `${NOT_UPLOADED} Bitte versuche es erneut.` });
    },
  });

  async function uploadImage(file: File) {
    setIsCompressing(true);
    const result = await compress({
      clientSideUuid: generateUuid(),
      file,
      options: { maxWidthOrHeight: FLASHCARD_IMAGE_MAX_SIDE },
    });
    setIsCompressing(false);
    // A failed compression doesn't stop the upload: the file then goes out as it was chosen.
    await startUpload([result.success ? result.compressedFile : file]);
  }

  // Compressing and uploading count as one stretch of work for the button.
  return { isBusy: isCompressing || isUploading, uploadImage };
}
