import { useState } from 'react';

import { type UploadedFile, UploadError, uploadFiles } from '@/lib/api/uploads';

export type UploadCallbacks<ServerData> = {
  /** One result for each file, in their order. */
  onClientUploadComplete?: (results: UploadedFile<ServerData>[]) => void;
  onUploadError?: (error: UploadError) => void;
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
    try {
      const results = (await uploadFiles(route, { files, input, onProgress })) as UploadedFile<ServerData>[];
      onClientUploadComplete?.(results);
      return results;
    } catch (error) {
      if (!(error instanceof UploadError)) throw error;
      onUploadError?.(error);
    } finally {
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
