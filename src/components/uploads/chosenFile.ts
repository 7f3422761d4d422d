import { pluralize } from '@veltrana/utils/pluralize';

/** Whether a file is among those that an input's `accept` names, by its ending or its type. */
export function fileMatchesAccept({ name, type }: Pick<File, 'name' | 'type'>, accept: string) {
  const entries = accept
    .split(',')
    .map((entry) => entry.trim().toLowerCase())
    .filter(Boolean);
  const [fileName, fileType] = [name.toLowerCase(), type.toLowerCase()];

  return (
    entries.length === 0 ||
    entries.some((entry) => {
      if (entry.startsWith('.')) return fileName.endsWith(entry) && fileName.length > entry.length;
      return entry.endsWith('/*') ? fileType.startsWith(entry.slice(0, -1)) : fileType === entry;
    })
  );
}

export function formatFileSize(bytes: number) {
  if (bytes < 1024) return pluralize(bytes, 'Byte', 'Bytes');
  let size = bytes / 1024;
  let unit = 0;
  for (; size >= 1024 && unit < UNITS.length - 1; unit++) size /= 1024;
  return `${oneDecimal.format(size)} ${UNITS[unit]}`;
}

const UNITS = ['KB', 'MB', 'GB'];
const oneDecimal = new Intl.NumberFormat('de-DE', { maximumFractionDigits: 1 });
