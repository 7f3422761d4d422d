/*
 * Shrinks a picture per call and reports failure as a result, not as a rejection, with an abort
 * controller per running call that both its timer and unmounting can trigger.
 */
import type { Options } from 'browser-image-compression';
import { useEffect, useRef } from 'react';

import { normalizeUnknownError } from '@/lib/errorHandling/normalizeUnknownError';
import { logger } from '@/lib/logger';

type Compression = {
  /** Tells this choice of a file from others. */
  clientSideUuid: string;
  file: File;
  options: Options;
  timeoutMs?: number;
};

type CompressionResult = { success: true; compressedFile: File } | { success: false; error: Error };

/** Makes pictures smaller before they are uploaded. What still runs when its screen goes is given up. */
export function useImageCompression() {
  const running = useRef(new Map<string, AbortController>());

  useEffect(() => {
    // The map stays the same object, so the cleanup also reaches controllers added later.
    const controllers = running.current;
    return () => controllers.forEach((controller) => controller.abort());
  }, []);

  return async function compressImage({
    clientSideUuid,
    file,
    options,
    timeoutMs = 2000,
  }: Compression): Promise<CompressionResult> {
    const controller = new AbortController();
    running.current.set(clientSideUuid, controller);
    let timer: ReturnType<typeof setTimeout> | undefined;
    try {
      const { default: compress } = await import('browser-image-compression');
      // Starts only now, so that loading the library doesn't use up the time limit.
      timer = setTimeout(() => controller.abort(), timeoutMs);
      const { signal } = controller;
      // Its worker would load code from elsewhere.
      const result = await compress(file, { ...options, signal, useWebWorker: false });
      // The type is taken from the result, as the options may change the format; the name stays,
      // ending included.
      return { success: true, compressedFile: new File([result], file.name, { type: result.type }) };
    } catch (thrown) {
      const error = normalizeUnknownError(thrown);
      logger.warn({ operation: 'image.compress', reason: error.message }, 'Image compression failed');
      return { success: false, error };
    } finally {
      // Still undefined if the import failed, which `clearTimeout` ignores.
      clearTimeout(timer);
      running.current.delete(clientSideUuid);
    }
  };
}
