import { useNavigate } from '@tanstack/react-router';
import { Button } from '@veltrana/design-system/button';
import { Upload } from 'lucide-react';
import type { ComponentProps } from 'react';

export function UploadFilesButton({ size = 'sm' }: Pick<ComponentProps<typeof Button>, 'size'>) {
  const openUploadDialog = useOpenUploadDialog();
  return (
    <Button type="button" variant="secondary" size={size} onClick={openUploadDialog}>
      <Upload aria-hidden />
      Dateien hochladen
    </Button>
  );
}

/** The dialog is part of the address, so that the desktop's menu can open it from any page. */
export function useOpenUploadDialog() {
  const navigate = useNavigate();
  return () =>
    void navigate({
      to: '/personal-space',
      search: ({ view }) => ({ view, isUploadDialogOpen: true }),
      replace: true,
    });
}
