import { useState } from 'react';

import { type FailedUpload, type UploadedFile, type UploadError, uploadFiles } from '@/lib/api/uploads';
import { holdUnsavedChangesGuard } from '@/lib/unsavedChanges';

export type UploadCallbacks<ServerData> = {
  /** What got there, with its answers, and what did not; both in the order in which they were given. */
  onClientUploadComplete?: (uploaded: UploadedFile<ServerData>[], failed: FailedUpload[]) => void;
  /** Nothing got there. The error is the first file's. */
  onUploadError?: (error: UploadError, failed: FailedUpload[]) => void;
};

/** Uploads files by a route that the backend offers. Failures reach `onUploadError`; the promise never rejects. */
export function useUpload<ServerData = unknown>(
  route: string,
  { onClientUploadComplete, onUploadError }: UploadCallbacks<ServerData> = {},
) {
  const [uploading, setUploading] = useState<{ files: readonly File[]; progress: number } | null>(null);

  async function startUpload(files: readonly File[], input?: unknown) {
    const onProgress = (progress: number) => setUploading({ files, progress });
    onProgress(0);
    const releasePage = holdUnsavedChangesGuard(); // also when its screen has gone: the files would stay behind
    try {
      const { failed, uploaded } = await uploadFiles(route, { files, input, onProgress });
      const [first] = failed;
      if (uploaded.length === 0 && first) onUploadError?.(first.error, failed);
      else onClientUploadComplete?.(uploaded as UploadedFile<ServerData>[], failed);
    } finally {
      releasePage();
      setUploading(null);
    }
  }

  return {
    startUpload,
    files: uploading?.files ?? [],
    isUploading: uploading !== null,
    uploadProgress: uploading?.progress ?? 0, // per cent
  };
}
