import { useQuery } from '@tanstack/react-query';
import { pluralize } from '@veltrana/utils/pluralize';
import { type DragEvent, type ReactNode, useEffect, useEffectEvent, useId, useRef, useState } from 'react';

import { type UploadCallbacks, useUpload } from '@/hooks/useUpload';
import { fetchUploadRules } from '@/lib/api/uploads';
import { toast } from '@/lib/errorHandling/toast';

export type UploadState = {
  files: readonly File[];
  isUploading: boolean;
  ready: boolean; // knows what the backend takes
  uploadProgress: number; // per cent
};

type Part = 'label' | 'allowedContent' | 'button';
type Content = ReactNode | ((state: UploadState) => ReactNode);

type UploadDropzoneProps<ServerData> = UploadCallbacks<ServerData> & {
  endpoint: string;
  input?: unknown;
  content: Record<Part, Content>;
  /** Class names. The container carries `data-dragging`, `data-ready` and `data-uploading` for their variants. */
  appearance?: Partial<Record<Part | 'container', string>>;
  /** Stands below the button, and may send files again. */
  children?: (state: UploadState & { upload: (files: readonly File[]) => void }) => ReactNode;
};

/**
 * One large button that also takes dropped files, and uploads at once what it is given. Once it has gone, a toast tells
 * of what is still on its way.
 */
export function UploadDropzone<ServerData = unknown>({
  endpoint,
  input,
  content,
  appearance = {},
  children,
  ...callbacks
}: UploadDropzoneProps<ServerData>) {
  const { startUpload, ...uploading } = useUpload<ServerData>(endpoint, callbacks);
  const rules = useQuery({ queryKey: ['uploadRules'], queryFn: fetchUploadRules });
  const [isDragging, setIsDragging] = useState(false);
  const picker = useRef<HTMLInputElement>(null);

  const rule = rules.data?.[endpoint];
  // Without the rules the backend still checks each file, and its answer names what went wrong.
  const state: UploadState = { ...uploading, ready: rules.isFetched };
  const takesFiles = state.ready && !state.isUploading;
  const shown = (part: Part) => {
    const given = content[part];
    return typeof given === 'function' ? given(state) : given;
  };

  const toastId = useId();
  const tellOfTheRest = useEffectEvent(() => {
    if (!state.isUploading) return;
    const { length } = state.files;
    toast.loading(pluralize(length, 'Datei wird hochgeladen', 'Dateien werden hochgeladen'), { id: toastId });
  });
  useEffect(() => () => tellOfTheRest(), []);

  function upload(files: readonly File[]) {
    if (takesFiles && files.length > 0) {
      void startUpload(files, input).finally(() => toast.dismiss(toastId));
    }
  }

  const zone = {
    onDragOver(event: DragEvent) {
      event.preventDefault(); // or the browser opens the file
      event.dataTransfer.dropEffect = takesFiles ? 'copy' : 'none'; // or files would vanish without a word
      setIsDragging(takesFiles);
    },
    onDragLeave(event: DragEvent) {
      if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setIsDragging(false);
    },
    onDrop(event: DragEvent) {
      event.preventDefault();
      setIsDragging(false);
      upload([...event.dataTransfer.files]);
    },
  };

  return (
    <>
      <button
        {...zone}
        type="button"
        aria-disabled={!takesFiles}
        data-dragging={isDragging || undefined}
        data-ready={state.ready || undefined}
        data-uploading={state.isUploading || undefined}
        className={appearance.container}
        onClick={() => picker.current?.click()}
      >
        <span className={appearance.label} aria-live="polite">
          {shown('label')}
        </span>
        <span className={appearance.allowedContent}>{shown('allowedContent')}</span>
        <span className={appearance.button}>{shown('button')}</span>
      </button>
      {/* Files that it is given at other times would vanish without a word. */}
      {takesFiles && (
        <input
          ref={picker}
          type="file"
          hidden
          multiple={rule?.maxFiles !== 1}
          accept={rule && Object.keys(rule.accepts).join()}
          onChange={({ currentTarget }) => upload([...(currentTarget.files ?? [])])}
        />
      )}
      {children?.({ ...state, upload })}
    </>
  );
}
