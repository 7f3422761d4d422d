import { Button } from '@veltrana/design-system/button';
import { FieldError } from '@veltrana/design-system/field';
import { IconChip } from '@veltrana/design-system/icon-chip';
import { TooltipIconButton } from '@veltrana/design-system/TooltipButton';
import { mergeClassNames } from '@veltrana/design-system/utils';
import { CloudUpload, File as FileIcon, X } from 'lucide-react';
import { type ComponentProps, type DragEvent, type MouseEvent, useId, useRef, useState } from 'react';
import { flushSync } from 'react-dom';

import { fileMatchesAccept, formatFileSize } from './chosenFile';

type FileDropzoneProps = Omit<ComponentProps<'div'>, 'children'> & {
  /** Endings, types, or families of types such as "image/*", parted by commas. */
  accept: string;
  file: File | undefined;
  label: string;
  /** For those who can't drag anything. */
  touchLabel: string;
  /** Below the button, as long as there is no file. */
  hint?: string;
  error?: string;
  disabled?: boolean;
  name?: string;
  buttonLabel?: string;
  changeLabel?: string;
  removeLabel?: string;
  onFileChange: (file: File | undefined) => void;
  /** Gets a file that is none of those accepted. */
  onFileReject: (file: File) => void;
};

/** Takes one file, chosen or dropped, and leaves it to others what becomes of it. */
export function FileDropzone({
  accept,
  file,
  label,
  touchLabel,
  hint,
  error,
  disabled = false,
  name,
  buttonLabel = 'Datei auswählen',
  changeLabel = 'Ändern',
  removeLabel = 'Datei entfernen',
  onFileChange,
  onFileReject,
  className,
  ...props
}: FileDropzoneProps) {
  const id = useId();
  const [isDragging, setIsDragging] = useState(false);
  const zone = useRef<HTMLDivElement>(null);
  const picker = useRef<HTMLInputElement>(null);
  const mainButton = useRef<HTMLButtonElement>(null);
  const isHintShown = hint !== undefined && !file;

  /** The button that was pressed may be gone afterwards, and the focus with it. */
  function keepFocus(change: () => void) {
    const focused = document.activeElement;
    const isOurs = !focused || focused === document.body || zone.current?.contains(focused);
    flushSync(change);
    if (isOurs) mainButton.current?.focus();
  }

  function take(given: File | undefined) {
    if (!given || disabled) return;
    keepFocus(() => (fileMatchesAccept(given, accept) ? onFileChange(given) : onFileReject(given)));
  }

  const dragging = {
    onDragOver(event: DragEvent) {
      if (!event.dataTransfer.types.includes('Files')) return;
      event.preventDefault(); // or the browser opens the file
      event.dataTransfer.dropEffect = disabled ? 'none' : 'copy';
      setIsDragging(!disabled);
    },
    onDragLeave(event: DragEvent) {
      if (!event.currentTarget.contains(event.relatedTarget as Node | null)) setIsDragging(false);
    },
    onDrop(event: DragEvent) {
      if (!event.dataTransfer.types.includes('Files')) return;
      event.preventDefault();
      setIsDragging(false);
      take(event.dataTransfer.files[0]);
    },
  };

  const pick = () => picker.current?.click();
  function pickFromZone({ target }: MouseEvent) {
    if (!disabled && !(target as Element).closest('button, input, label')) pick();
  }
  const pickButton = (
    <Button type="button" ref={mainButton} variant="secondary" size="sm" disabled={disabled} onClick={pick}>
      {file ? changeLabel : buttonLabel}
    </Button>
  );

  return (
    <div className="flex flex-col gap-2">
      {/* The whole zone is a larger target for the pointer; keys have its buttons. */}
      <div
        {...props}
        {...dragging}
        ref={zone}
        role="group"
        aria-labelledby={`${id}-label`}
        aria-describedby={
          [isHintShown && `${id}-hint`, error && `${id}-error`].filter(Boolean).join(' ') || undefined
        }
        aria-disabled={disabled || undefined}
        data-invalid={error ? true : undefined}
        data-dragging={isDragging || undefined}
        onClick={pickFromZone}
        className={mergeClassNames(
          'flex cursor-pointer items-center rounded-lg border border-dashed border-input p-4 transition-colors',
          'data-dragging:border-ring data-dragging:bg-selected data-invalid:border-destructive',
          'aria-disabled:cursor-not-allowed aria-disabled:text-disabled',
          file ? 'gap-3 border-solid' : 'flex-col gap-3 py-8 text-center',
          className,
        )}
      >
        {file ? (
          <>
            <IconChip size="compact">
              <FileIcon />
            </IconChip>
            <div className="min-w-0 flex-1 text-sm">
              <span id={`${id}-label`} className="sr-only">
                {label}
              </span>
              <p className="line-clamp-2 font-medium wrap-anywhere">{file.name}</p>
              <p className="text-muted-foreground tabular-nums">{formatFileSize(file.size)}</p>
            </div>
            {pickButton}
            <TooltipIconButton
              icon={<X />}
              label={removeLabel}
              disabled={disabled}
              className="-mr-2"
              onClick={() => keepFocus(() => onFileChange(undefined))}
            />
          </>
        ) : (
          <>
            <CloudUpload aria-hidden className="text-icon size-8 stroke-[1.5]" />
            <p id={`${id}-label`} className="text-sm font-medium text-balance">
              <span className="pointer-coarse:hidden">{label}</span>
              <span className="hidden pointer-coarse:inline">{touchLabel}</span>
            </p>
            {pickButton}
            {isHintShown && (
              <p id={`${id}-hint`} className="text-muted-foreground text-xs text-balance">
                {hint}
              </p>
            )}
          </>
        )}
        <input
          ref={picker}
          type="file"
          hidden
          name={name}
          accept={accept}
          disabled={disabled}
          onChange={({ currentTarget }) => {
            const [picked] = currentTarget.files ?? [];
            currentTarget.value = ''; // so that the same file can be chosen again
            take(picked);
          }}
        />
      </div>
      {error && <FieldError id={`${id}-error`}>{error}</FieldError>}
    </div>
  );
}
